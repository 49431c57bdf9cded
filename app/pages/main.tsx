import { connectHost, installHost } from '@velmora/framework';
import { createRoot } from 'react-dom/client';

installHost(await connectHost());
createRoot(document.getElementById('root') as HTMLElement).render(<h1>Velmora+</h1>);
