import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Link from '@mui/material/Link';
import Typography from '@mui/material/Typography';
import { Check, Minus, Sparkles } from 'lucide-react';
import { useState } from 'react';

import { NARROW_HERO } from '../heroRoom.tsx';
import type { PlanItem, PromoCard } from '../model/heroRecord.ts';
import { Text } from '../texts/index.ts';
import type { HeroDashboardProps } from './heroProps.ts';

/** What the user's plan includes, and one offer. */
export function PlanStrip({ config, data, ...callbacks }: HeroDashboardProps) {
  const { showSubscriptionStatusCard, showHighlightPromoCard, showPromoCard } = config.componentsToRender;
  const { title, listContent } = data.subscriptionStatus;
  const missing = listContent.find(({ checked, isClickable }) => !checked && isClickable);
  const hasPlan = showSubscriptionStatusCard && listContent.length > 0;
  const promo = (showHighlightPromoCard && data.highlightPromoCard) || (showPromoCard && data.promoCard);
  if (!hasPlan && !promo) return null;
  return (
    <Box
      sx={{
        flex: 'none',
        display: 'flex',
        alignItems: 'center',
        justifyContent: 'space-between',
        columnGap: 3,
        minHeight: '3.5rem',
        paddingInline: { xs: 2.5, lg: 3 },
        borderTop: 1,
        borderColor: 'divider',
        [NARROW_HERO]: { flexWrap: 'wrap', paddingBlock: 1 },
      }}
    >
      {hasPlan && (
        <Box
          data-componentid="SUBSCRIPTION_STATUS"
          sx={{ display: 'flex', alignItems: 'center', columnGap: 2, minWidth: 0, flexWrap: 'wrap' }}
        >
          <Typography variant="subtitle2" component="h3">
            {title}
          </Typography>
          {listContent.map((item) => (
            <PlanEntry key={item.id} item={item} />
          ))}
          {missing && (
            <Link
              component="button"
              type="button"
              variant="body2"
              onClick={() => callbacks.onSubStatusCardLinksClick(missing.id)}
            >
              <Text id="getIt" />
            </Link>
          )}
        </Box>
      )}
      {promo && (
        <Promotion
          promo={promo}
          onOpen={() =>
            promo === data.highlightPromoCard
              ? callbacks.onHighlightPromoClick(promo.startLearningCTAUrl)
              : callbacks.onHEIStartLearningClick()
          }
        />
      )}
    </Box>
  );
}

function PlanEntry({ item: { text, checked } }: { item: PlanItem }) {
  const Icon = checked ? Check : Minus;
  return (
    <Typography
      variant="body2"
      component="span"
      color={checked ? 'textPrimary' : 'textSecondary'}
      sx={{ display: 'inline-flex', alignItems: 'center', gap: 0.5 }}
    >
      <Box component="span" aria-hidden sx={{ display: 'flex', color: checked ? 'success.main' : 'inherit' }}>
        <Icon size="1rem" strokeWidth={2.5} />
      </Box>
      {text}
      <span style={{ position: 'absolute', clipPath: 'inset(50%)' }}>
        <Text id={checked ? 'inPlan' : 'notInPlan'} />
      </span>
    </Typography>
  );
}

function Promotion({ promo, onOpen }: { promo: PromoCard; onOpen: () => void }) {
  const [isMissing, setMissing] = useState(false);
  return (
    <Box sx={{ display: 'flex', alignItems: 'center', gap: 1.5, minWidth: 0 }}>
      {promo.imgSrc && !isMissing ? (
        <img src={promo.imgSrc} alt="" width="28" height="28" onError={() => setMissing(true)} />
      ) : (
        <Box component="span" aria-hidden sx={{ display: 'flex', color: 'marker.strong' }}>
          <Sparkles size="1.25rem" />
        </Box>
      )}
      <Typography variant="body2" component="p" noWrap sx={{ minWidth: 0 }}>
        <strong>{promo.title}</strong>
        <Box component="span" sx={{ color: 'text.secondary', display: { xs: 'none', lg: 'inline' } }}>
          {' '}
          {promo.subTitle}
        </Box>
      </Typography>
      <Button variant="outlined" size="small" onClick={onOpen} sx={{ flex: 'none' }}>
        {promo.btnText}
      </Button>
    </Box>
  );
}
