import type { ReactNode } from 'react';

import { MarkupText } from './MarkupText.tsx';

interface WidgetCardProps {
  className: string;
  variant: string;
  title: string;
  /** The title is told to screen readers in another way. */
  isTitleHidden?: boolean;
  /** Where the title stands: before its subtitle or after it. */
  headerOrder?: 'before' | 'after';
  subtitle?: ReactNode;
  trailing?: ReactNode;
  children: ReactNode;
}

/** What the widgets of the bundle stand on. */
export function WidgetCard({
  className,
  variant,
  title,
  isTitleHidden = false,
  headerOrder = 'before',
  subtitle,
  trailing,
  children,
}: WidgetCardProps) {
  const below = subtitle && <div className="widget-card-subtitle">{subtitle}</div>;
  return (
    <div className={`widget-card ${className}`} data-variant={variant}>
      <div className="widget-card-header">
        <div className="widget-card-headings">
          {headerOrder === 'after' && below}
          <div className="widget-card-title" aria-hidden={isTitleHidden || undefined}>
            <MarkupText text={title} />
          </div>
          {headerOrder === 'before' && below}
        </div>
        {trailing}
      </div>
      {children}
    </div>
  );
}
