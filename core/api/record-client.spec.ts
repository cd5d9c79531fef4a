import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { standInApi } from '../testing/stand-in-api';
import { RecordClient } from './record-client';

interface Member {
  memberGuid: string;
  name: string;
  isActive: boolean;
}
@Injectable({ providedIn: 'root' })
class MemberService extends RecordClient<Member, 'memberGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/members', guid: 'memberGuid', putGuid: 'MemberGuid' });
  }
}
const stored = { memberGuid: 'm1', name: 'Elias', isActive: false };

it.each([
  { of: 'a new record all', guid: '', sent: 'POST', body: { Name: 'Elias', IsActive: true } },
  { of: 'a stored one only what is named', guid: 'm1', sent: 'PUT', body: { MemberGuid: 'm1', Name: 'Elias' } },
])('sends of $of, and gives what is stored', async ({ guid, sent, body }) => {
  const sentBodies: Record<string, unknown> = {};
  const keep = (method: string) => (text: string) => {
    sentBodies[method] = JSON.parse(text);
    return stored;
  };
  standInApi({ 'POST api/members': keep('POST'), 'PUT api/members/m1': keep('PUT') });
  const record = { memberGuid: guid, name: 'Elias', isActive: true };
  expect(await TestBed.inject(MemberService).save(record, { name: 'Elias' })).toEqual(stored);
  expect(sentBodies).toEqual({ [sent]: body });
});
