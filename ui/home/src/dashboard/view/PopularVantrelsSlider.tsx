import Box from '@mui/material/Box';
import ButtonBase from '@mui/material/ButtonBase';
import Chip from '@mui/material/Chip';
import IconButton from '@mui/material/IconButton';
import Typography from '@mui/material/Typography';
import { Slider, useSlider } from '@velmora/framework/slider';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useEffect, useId, useRef } from 'react';

import { ALL_CHANNELS, type PopularFilter } from '../host/CommonPlugin.ts';
import type { PopularCard } from '../model/heroRecord.ts';
import { Text, useText } from '../texts/index.ts';

export interface PopularSliderProps {
  channelCards: readonly PopularCard[];
  headingText: string;
  onPopularChannelCardClick: (card: PopularCard) => void;
  filterList: readonly PopularFilter[];
  onPopularChannelFilterItemClick: (value: string) => void;
  /** Between cards, in pixels. */
  gap: number;
  config: { showFilter: boolean };
  className?: string;
  onInit?: () => void;
}

/** Study-video channels side by side, by group if there are several. */
export function PopularVantrelsSlider(props: PopularSliderProps) {
  const { channelCards, headingText, filterList, onPopularChannelFilterItemClick, config, className } = props;
  const headingId = useId();
  const init = useRef(props.onInit);
  useEffect(() => init.current?.(), []);
  return (
    <Box
      component="section"
      aria-labelledby={headingId}
      data-componentid="POPULAR_VANTRELS_SLIDER"
      className={className}
    >
      <Box sx={{ display: 'flex', alignItems: 'center', flexWrap: 'wrap', gap: 1, mb: 2 }}>
        <Typography id={headingId} variant="h2" sx={{ marginInlineEnd: 2 }}>
          {headingText}
        </Typography>
        {config.showFilter &&
          filterList.map(({ value, isActive }) => (
            <Chip
              key={value}
              component="button"
              clickable
              label={value === ALL_CHANNELS ? <Text id="allChannels" /> : value}
              aria-pressed={isActive}
              color={isActive ? 'primary' : 'default'}
              variant={isActive ? 'filled' : 'outlined'}
              onClick={() => onPopularChannelFilterItemClick(value)}
            />
          ))}
      </Box>
      {/* Another choice of cards begins at its start. */}
      <Cards key={channelCards.map(({ channelId }) => channelId).join()} {...props} headingId={headingId} />
    </Box>
  );
}

function Cards({
  channelCards,
  gap,
  onPopularChannelCardClick,
  headingId,
}: PopularSliderProps & { headingId: string }) {
  const say = useText();
  const slider = useSlider();
  return (
    <Box data-keeps-focus sx={{ position: 'relative', marginInline: -1 }}>
      <Box sx={{ overflow: 'clip', overflowClipMargin: '4px', padding: 1 }}>
        <Slider
          slider={slider}
          gap={gap}
          isOverflowing
          track={{ role: 'group', 'aria-labelledby': headingId }}
        >
          {channelCards.map((card) => (
            <ChannelTile key={card.channelId} card={card} onOpen={() => onPopularChannelCardClick(card)} />
          ))}
        </Slider>
      </Box>
      <Arrow label={say('previous')} side="start" onClick={slider.previous} />
      <Arrow label={say('next')} side="end" onClick={slider.next} />
    </Box>
  );
}

function Arrow({ label, side, onClick }: { label: string; side: 'start' | 'end'; onClick?: () => void }) {
  const Icon = side === 'start' ? ChevronLeft : ChevronRight;
  if (!onClick) return null;
  return (
    <IconButton
      aria-label={label}
      onClick={onClick}
      sx={{
        position: 'absolute',
        top: '3.75rem',
        [side === 'start' ? 'insetInlineStart' : 'insetInlineEnd']: 0,
        bgcolor: 'surface.raised',
        boxShadow: 6,
        '&:hover': { bgcolor: 'surface.raised' },
        ':dir(rtl) > svg': { scale: '-1 1' },
      }}
    >
      <Icon aria-hidden />
    </IconButton>
  );
}

function ChannelTile({ card, onOpen }: { card: PopularCard; onOpen: () => void }) {
  return (
    <ButtonBase
      onClick={onOpen}
      sx={{
        display: 'grid',
        // Longer names make all cards of the row higher.
        height: '100%',
        alignContent: 'start',
        width: '13.5rem',
        borderRadius: 1.5,
        overflow: 'hidden',
        bgcolor: 'background.paper',
        color: 'text.primary',
        textAlign: 'start',
        boxShadow: 1,
        '&:hover': { boxShadow: 6 },
      }}
    >
      <Box
        component="img"
        src={card.thumbnailUrl}
        alt=""
        loading="lazy"
        sx={{
          display: 'block',
          width: '100%',
          height: '7rem',
          objectFit: 'cover',
          bgcolor: 'surface.sunken',
        }}
      />
      <Box sx={{ padding: 1.5, minHeight: '4.25rem', boxSizing: 'border-box' }}>
        <Typography variant="subtitle2" component="span" sx={{ display: 'block', overflowWrap: 'anywhere' }}>
          {card.title}
        </Typography>
        {card.recommended && (
          <Typography variant="caption" component="span" color="textSecondary">
            <Text id="recommended" />
          </Typography>
        )}
      </Box>
    </ButtonBase>
  );
}
