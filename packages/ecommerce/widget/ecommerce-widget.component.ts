import {
  Component,
  computed,
  inject,
  input,
  inputBinding,
  linkedSignal,
  outputBinding,
  signal,
  twoWayBinding,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { browserBack } from '@velko/core/widgets/browser-back';
import { LateComponent } from '@velko/core/widgets/late.component';
import { type WidgetCrumb, WidgetMenuComponent } from '@velko/core/widgets/widget-menu.component';
import type { Applet } from '@velko/records/applet';
import type { Order } from '@velko/records/order';
import type { Article, Shop } from '@velko/records/shop';
import { ShopService } from '../shared/shop.service';
import { EcommerceWidgetArticleDetailComponent } from './ecommerce-widget-article-detail.component';
import { EcommerceWidgetArticlesListComponent } from './ecommerce-widget-articles-list.component';
import { EcommerceWidgetOrderConfirmationComponent } from './ecommerce-widget-order-confirmation.component';
import { EcommerceWidgetShoppingCartComponent } from './ecommerce-widget-shopping-cart.component';

type Screen = 'articlesList' | 'article' | 'shoppingCart' | 'checkout' | 'orderConfirmation';

/** Where each screen's way back leads, and what stands for it in the head. */
const SCREENS: Record<Screen, { readonly back: Screen; readonly depth: number; readonly crumb?: WidgetCrumb }> = {
  articlesList: { back: 'articlesList', depth: 0 },
  article: {
    back: 'articlesList',
    depth: 1,
    crumb: { icon: 'fa-cube', text: 'ecommerce-widget.component.html.Article' },
  },
  shoppingCart: {
    back: 'articlesList',
    depth: 1,
    crumb: { icon: 'fa-shopping-cart', text: 'ecommerce-widget.component.html.Shopping cart' },
  },
  checkout: {
    back: 'shoppingCart',
    depth: 2,
    crumb: { icon: 'fa-credit-card', text: 'ecommerce-widget.component.html.Checkout' },
  },
  orderConfirmation: {
    back: 'articlesList',
    depth: 1,
    crumb: 'ecommerce-widget.component.html.Order confirmation',
  },
};

/** A shop of the applet: its articles, the cart, and the way to an order. */
@Component({
  selector: 'ecommerce-widget',
  imports: [
    EcommerceWidgetArticleDetailComponent,
    EcommerceWidgetArticlesListComponent,
    EcommerceWidgetOrderConfirmationComponent,
    EcommerceWidgetShoppingCartComponent,
    LateComponent,
    LoadingStateComponent,
    SafePipe,
    WidgetMenuComponent,
  ],
  templateUrl: './ecommerce-widget.component.html',
  styleUrl: './ecommerce-widget.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class EcommerceWidgetComponent {
  private readonly service = inject(ShopService);

  readonly applet = input<Applet>();
  readonly shopName = input<string | null>();
  /** Stands in place of the shop's name. */
  readonly header = input<string | null>();
  readonly style = input<string | null>();

  protected readonly shops = loaded(
    () => {
      const [appletGuid, name] = [this.applet()?.appletGuid, this.shopName()];
      return appletGuid && name ? `${appletGuid} ${name}` : undefined;
    },
    () => this.service.getAll(this.applet()!.appletGuid),
    [],
  );
  /** A name that no shop bears leaves the one that is shown. */
  protected readonly shop = linkedSignal<{ name?: string | null; found?: Shop }, Shop | undefined>({
    source: () => {
      const name = this.shopName();
      return { name, found: this.shops.value().findLast((shop) => shop.name === name) };
    },
    computation: ({ name, found }, before) => (name ? (found ?? before?.value) : undefined),
  });

  private readonly list = viewChild(EcommerceWidgetArticlesListComponent);
  protected readonly property = signal<Screen>('articlesList');
  protected readonly selectedArticle = signal<Article | undefined>(undefined);
  protected readonly order = signal<Order | undefined>(undefined);
  protected readonly isOrdering = signal(false);
  protected readonly crumbs = computed(() => {
    const { crumb } = SCREENS[this.property()];
    const title = this.header() || this.shop()!.name;
    return crumb ? [title, crumb] : [title];
  });

  protected readonly checkout = {
    load: () => import('./ecommerce-widget-checkout.component').then((m) => m.EcommerceWidgetCheckoutComponent),
    bindings: [
      inputBinding('shop', this.shop),
      twoWayBinding('isSaving', this.isOrdering),
      outputBinding<Order>('onCheckoutComplete', (order) => this.onCheckoutComplete(order)),
    ],
  };

  constructor() {
    browserBack(
      () => SCREENS[this.property()].depth,
      () => this.onBack(),
    );
  }

  protected onArticleSelected(article: Article): void {
    this.selectedArticle.set(article);
    this.property.set('article');
  }
  protected onCheckoutComplete(order: Order): void {
    this.order.set(order);
    this.property.set('orderConfirmation');
  }
  /** An order that is on its way keeps its screen: the answer shows there. */
  protected onBack(): void {
    if (this.isOrdering()) return;
    this.property.set(SCREENS[this.property()].back);
    if (this.property() !== 'articlesList') return;
    this.list()?.refresh(this.selectedArticle());
    this.selectedArticle.set(undefined);
  }
}
