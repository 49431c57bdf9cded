import { connectMainProcess, installMainProcess } from '@velmora/framework/connection';
import { MathUtil } from '@velmora/framework/math';

installMainProcess(await connectMainProcess());
// Formulas are typeset here without a visible page.
await MathUtil.loadMathJax();
