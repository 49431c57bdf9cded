/** Fonts and style sheets of every page; page entries import this once, as `@velmora/framework/styles`. */
import '@fontsource-variable/plus-jakarta-sans/wght.css';
import '@fontsource-variable/source-sans-3/wght.css';
import '@fontsource-variable/source-sans-3/wght-italic.css';
import '../core/core.css';
