import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { provideTranslateService } from '@ngx-translate/core';
import type { WidgetSettings } from '@velko/records/applet-object';
import { declaredInputs } from '../widgets/declared-inputs';
import type { WidgetEditor } from '../widgets/widget-editor';
import { type Answers, standInApi } from './stand-in-api';

/**
 * Shows the settings editor of a placed widget as its host would, over a stand-in API. Texts show as their keys.
 * `changes` fills with the settings that the host is given.
 */
export async function showEditor(
  editor: Type<WidgetEditor>,
  settings: WidgetSettings,
  answers: Answers = {},
  { isNew = false } = {},
) {
  const requests = standInApi(answers);
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  TestBed.inject(NgbConfig).animation = false; // else a dialog still fades when the test is over
  const fixture = TestBed.createComponent(editor);
  const object = { appletObjectId: 1, appletObjectGuid: 'o1' };
  const kind = { defaultSettings: { viewModes: ['text', 'puff'] } };
  const widget = { appletObjectWidgetId: isNew ? 0 : 1, widget: kind, settings };
  const inputs = declaredInputs(editor, { applet: { appletGuid: 'a1' }, object, widget });
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const changes: unknown[] = [];
  fixture.componentInstance.widget.subscribe((changed) => void changes.push(changed.settings));
  await fixture.whenStable();
  return { fixture, requests, changes };
}
