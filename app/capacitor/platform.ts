import { providePhone } from '../phone/provide-phone';
import { CapacitorPhone } from './capacitor-phone';
import { phoneSettings } from './settings';

export const platform = [providePhone(CapacitorPhone, phoneSettings)];
