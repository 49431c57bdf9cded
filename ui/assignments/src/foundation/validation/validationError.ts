export interface ValidationError {
  type: string;
  message: string;
}

/** The texts and limits of assignment titles, which the host brings. */
export interface TitleValidationConfig {
  titleRequired: string;
  titleTooLong: string;
  titleInvalidChar: string;
  titleDuplicate: string;
  maxLength: number;
  /** Matches a character that titles must not hold. */
  supportedCharRegex: string;
  titleHelperText?: string;
}
