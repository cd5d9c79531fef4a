import { Component, computed, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { languageOf } from '@velko/core/translation/language';
import { APP_CONFIG } from '../../app-config';
import { appletObjects } from '../applet-objects';
import { AppletWorkspace } from '../applet-workspace';

/** Stored by the flag's code. */
const LANGUAGES = [
  { id: 'se', name: 'applet-detail.component.ts.Swedish' },
  { id: 'gb', name: 'applet-detail.component.ts.English' },
  { id: 'de', name: 'applet-detail.component.ts.German' },
];
/** The choice that a stored language stands for, which may be a culture; any other language stands for itself. */
const choiceOf = (stored: string | null | undefined): string =>
  LANGUAGES.find(({ id }) => languageOf(id) === languageOf(stored))?.id ?? stored ?? '';

/** Name, start object, language and address of the applet. */
@Component({
  selector: 'settings-general',
  imports: [FormField, FormFieldComponent, SavePaneComponent, SelectControlComponent, TranslatePipe],
  templateUrl: './settings-general.component.html',
})
export class SettingsGeneralComponent {
  private readonly area = inject(AppletArea);
  protected readonly workspace = inject(AppletWorkspace);
  private readonly translate = inject(TranslateService);
  protected readonly appletUrl = inject(APP_CONFIG).appletUrl;

  protected readonly canEdit = computed(() => this.area.hasPermission('edit'));
  private readonly objects = appletObjects();
  protected readonly objectItems = computed(() =>
    this.objects.value().map(({ appletObjectId, name, thumbnail }) => ({
      id: appletObjectId,
      text: name,
      picture: thumbnail?.thumbnailPath,
    })),
  );
  protected readonly languageItems = LANGUAGES.map(({ id, name }) => ({
    id,
    text: this.translate.instant(name) as string,
    picture: `assets/flags/${id}.svg`,
  }));

  protected readonly general = savedForm({
    record: () => this.workspace.applet().appletGuid,
    stored: () => {
      const { name, url, language, startAppletObjectId } = this.workspace.applet();
      return { Name: name, Url: url, Language: choiceOf(language), StartAppletObjectId: startAppletObjectId || null };
    },
    rules: (applet) => {
      required(applet.Name);
      required(applet.Url);
      required(applet.Language);
    },
    save: (_all, { Name, Url, Language, StartAppletObjectId }) =>
      this.workspace.save({
        name: Name,
        url: Url,
        language: Language,
        startAppletObjectId: StartAppletObjectId === null ? '' : StartAppletObjectId,
      }),
    success: 'applet-settings.component.ts.The settings has been saved',
  });
}
