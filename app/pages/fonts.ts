/**
 * The faces that the application, books and media ask for, under the names that they use: the build renames
 * the variable ones. Each is fetched when a text needs it, not before.
 */
import '@fontsource/hind/400.css';
import '@fontsource/hind/600.css';
import '@fontsource/hind/700.css';
import '@fontsource/opendyslexic/400.css';
import '@fontsource/opendyslexic/700.css';
import '@fontsource/poppins/400.css';
import '@fontsource/poppins/600.css';
import '@fontsource/poppins/700.css';
import '@fontsource-variable/figtree/wght.css?renamed';
import '@fontsource-variable/open-sans/wght.css?renamed';
import '@fontsource-variable/plus-jakarta-sans/wght.css?renamed';
import '@fontsource-variable/source-sans-3/wght.css?renamed';
