import { measureOpening } from '../../app/src/utils/epub/measureOpening.ts';

Object.assign(window, { measureOpening });
