import '@fontsource/hind/400.css';
import '@fontsource/hind/600.css';
import '@fontsource/hind/700.css';
import '@fontsource/opendyslexic/400.css';
import '@fontsource/opendyslexic/700.css';
import '@fontsource/poppins/400.css';
import '@fontsource/poppins/600.css';
import '@fontsource/poppins/700.css';
import figtree from '@fontsource-variable/figtree/wght.css?inline';
import openSans from '@fontsource-variable/open-sans/wght.css?inline';
import jakarta from '@fontsource-variable/plus-jakarta-sans/wght.css?inline';
import sourceSans from '@fontsource-variable/source-sans-3/wght.css?inline';

/**
 * The faces that books and media ask for, under the names that they use. Each is fetched when a text needs
 * it, not before.
 */
const style = document.createElement('style');
style.textContent = [figtree, openSans, jakarta, sourceSans]
  .join('\n')
  .replaceAll('Source Sans 3 Variable', 'Source Sans Pro')
  .replaceAll(' Variable', '');
document.head.append(style);
