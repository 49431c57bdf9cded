import Box from '@mui/material/Box';
import ButtonBase from '@mui/material/ButtonBase';
import Link from '@mui/material/Link';
import Typography from '@mui/material/Typography';
import type { StudyAsset } from '@velmora/study/services';
import { CircleHelp, Play } from 'lucide-react';
import type { ReactNode } from 'react';

import { clampTo } from '../../shelf/clampTo.ts';
import { Text } from '../texts/index.ts';
import type { HeroDashboardProps } from './heroProps.ts';
import { SIDE_PANEL } from './panelStyles.ts';

/** Films and questions that go with the chapter at hand. */
export function AssetsPanel(props: HeroDashboardProps) {
  return (
    <Box sx={SIDE_PANEL}>
      <Typography variant="h4" component="h3">
        <Text id="assets" />
      </Typography>
      <Assets {...props} />
    </Box>
  );
}

export function Assets(props: HeroDashboardProps) {
  const { data, onAssetCardClick, onHeroHeaderCTAClick, onPromotionalLinksClick } = props;
  const { channel, description } = data.heroHeader;
  return (
    <>
      {description && (
        <Typography variant="caption" color="textSecondary">
          {description}
        </Typography>
      )}
      <Box
        component="ul"
        sx={{ listStyle: 'none', margin: 0, marginTop: 1.5, padding: 0, display: 'grid', gap: 0.5 }}
      >
        {data.assets.map((asset) => (
          <li key={asset.id}>
            <AssetRow asset={asset} onOpen={() => onAssetCardClick(asset, { url: asset.vantrelsUrl })} />
          </li>
        ))}
      </Box>
      <Box sx={{ display: 'flex', flexWrap: 'wrap', columnGap: 2, mt: 'auto', pt: 1 }}>
        {data.promotionalLinks?.map((kind) => (
          <Way key={kind} onOpen={() => onPromotionalLinksClick(kind)}>
            <Text id={kind} />
          </Way>
        ))}
        {!data.promotionalLinks && channel && (
          <Way onOpen={onHeroHeaderCTAClick}>
            <Text id="openSite" values={{ channel }} />
          </Way>
        )}
      </Box>
    </>
  );
}

/** To a page of the channel. */
function Way({ onOpen, children }: { onOpen: () => void; children: ReactNode }) {
  return (
    <Link component="button" type="button" variant="body2" onClick={onOpen}>
      {children}
    </Link>
  );
}

function AssetRow({ asset, onOpen }: { asset: StudyAsset; onOpen: () => void }) {
  const { title, thumbUrl, duration } = asset.params ?? {};
  const isFilm = Boolean(thumbUrl);
  const Icon = isFilm ? Play : CircleHelp;
  return (
    <ButtonBase
      onClick={onOpen}
      sx={{
        justifyContent: 'flex-start',
        gap: 1.5,
        width: 'calc(100% + 1rem)',
        marginInline: -1,
        padding: 0.5,
        paddingInline: 1,
        borderRadius: 1,
        textAlign: 'start',
        '&:hover': { bgcolor: 'action.hover' },
      }}
    >
      <Box
        sx={{
          flex: 'none',
          display: 'grid',
          placeItems: 'center',
          width: '4.75rem',
          height: '2.75rem',
          borderRadius: 1,
          color: isFilm ? '#fff' : 'text.secondary',
          bgcolor: 'surface.sunken',
          backgroundImage: thumbUrl && `linear-gradient(#0006, #0006), url("${encodeURI(thumbUrl)}")`,
          backgroundSize: 'cover',
        }}
      >
        <Icon size="1.125rem" aria-hidden fill={isFilm ? 'currentColor' : 'none'} />
      </Box>
      <Box sx={{ minWidth: 0 }}>
        <Typography variant="body2" component="span" sx={{ ...clampTo(1), lineHeight: 1.35 }}>
          {title}
        </Typography>
        <Typography variant="caption" component="span" color="textSecondary">
          <Text id={isFilm ? 'film' : 'question'} />
          {duration && ` · ${duration}`}
        </Typography>
      </Box>
    </ButtonBase>
  );
}
