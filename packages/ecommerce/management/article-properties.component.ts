import { Component, computed, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { required } from '@velko/core/forms/required';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import { pictureOf } from '@velko/records/file-address';
import { ArticleType } from '@velko/records/shop';
import { ArticleService } from '../shared/article.service';
import { OpenArticleComponent } from './open-article.component';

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
    NumberControlComponent,
    RecordDatesComponent,
    SavePaneComponent,
    TranslatePipe,
  ],
  templateUrl: './article-properties.component.html',
})
export class ArticlePropertiesComponent {
  private readonly service = inject(ArticleService);

  protected readonly article = inject(OpenArticleComponent).article;
  protected readonly types = TYPES;
  protected readonly bookedType = ArticleType.Service;
  protected readonly picture = computed(() => pictureOf(this.article.record()));

  protected readonly form = recordForm(this.article, {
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
    save: (values) => {
      const { articleId, articleGuid, shopId } = this.article.record();
      return this.service.save({ articleId, articleGuid, shopId, ...values });
    },
    created: 'article-properties.component.ts.The article has been created',
    saved: 'article-properties.component.ts.The article has been saved',
    opensAt: ({ articleGuid }) => `${articleGuid}/properties`,
  });
}
