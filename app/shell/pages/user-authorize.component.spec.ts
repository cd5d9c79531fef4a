import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { openScreen } from '@velko/core/testing/open-screen';
import { waitFor } from '@testing-library/dom';
import { APP_CONFIG } from '../../app-config';
import { UserAuthorizeComponent } from './user-authorize.component';

@Component({ template: '' })
class Page {}

it.each([false, true])('leads to the start, unless somebody has gone on meanwhile: %s', async (goesOn) => {
  TestBed.configureTestingModule({ providers: [{ provide: APP_CONFIG, useValue: { startRoute: 'start' } }] });
  const routes = [
    { path: 'user-authorize', component: UserAuthorizeComponent },
    { path: ':page', component: Page },
  ];
  await openScreen('/user-authorize', routes, {
    'GET api/users/authorize': () => {
      if (goesOn) void TestBed.inject(Router).navigateByUrl('/lunch');
      return { userId: 4, name: 'Elias Ek' };
    },
  });
  await waitFor(() => expect(TestBed.inject(Router).url).toBe(goesOn ? '/lunch' : '/start'));
});
