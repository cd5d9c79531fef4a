import { Component, computed, inject } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import { pictureOf } from '@velko/records/file-address';
import { ArticleType } from '@velko/records/shop';
import { ArticleService } from '../shared/article.service';
import { OpenArticleComponent } from './open-article.component';
import { OpenShopComponent } from './open-shop.component';

const TYPES = [
  { id: ArticleType.Physical, text: 'article-properties.component.html.Physical' },
  { id: ArticleType.Service, text: 'article-properties.component.html.Service' },
];

/** What an article is, and what it costs. */
@Component({
  selector: 'article-properties',
  imports: [
    ChoiceControlComponent,
    FormField,
    FormFieldComponent,
    ImageUploadComponent,
    RecordDatesComponent,
    SavePaneComponent,
    TranslatePipe,
  ],
  templateUrl: './article-properties.component.html',
})
export class ArticlePropertiesComponent {
  private readonly router = inject(Router);
  private readonly open = inject(OpenArticleComponent);
  private readonly service = inject(ArticleService);
  private readonly shop = inject(OpenShopComponent).shop;
  private readonly area = inject(AppletArea);

  protected readonly article = this.open.article;
  protected readonly types = TYPES;
  protected readonly bookedType = ArticleType.Service;
  protected readonly canSave = computed(() => this.area.hasPermission(this.article.isNew() ? 'create' : 'edit'));
  protected readonly picture = computed(() => pictureOf(this.article.record()));

  protected readonly form = savedForm({
    record: this.open.articleGuid,
    refresh: this.article.refresh,
    stored: () => {
      const article = this.article.record();
      return {
        name: article.name,
        articleNumber: article.articleNumber ?? '',
        // Whoever enters a new one says which it is.
        articleType: article.articleId ? article.articleType : null,
        shortDescription: article.shortDescription ?? '',
        description: article.description ?? '',
        price: article.price ?? null,
        imageFilePath: article.imageFilePath ?? null,
      };
    },
    rules: (article) => {
      required(article.name);
      required(article.articleType);
      required(article.price);
    },
    save: async (values) => {
      const { articleId, articleGuid, shopId } = this.article.record();
      const body = { articleId, shopId, ...values, articleType: values.articleType! };
      if (articleId) await this.service.putArticle({ ...body, articleGuid });
      this.article.value.set(articleId ? { ...this.article.record(), ...body } : await this.service.postArticle(body));
    },
    success: () =>
      this.article.isNew()
        ? 'article-properties.component.ts.The article has been created'
        : 'article-properties.component.ts.The article has been saved',
    saved: () => this.article.isNew() && this.onCreated(),
  });

  private async onCreated(): Promise<void> {
    const url = `${this.shop.url()}/articles/${this.article.record().articleGuid}/properties`;
    await this.router.navigateByUrl(url, { replaceUrl: true });
  }
}
