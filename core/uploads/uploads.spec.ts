import { HttpEventType, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { fireEvent, screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { SignInKeeper } from '../auth/sign-in-keeper.service';
import { ENVIRONMENT } from '../environment/environment';
import { ToastHostComponent } from '../notifications/toast-host.component';
import { testEnvironment } from '../testing/stand-in-api';
import { ImageUploadComponent } from './image-upload.component';
import { UploadZoneComponent } from './upload-zone.component';
import type { StoredFile } from './uploader';

const icon = signal<string | null>('old.png');
const stored = signal<readonly StoredFile[]>([]);

@Component({
  imports: [ImageUploadComponent, ToastHostComponent, UploadZoneComponent],
  template: `
    <image-upload api="backend" resource="api/applets/upload/icon" [canClear]="true" [(value)]="icon" />
    <upload-zone
      #zone
      api="contacts"
      resource="api/contacts/upload"
      [isAnonymous]="true"
      [maxFiles]="2"
      (uploaded)="onUploaded($event)"
    >
      <button type="button" (click)="zone.choose()">Attach</button>
    </upload-zone>
    <toast-host />
  `,
})
class FilesComponent {
  protected readonly icon = icon;
  protected onUploaded(file: StoredFile): void {
    stored.update((files) => [...files, file]);
  }
}

describe('uploads', () => {
  const file = (name: string, megabytes = 0) => new File([new Uint8Array(megabytes * 2 ** 20)], name);
  const drop = (title: string | RegExp, ...files: File[]) =>
    fireEvent.drop(screen.getByRole('button', { name: title }), { dataTransfer: { files } });
  const picture = () => document.querySelector('image-upload img')?.getAttribute('src');
  const sent = (resource: string, api = '') =>
    waitFor(() => TestBed.inject(HttpTestingController).expectOne(`http://localhost/${api}api/${resource}`));

  beforeEach(async () => {
    icon.set('old.png');
    stored.set([]);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: ENVIRONMENT, useValue: testEnvironment },
        { provide: SignInKeeper, useValue: { token: () => 'T' } },
      ],
    });
    await TestBed.createComponent(FilesComponent).whenStable();
  });

  it("change a picture, with the member's token", async () => {
    drop(/Click to change/, file('new.PNG'));
    const call = await sent('applets/upload/icon');
    expect(call.request.headers.get('Authorization')).toBe('Bearer T');
    expect((call.request.body as FormData).get('file')).toBeInstanceOf(File);
    call.event({ type: HttpEventType.UploadProgress, loaded: 1, total: 4 });
    await waitFor(() => expect(document.querySelector('progress')?.value).toBe(0.25));
    expect(picture()).toBe('old.png');
    call.flush(JSON.stringify({ filePath: 'new.png', thumbnailPath: 'small.png' }));
    await waitFor(() => expect(picture()).toBe('small.png'));
    expect(icon()).toBe('new.png');
    await userEvent.click(screen.getByRole('button', { name: /Clear/ }));
    expect([icon(), picture()]).toEqual([null, undefined]);
  });

  it('keep the last picture when two are on their way', async () => {
    drop(/Click to change/, file('first.png'));
    const first = await sent('applets/upload/icon');
    drop(/Click to change/, file('second.png'));
    (await sent('applets/upload/icon')).flush('{"filePath":"second.png"}');
    first.flush('{"filePath":"first.png"}');
    await waitFor(() => expect(document.querySelector('progress')).toBeNull());
    expect([icon(), picture()]).toEqual(['second.png', 'second.png']);
  });

  it.each([
    { wrong: file('movie.gif'), text: /is invalid\. Allowed file types are/ },
    { wrong: file('huge.png', 6), text: /is too big/ },
  ])('refuse $wrong.name before it is sent', async ({ wrong, text }) => {
    drop(/Click to change/, wrong);
    expect((await screen.findByRole('alert')).textContent).toMatch(text);
    TestBed.inject(HttpTestingController).verify();
    expect(icon()).toBe('old.png');
  });

  it('keep the picture when the service refuses the file, and say why', async () => {
    drop(/Click to change/, file('new.png'));
    (await sent('applets/upload/icon')).flush('{"ErrorMessage":"No picture"}', { status: 400, statusText: '' });
    expect((await screen.findByRole('alert')).textContent).toContain('400 Bad Request: No picture');
    expect([icon(), picture()]).toEqual(['old.png', 'old.png']);
  });

  it('send several files each by itself, without a token for visitors, and no more than allowed', async () => {
    drop('Attach', file('a.txt'), file('b.txt'), file('c.txt'));
    const http = TestBed.inject(HttpTestingController);
    const calls = await waitFor(() => {
      const found = http.match('http://localhost/contacts/api/contacts/upload');
      expect(found).toHaveLength(2);
      return found;
    });
    expect(calls.map(({ request }) => request.headers.get('Authorization'))).toEqual([null, null]);
    expect((await screen.findByRole('alert')).textContent).toMatch(/No more than/);
    calls[0]!.flush('', { status: 500, statusText: '' });
    calls[1]!.flush(JSON.stringify({ fileName: 'b.txt' }));
    await waitFor(() => expect(stored()).toEqual([{ fileName: 'b.txt' }]));
    expect(screen.getAllByRole('alert').at(-1)!.textContent).toContain('500');
  });

  it('name each file that has failed, also two of one name, until it has arrived', async () => {
    const pictures = [file('image.jpg', 1), file('image.jpg', 2)];
    const answer = async (body: string, status: number) =>
      (await sent('contacts/upload', 'contacts/')).flush(body, { status, statusText: '' });
    const told = (text: string) =>
      waitFor(() => expect(screen.queryAllByRole('alert').map((each) => each.textContent.trim())).toEqual([text]));
    drop('Attach', pictures[0]!);
    await answer('', 500);
    drop('Attach', pictures[1]!);
    await answer('', 500);
    await told('500 Internal Server Error (image.jpg, image.jpg)');
    drop('Attach', pictures[0]!);
    await answer('{}', 200);
    await told('500 Internal Server Error (image.jpg)');
  });
});
