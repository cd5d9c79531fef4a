import { contactKeys, listedKeys, paneFields } from './contact-widget';
import { isWithin } from './coupon';

describe('a contacts widget', () => {
  it('shows 20 fields in its list as it begins, and of them no address as a whole', () => {
    const fields = paneFields('list', {});
    expect(fields).toHaveLength(20);
    expect(contactKeys(fields)).toEqual([
      'contactNumber',
      'name',
      'lastName',
      'phoneNumber',
      'emailAddress',
      'imageFilePath',
    ]);
    expect([paneFields('view', {}).length, paneFields('edit', {}).length]).toEqual([15, 8]);
  });

  it('tells of an address the parts that are switched on; null is off', () => {
    const settings = { listMailAddress: true, listMailAddressZipCode: false, listMailAddressCounty: null };
    expect(listedKeys(paneFields('list', settings))).toContain('city');
    expect(listedKeys(paneFields('list', settings))).not.toContain('zipCode');
    expect(listedKeys(paneFields('list', settings))).not.toContain('county');
  });
});

it('a coupon counts on the whole of its first and its last day', () => {
  const noon = new Date(2027, 4, 10, 12).toISOString();
  const at = (day: number, hour: number) => isWithin(noon, noon, new Date(2027, 4, day, hour).getTime());
  expect([at(9, 23), at(10, 0), at(10, 23), at(11, 0)]).toEqual([false, true, true, false]);
  expect(isWithin(null, undefined)).toBe(true);
});
