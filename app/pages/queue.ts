import { connectHost, installHost } from '@velmora/framework';

installHost(await connectHost());
