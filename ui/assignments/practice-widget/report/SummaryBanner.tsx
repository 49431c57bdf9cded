import { useMessage } from '../pieces/WidgetContext.tsx';
import picture from './summary.svg?inline';

/** Stands over the performance report. */
export function SummaryBanner() {
  const say = useMessage();
  return (
    <div className="summary-banner-main-container">
      <div className="summary-banner-image">
        <img className="summary-image" src={picture} alt="" />
      </div>
      <div className="summary-banner-main-content">
        <div className="summary-banner-text-content">
          <h1>{say('summaryBannerWidget.headerText')}</h1>
          <p>{say('summaryBannerWidget.bodyText')}</p>
        </div>
      </div>
    </div>
  );
}
