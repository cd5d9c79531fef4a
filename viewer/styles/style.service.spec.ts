import { TestBed } from '@angular/core/testing';
import { standInApi } from '@velko/core/testing/stand-in-api';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { VIEWER_PROGRAM } from '../program/viewer-program';
import { AppGlobals } from '../session/app-globals';
import { StyleService } from './style.service';

it("lets an applet's rules win over those of all objects, whichever applet came first", () => {
  standInApi({});
  TestBed.configureTestingModule({ providers: [{ provide: VIEWER_PROGRAM, useValue: { ownsPage: true } }] });
  const styles = TestBed.inject(StyleService);
  const program = document.body.appendChild(document.createElement('my-app'));
  const ids = () => [...program.children].map(({ id }) => id);
  const object = (cssFile: string) => ({ layoutTemplate: { settings: { layout: 1, cssFile } }, css: 'p {}' });
  const ofApplet = ['AppletStyle', 'AppletCssFile', 'AppletCustomCss'];
  for (const url of ['cafe', 'club']) {
    TestBed.inject(AppGlobals).applet.set({ url, css: 'p {}' } as Applet);
    void styles.addStyle();
    styles.addObjectStyle(object('object1.css') as unknown as AppletObject);
    expect(ids()).toEqual(['ObjectCustomCss', 'ObjectCssFileobject1css', ...ofApplet]);
  }
  styles.removeStyle(); // an object's rules may speak of the whole page
  expect(ids()).toEqual(['ObjectCssFileobject1css']);
  program.remove();
});
