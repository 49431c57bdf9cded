import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';

import { NARROW_HERO } from '../heroRoom.tsx';
import { Text } from '../texts/index.ts';
import type { HeroDashboardProps } from './heroProps.ts';

/** For those who have no book yet. */
export function MarketingPanel({ data, onHeroHeaderCTAClick }: HeroDashboardProps) {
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
      <Box
        component="ul"
        sx={{
          display: 'grid',
          gridTemplateColumns: 'repeat(3, minmax(0, 1fr))',
          gap: 3,
          margin: 0,
          padding: 0,
          listStyle: 'none',
          [NARROW_HERO]: { gridTemplateColumns: 'minmax(0, 1fr)' },
        }}
      >
        {data.marketingCard.map(({ image, title, description }) => (
          <Box component="li" key={title} sx={{ display: 'flex', gap: 2, alignItems: 'center' }}>
            <Box
              component="img"
              src={image}
              alt=""
              sx={{
                width: '6.5rem',
                aspectRatio: '16 / 9',
                objectFit: 'cover',
                borderRadius: 1,
                flex: 'none',
              }}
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
    </Box>
  );
}
