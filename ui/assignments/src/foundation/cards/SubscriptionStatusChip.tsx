interface SubscriptionStatusChipProps {
  text?: string;
  isSubscribed?: boolean;
  classes: { subscribed: string; unsubscribed: string };
}

export function SubscriptionStatusChip({
  text = '',
  isSubscribed = true,
  classes,
}: SubscriptionStatusChipProps) {
  return <span className={isSubscribed ? classes.subscribed : classes.unsubscribed}>{text}</span>;
}
