import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { unsavedWork } from '../panes/unsaved-work.service';
import { openScreen } from '../testing/open-screen';
import { browserBack } from './browser-back';
import { KeptPaneDirective } from './kept-pane.directive';
import { WidgetMenuComponent } from './widget-menu.component';

const screens = signal<readonly string[]>([]);
const isSending = signal(false);
const presses = signal(0);

const isTyped = signal(false);

@Component({ selector: 'shop-screen', template: '' })
class ScreenComponent {
  constructor() {
    unsavedWork({ hasChanges: isTyped, isSaving: signal(false) });
  }
}
@Component({
  selector: 'shop-widget',
  imports: [ScreenComponent, WidgetMenuComponent],
  template: `
    <widget-menu [crumbs]="['Shop']" (back)="back()" />
    @for (screen of screens(); track screen) {
      <shop-screen />
    }
  `,
})
class ShopComponent {
  protected readonly screens = screens;
  constructor() {
    browserBack(() => screens().length, this.back);
  }
  protected back(): void {
    presses.update((count) => count + 1);
    if (!isSending()) screens.update((open) => open.slice(0, -1));
  }
}
const isShown = signal(true);
@Component({
  selector: 'project-widget',
  imports: [KeptPaneDirective, ShopComponent],
  template: '<div [keptPane]="isShown()"><shop-widget /></div>',
})
class ProjectComponent {
  protected readonly isShown = isShown;
  constructor() {
    const goBack = browserBack(
      () => 1,
      () => presses.update((count) => count + 1),
    );
    onWayBack = goBack;
  }
}
let onWayBack = () => {};
@Component({ selector: 'other-page', template: '' })
class OtherComponent {}

const steps = () => history.state?.steps ?? 0;
const open = async (...open: string[]) => {
  screens.set(open);
  await expect.poll(steps).toBe(open.length);
};
const goBack = async (...left: string[]) => {
  history.back();
  await expect.poll(screens).toEqual(left);
};

describe("the browser's Back in a widget", () => {
  beforeEach(async () => {
    history.pushState(null, '', '/');
    screens.set([]);
    presses.set(0);
    await openScreen(
      '/shop',
      [
        { path: 'shop', component: ShopComponent },
        { path: 'project', component: ProjectComponent },
        { path: 'other', component: OtherComponent },
      ],
      {},
    );
  });

  it('closes one screen after the other', async () => {
    await open('article');
    await open('article', 'cart');
    await goBack('article');
    await goBack();
    expect(TestBed.inject(Router).url).toBe('/shop');
  });

  it('gives the keyboard back what had opened a screen', async () => {
    const opener = await screen.findByRole('button');
    opener.focus();
    await open('article');
    opener.blur(); // as when its list is hidden
    await goBack();
    await expect.poll(() => document.activeElement).toBe(opener);
  });

  it('needs no second step for what the widget has closed itself', async () => {
    await open('article', 'cart');
    await open('article');
    await open();
    await open('article');
    await goBack();
  });

  it('leaves a screen open that has to stay', async () => {
    await open('checkout');
    isSending.set(true);
    history.back();
    await expect.poll(presses).toBe(1);
    await expect.poll(steps).toBe(1);
    expect(screens()).toEqual(['checkout']);
    isSending.set(false);
    await goBack();
  });

  it('asks before it takes along what was typed in a screen', async () => {
    const press = async (name: RegExp) => userEvent.click(await screen.findByRole('button', { name }));
    await open('article', 'checkout');
    isTyped.set(true);
    history.back();
    await press(/Cancel/);
    await expect.poll(steps).toBe(2);
    expect(screens()).toEqual(['article', 'checkout']);
    history.back();
    await press(/Continue/);
    await expect.poll(screens).toEqual(['article']);
    await expect.poll(steps).toBe(1);
    // So does the way back in the widget's own head.
    await press(/Back/);
    await press(/Cancel/);
    expect(screens()).toEqual(['article']);
    await press(/Back/);
    await press(/Continue/);
    await expect.poll(screens).toEqual([]);
    isTyped.set(false);
  });

  it('passes over what is open in a pane that is hidden', async () => {
    await TestBed.inject(Router).navigateByUrl('/project');
    screens.set(['article']);
    await expect.poll(steps).toBe(2);
    isShown.set(false);
    await expect.poll(steps).toBe(1);
    onWayBack();
    expect([screens(), presses()]).toEqual([['article'], 1]);
    isShown.set(true);
    await expect.poll(steps).toBe(2);
    onWayBack();
    expect(screens()).toEqual([]);
  });

  it('asks for what was typed in a pane, also after that was hidden', async () => {
    await TestBed.inject(Router).navigateByUrl('/project');
    await expect.poll(steps).toBe(1);
    screens.set(['article']);
    await expect.poll(steps).toBe(2);
    isTyped.set(true);
    isShown.set(false);
    await expect.poll(steps).toBe(1);
    isShown.set(true);
    await expect.poll(steps).toBe(2);
    history.back();
    await userEvent.click(await screen.findByRole('button', { name: /Cancel/ }));
    expect(screens()).toEqual(['article']);
    isTyped.set(false);
  });
});
