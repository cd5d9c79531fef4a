import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { StyleFieldsComponent } from './style-fields.component';

@Component({
  imports: [StyleFieldsComponent],
  template: '<style-fields [(style)]="style" [isAdvancedVisible]="false" />',
})
class Panel {
  readonly style = signal('');
}

it('takes what is typed as one value: the first stands alone, later ones have to win over others', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Panel);
  const { style } = fixture.componentInstance;
  await fixture.whenStable();
  await userEvent.type(screen.getByLabelText(/Padding/), '12');
  expect(style()).toBe('padding: 12px');
  await userEvent.type(screen.getByLabelText(/Margin/), '24');
  expect(style()).toBe('padding: 12px;margin: 24px !important');
  await userEvent.type(screen.getByLabelText(/Padding/), '{Backspace}{Backspace}{Backspace}{Backspace}8');
  expect(style()).toBe('padding: 8px !important;margin: 24px !important');
});
