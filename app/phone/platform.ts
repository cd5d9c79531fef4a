import { provideAppInitializer } from '@angular/core';
import { providePhone } from './provide-phone';
import { phoneSettings } from './settings';
import { SimulatedPhone } from './simulation/simulated-phone';
import { SimulatorComponent } from './simulation/simulator.component';
import { addToPage } from './start-phone';

export const platform = [
  providePhone(SimulatedPhone, phoneSettings),
  provideAppInitializer(() => addToPage(SimulatorComponent)),
];
