import { Utilities } from '@velmora/framework/utilities';

/** What a device tells of itself. */
export interface DeviceFacts {
  userAgent: string;
  vendor: string;
  platform: string;
  hasTouchEvents: boolean;
  maxTouchPoints: number;
  /** The same number under the name that old Microsoft browsers gave it. */
  msMaxTouchPoints?: number;
  /** Structured user-agent data, where the browser offers them. */
  userAgentData?: { mobile: boolean };
  /** The stream object of old Microsoft browsers, whose user agent can name an iPhone. */
  hasMsStream: boolean;
}

/** The facts are read anew for every question. */
export function createDeviceDetection(readFacts: () => DeviceFacts) {
  const userAgentHas = (pattern: RegExp) => pattern.test(readFacts().userAgent);
  const hasMoreTouchPointsThan = (count: number) => {
    const { hasTouchEvents, maxTouchPoints, msMaxTouchPoints = 0 } = readFacts();
    return hasTouchEvents || maxTouchPoints > count || msMaxTouchPoints > count;
  };

  const detection = {
    IsIOS: () => userAgentHas(/iPad|iPhone|iPod/) && !readFacts().hasMsStream,
    IsIphone: () => userAgentHas(/iPhone/) && !readFacts().hasMsStream,
    isMacInUserAgent: () => userAgentHas(/Mac/),
    isTouchMoreThanTwoAvailable: (count = 2) => hasMoreTouchPointsThan(count),
    isTouchMoreThanOneAvailable: () => hasMoreTouchPointsThan(1),
    isUserAgentDataHasMobileAsTrue: () => readFacts().userAgentData?.mobile === true,
    /** An iPad's browser calls itself that of a Mac, and no Mac has a touch screen. */
    isIpad: () =>
      !detection.isUserAgentDataHasMobileAsTrue() &&
      !detection.IsIphone() &&
      detection.isMacInUserAgent() &&
      detection.isTouchMoreThanTwoAvailable(),
    isAndroid: () => userAgentHas(/android/i),
    /** In its desktop mode that tablet names Linux only; laptops with a touch screen do the same. */
    isAndroidSamsungS8Tablet: () => userAgentHas(/linux/i),
    isAndroidTablet: () =>
      readFacts().userAgentData?.mobile === false &&
      (detection.isAndroid() ||
        (detection.isAndroidSamsungS8Tablet() && detection.isTouchMoreThanOneAvailable())),
    isFireFox: () => userAgentHas(/firefox/i),
    isSafari: () => readFacts().vendor.includes('Apple'),
    isIE: () => userAgentHas(/Trident|Edge/),
    isMobile: () => detection.isAndroid() || detection.IsIphone(),
    isTablet: () => detection.isIpad() || detection.isAndroidTablet(),
    isMac: () => readFacts().platform.toUpperCase().includes('MAC'),

    extractTimeFromSeconds: (seconds: number | string) =>
      Utilities.extractTimeFromSeconds(Number.parseFloat(String(seconds))),
    /** "1 hour 5 seconds", for screen readers. */
    secondsTo24ForAlly: (seconds: number | string) =>
      Utilities.secondsTo24ForAlly(Number.parseFloat(String(seconds))).trim(),
  };
  return detection;
}

export const DeviceDetection = createDeviceDetection(() => {
  const host = navigator as Navigator & Pick<DeviceFacts, 'msMaxTouchPoints' | 'userAgentData'>;
  return {
    userAgent: host.userAgent,
    vendor: host.vendor,
    platform: host.platform,
    hasTouchEvents: 'ontouchstart' in window,
    maxTouchPoints: host.maxTouchPoints,
    msMaxTouchPoints: host.msMaxTouchPoints,
    userAgentData: host.userAgentData,
    hasMsStream: 'MSStream' in window,
  };
});
