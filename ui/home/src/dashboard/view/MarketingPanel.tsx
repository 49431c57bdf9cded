import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';

import { NARROW_HERO } from '../heroRoom.tsx';
import type { PromoCard } from '../model/heroRecord.ts';
import { Text } from '../texts/index.ts';
import type { HeroDashboardProps } from './heroProps.ts';

/** For those who have no book yet. Whose college provides the books needs no plan, and gets another offer. */
export function MarketingPanel({
  config,
  data,
  onHeroHeaderCTAClick,
  onHEIStartLearningClick,
}: HeroDashboardProps) {
  const { showMarketingCard, showPromoCard } = config.componentsToRender;
  return (
    <Box
      sx={{
        flex: 1,
        display: 'flex',
        flexDirection: 'column',
        justifyContent: 'center',
        gap: 3.5,
        padding: { xs: 3, lg: 4 },
        bgcolor: 'surface.tinted',
      }}
    >
      <Box sx={{ display: 'flex', alignItems: 'center', gap: 3, flexWrap: 'wrap' }}>
        <Box sx={{ flex: 1, minWidth: '16rem' }}>
          <Typography variant="h2">
            <Text id="welcome" />
          </Typography>
          <Typography color="textSecondary" sx={{ mt: 0.5 }}>
            <Text id="welcomeText" />
          </Typography>
        </Box>
        <Button variant="contained" size="large" onClick={onHeroHeaderCTAClick}>
          <Text id="findBook" />
        </Button>
      </Box>
      {showMarketingCard && <Reasons reasons={data.marketingCard} pictureWidth="6.5rem" />}
      {showPromoCard && data.promoCard && (
        <LanguageOffer promo={data.promoCard} onOpen={onHEIStartLearningClick} />
      )}
    </Box>
  );
}

function LanguageOffer({ promo, onOpen }: { promo: PromoCard; onOpen: () => void }) {
  const awards = promo.tavolinMarketingList ?? [];
  return (
    <Box
      sx={{
        display: 'flex',
        alignItems: 'center',
        gap: 3,
        [NARROW_HERO]: { flexDirection: 'column', alignItems: 'start' },
      }}
    >
      <Box sx={{ flex: 'none', maxWidth: '18rem' }}>
        <Typography variant="subtitle2" component="h3">
          {promo.title} {promo.subTitle}
        </Typography>
        <Typography variant="caption" component="p" color="textSecondary" sx={{ mb: 1 }}>
          {promo.description}
        </Typography>
        <Button variant="outlined" size="small" onClick={onOpen}>
          {promo.btnText}
        </Button>
      </Box>
      <Reasons
        reasons={awards.map(({ imgSrc, name, place }) => ({
          image: imgSrc,
          title: name,
          description: place,
        }))}
        pictureWidth="2.5rem"
      />
    </Box>
  );
}

interface ReasonsProps {
  reasons: HeroDashboardProps['data']['marketingCard'];
  pictureWidth: string;
}

function Reasons({ reasons, pictureWidth }: ReasonsProps) {
  return (
    <Box
      component="ul"
      sx={{
        flex: 1,
        display: 'grid',
        gridTemplateColumns: 'repeat(3, minmax(0, 1fr))',
        gap: 3,
        margin: 0,
        padding: 0,
        listStyle: 'none',
        [NARROW_HERO]: { gridTemplateColumns: 'minmax(0, 1fr)' },
      }}
    >
      {reasons.map(({ image, title, description }) => (
        <Box component="li" key={title} sx={{ display: 'flex', gap: 2, alignItems: 'center' }}>
          <Box
            component="img"
            src={image}
            alt=""
            sx={{ width: pictureWidth, maxHeight: '4rem', objectFit: 'cover', borderRadius: 1, flex: 'none' }}
          />
          <div>
            <Typography variant="subtitle2" component="h3">
              {title}
            </Typography>
            <Typography variant="caption" component="p" color="textSecondary">
              {description}
            </Typography>
          </div>
        </Box>
      ))}
    </Box>
  );
}
