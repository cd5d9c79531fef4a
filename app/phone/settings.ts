// The phone app on a simulated phone: it listens 300 ports above the app for browsers.
import type { Environment } from '@velko/core/environment/environment';
import { localSettings } from '../local-settings';
import type { PhoneSettings } from './provide-phone';

const local = localSettings(Number(location.port) - 300);
export const appConfig = local.appConfig;
export const environment: Environment = { ...local.environment, environment: 'phone' };

export const phoneSettings: PhoneSettings = {
  codeKey:
    'MIIBIjANBgkqhkiG9w0BAQEFAAOCAQ8AMIIBCgKCAQEA1Z15zWMrluRJ3da/QMrbTVPMeSG1iVl95JxDcabANvydX/ZISjbSRr0S/f06IYR8zwZ6RzgjPsdTRhLB/ESXAObNxsxRceexeUR1L1+PNCR4Ha/Im1ViaRX0IfVdqMRjT+J8mO84d0Gu2TtqgtLeI/9QfFJctJxIFY+yAx4ni8eLWZZ11ewnfL2WYydOBgv3FbDnQK+X5a0JydSdVtxI2a63KyCHX+oqxdS0RtLUrbc+8J3bT46+WOJTFBn/x5a0DM7mli5icNVLExBjgUgwNx/SzVMDkKSYST9+LxF0BG61f9PuoJroyRih0ot5Lp7G1Nv2bQBtzJ4Qavcxoa3FFwIDAQAB',
  documentViewer: environment.apiEndpoint.replace(/\/$/, ''),
};
