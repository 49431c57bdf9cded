import { measureOpening } from './measureOpening.ts';

Object.assign(window, { measureOpening });
