import type { Routes } from '@angular/router';
import { ArticleDetailComponent } from './article-detail.component';
import { ArticlePropertiesComponent } from './article-properties.component';
import { ArticlesListComponent } from './articles-list.component';
import { OpenArticleComponent } from './open-article.component';
import { OpenShopComponent } from './open-shop.component';
import { OrderDetailComponent } from './order-detail.component';
import { OrderItemDetailComponent } from './order-item-detail.component';
import { OrderItemsListComponent } from './order-items-list.component';
import { OrderPropertiesComponent } from './order-properties.component';
import { OrdersListComponent } from './orders-list.component';
import { ShopDetailComponent } from './shop-detail.component';
import { ShopPropertiesComponent } from './shop-properties.component';
import { ShopsListComponent } from './shops-list.component';

const toProperties = { path: '', pathMatch: 'full', redirectTo: 'properties' } as const;

/** Each level reads its record once: the shop, then one of its articles, orders or resources. */
export const ecommerceRoutes: Routes = [
  { path: '', pathMatch: 'full', component: ShopsListComponent },
  {
    path: ':shopGuid',
    component: OpenShopComponent,
    children: [
      {
        path: 'articles/:articleGuid',
        component: OpenArticleComponent,
        children: [
          {
            path: '',
            component: ArticleDetailComponent,
            children: [toProperties, { path: 'properties', component: ArticlePropertiesComponent }],
          },
        ],
      },
      {
        path: 'orders/:orderGuid',
        component: OrderDetailComponent,
        children: [
          toProperties,
          { path: 'properties', component: OrderPropertiesComponent },
          { path: 'orderItems', component: OrderItemsListComponent },
          { path: 'orderItems/:orderItemGuid', component: OrderItemDetailComponent },
        ],
      },
      {
        path: '',
        component: ShopDetailComponent,
        children: [
          toProperties,
          { path: 'properties', component: ShopPropertiesComponent },
          { path: 'articles', component: ArticlesListComponent },
          { path: 'orders', component: OrdersListComponent },
        ],
      },
    ],
  },
];
