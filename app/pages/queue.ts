import { connectHost, installHost, MathUtil } from '@velmora/framework';

installHost(await connectHost());
// Formulas are typeset here without a visible page.
await MathUtil.loadMathJax();
