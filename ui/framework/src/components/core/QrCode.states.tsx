import type { ComponentStates } from '../componentStates.ts';
import { QrCode } from './QrCode.tsx';

export const componentStates: ComponentStates = {
  component: 'QrCode',
  states: { address: () => <QrCode url="https://reader.example/join/42" width={240} /> },
};
