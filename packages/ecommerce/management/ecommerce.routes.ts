import type { Routes } from '@angular/router';
import { ArticleDetailComponent } from './article-detail.component';
import { ArticlePropertiesComponent } from './article-properties.component';
import { ArticleResourceDetailComponent } from './article-resource-detail.component';
import { ArticleResourcePropertiesComponent } from './article-resource-properties.component';
import { ArticleResourceSlotPropertiesComponent } from './article-resource-slot-properties.component';
import { ArticleResourceSlotRulesComponent } from './article-resource-slot-rules.component';
import { ArticleResourcesListComponent } from './article-resources-list.component';
import { ArticlesListComponent } from './articles-list.component';
import { OpenArticleComponent } from './open-article.component';
import { OpenShopComponent } from './open-shop.component';
import { OrderDetailComponent } from './order-detail.component';
import { OrderItemDetailComponent } from './order-item-detail.component';
import { OrderItemsListComponent } from './order-items-list.component';
import { OrderPropertiesComponent } from './order-properties.component';
import { OrdersListComponent } from './orders-list.component';
import { EcommerceResourceDetailComponent } from './resource-detail.component';
import { EcommerceResourcePropertiesComponent } from './resource-properties.component';
import { ResourceSlotArticleResourceComponent } from './resource-slot-article-resource.component';
import { ResourceSlotPropertiesComponent } from './resource-slot-properties.component';
import { ResourceSlotsListComponent } from './resource-slots-list.component';
import { EcommerceResourcesListComponent } from './resources-list.component';
import { ShopDetailComponent } from './shop-detail.component';
import { ShopPropertiesComponent } from './shop-properties.component';
import { ShopsListComponent } from './shops-list.component';

/** Over the list of a resource's events lies the one that is open. */
const openSlot = { path: ':resourceSlotGuid', outlet: 'resourceSlot', component: ResourceSlotPropertiesComponent };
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
            path: 'articleResources/:articleResourceGuid',
            component: ArticleResourceDetailComponent,
            children: [
              toProperties,
              { path: 'properties', component: ArticleResourcePropertiesComponent },
              { path: 'articleResourceSlotRules', component: ArticleResourceSlotRulesComponent },
              {
                path: 'articleResourceSlots/link/:articleResourceSlotGuid',
                component: ArticleResourceSlotPropertiesComponent,
              },
              {
                path: 'articleResourceSlots/:resourceGuid',
                component: ResourceSlotsListComponent,
                children: [openSlot],
              },
              {
                path: 'articleResourceSlots',
                component: ResourceSlotsListComponent,
                data: { isPlain: true },
                children: [openSlot],
              },
            ],
          },
          {
            path: '',
            component: ArticleDetailComponent,
            children: [
              toProperties,
              { path: 'properties', component: ArticlePropertiesComponent },
              { path: 'articleResources', component: ArticleResourcesListComponent },
            ],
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
        path: 'resources/:resourceGuid',
        component: EcommerceResourceDetailComponent,
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'resourceSlots' },
          { path: 'properties', component: EcommerceResourcePropertiesComponent },
          { path: 'resourceSlots/connect/:resourceSlotGuid', component: ResourceSlotArticleResourceComponent },
          { path: 'resourceSlots', component: ResourceSlotsListComponent, children: [openSlot] },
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
          { path: 'resources', component: EcommerceResourcesListComponent },
        ],
      },
    ],
  },
];
