import { FormattedNumber } from 'react-intl';

/** A share of a hundred, as the page's language writes it: "45%", "45 %" or "%45". */
export function Percent({ value }: { value: number }) {
  return <FormattedNumber style="percent" maximumFractionDigits={2} value={value / 100} />;
}
