import { TestBed } from '@angular/core/testing';
import userEvent from '@testing-library/user-event';
import { provideTranslateService } from '@ngx-translate/core';
import { RssFeedWidgetEditorComponent } from './rss-feed-widget-editor.component';

it('gives its host a copy of the placed widget with the new setting, once the field is left', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(RssFeedWidgetEditorComponent);
  const placed = { settings: { rssFeedUrl: 'https://a.example', loaderType: 'waves' } };
  fixture.componentRef.setInput('widget', placed);
  await fixture.whenStable();
  const changed = vi.fn();
  fixture.componentInstance.widget.subscribe(changed);
  const field = fixture.nativeElement.querySelector('#RssFeedUrl') as HTMLInputElement;
  expect(field.value).toBe('https://a.example');
  await userEvent.clear(field);
  await userEvent.type(field, 'https://b.example');
  expect(changed).not.toHaveBeenCalled();
  await userEvent.tab();
  expect(changed.mock.calls).toEqual([[{ settings: { rssFeedUrl: 'https://b.example', loaderType: 'waves' } }]]);
  expect(placed.settings.rssFeedUrl).toBe('https://a.example');
});
