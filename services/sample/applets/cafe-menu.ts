import { links, type Page, picture, rows, text, widget } from '../pages.ts';

/** One page for each dish: the menu and the tiles on other pages find them by their tag. */
const dish = (
  url: Page['url'],
  name: Page['name'],
  file: string,
  description: readonly [string, string],
  body: readonly [string, string],
  views: number,
): Page => ({
  url,
  name,
  picture: file,
  description,
  views,
  tags: ['favoriter', 'favourites'],
  columns: [
    [
      picture(file, [name].flat()[0]!, [name].flat()[1]),
      text(`<h1>${[name].flat()[0]}</h1>${body[0]}`, `<h1>${[name].flat().at(-1)}</h1>${body[1]}`),
      links('objects-text'),
    ],
  ],
  links: [
    { to: 'lunch', name: ['Hela lunchmenyn', 'The whole lunch menu'] },
    { to: 'boka-bord', name: ['Boka bord', 'Book a table'] },
  ],
});

/** What the café serves, from the first coffee to the last waffle. */
export const menuPages: readonly Page[] = [
  {
    url: ['meny', 'menu'],
    name: ['Meny', 'Menu'],
    icon: 'fa-cutlery',
    picture: 'dish-salad.svg',
    description: ['Frukost, lunch och två kvällar i veckan.', 'Breakfast, lunch and two evenings a week.'],
    views: 0.16,
    columns: [
      [
        text(
          '<h1>Meny</h1><p>Vi lagar det som båtarna och gårdarna runt Strandvik har just nu. Därför är menyn kort och byts ofta.</p>',
          '<h1>Menu</h1><p>We cook what the boats and the farms around Strandvik have right now. That is why the menu is short and changes often.</p>',
        ),
        widget(
          'search',
          { viewMode: 'thumbnail', placeholder: 'Sök en rätt', allowFreeTextSearch: true },
          { placeholder: 'Find a dish' },
        ),
        links('objects-puff', { layout: 'full' }),
      ],
    ],
    links: [{ to: 'frukost' }, { to: 'lunch' }, { to: 'kvall' }, { tags: ['favoriter', 'favourites'] }],
  },
  {
    url: ['frukost', 'breakfast'],
    name: ['Frukost', 'Breakfast'],
    picture: 'dish-coffee.svg',
    description: ['Från klockan åtta, på söndagar från tio.', 'From eight o’clock, on Sundays from ten.'],
    views: 0.05,
    columns: [
      [
        picture('dish-coffee.svg', 'En kopp kaffe med mjölkskum', 'A cup of coffee with milk foam'),
        text(
          `<h1>Frukost</h1><p>Serveras till klockan elva. Kaffet kommer från ett litet rosteri två mil bort och fylls på så länge du sitter kvar.</p>${rows(
            ['Fiskarens frukost|Gröt, kokt ägg, ostmacka, juice och kaffe', '129 kr'],
            ['Surdegsmacka|Lagrad ost eller rökt skinka', '59 kr'],
            ['Yoghurt|Rostad müsli och björnbärssylt', '65 kr'],
            ['Kaffe med påtår', '34 kr'],
          )}`,
          `<h1>Breakfast</h1><p>Served until eleven. The coffee comes from a small roastery twenty kilometres away, and we refill your cup for as long as you stay.</p>${rows(
            ['Fisherman’s breakfast|Porridge, boiled egg, cheese sandwich, juice and coffee', '129 kr'],
            ['Sourdough sandwich|Mature cheese or smoked ham', '59 kr'],
            ['Yoghurt|Toasted muesli and blackberry jam', '65 kr'],
            ['Coffee with refill', '34 kr'],
          )}`,
        ),
      ],
    ],
  },
  {
    url: 'lunch',
    name: 'Lunch',
    picture: 'dish-fish-soup.svg',
    description: ['Veckans rätter, 11.30 till 14.', 'This week’s dishes, 11.30 to 14.'],
    views: 0.14,
    columns: [
      [
        text(
          `<h1>Veckans lunch</h1><p>Mellan 11.30 och 14. Bröd, sallad och kaffe ingår.</p><h2 id="fisk">Från havet</h2>${rows(
            ['Måndag|Stekt strömming med potatismos och lingon', '145 kr'],
            ['Tisdag|Torskrygg med äggsås och kokt potatis', '155 kr'],
            ['Fredag|Fisksoppa med lax och musslor', '165 kr'],
          )}<h2 id="gront">Från landet</h2>${rows(
            ['Onsdag|Linsgryta med rostad blomkål', '139 kr'],
            ['Torsdag|Ärtsoppa, pannkakor och sylt', '129 kr'],
            ['Alla dagar|Sallad med getost och honung', '139 kr'],
          )}`,
          `<h1>This week’s lunch</h1><p>Between 11.30 and 14. Bread, salad and coffee are included.</p><h2 id="fisk">From the sea</h2>${rows(
            ['Monday|Fried herring with mashed potatoes and lingonberries', '145 kr'],
            ['Tuesday|Cod with egg sauce and boiled potatoes', '155 kr'],
            ['Friday|Fish soup with salmon and mussels', '165 kr'],
          )}<h2 id="gront">From the land</h2>${rows(
            ['Wednesday|Lentil stew with roasted cauliflower', '139 kr'],
            ['Thursday|Pea soup, pancakes and jam', '129 kr'],
            ['Every day|Salad with goat cheese and honey', '139 kr'],
          )}`,
        ),
        widget('divider', { borderWidth: '2px', borderStyle: 'dashed', borderColor: '#E9CFA6' }),
        widget('pdf', { downloadText: 'Spara menyn' }, { downloadText: 'Save the menu' }),
        widget('print', { printText: 'Skriv ut' }, { printText: 'Print' }),
      ],
    ],
  },
  {
    url: ['kvall', 'evening'],
    name: ['Kväll', 'Evening'],
    picture: 'cafe-evening.svg',
    description: ['Fredag och lördag står grillen på.', 'On Fridays and Saturdays the grill is on.'],
    views: 0.06,
    columns: [
      [
        picture('cafe-evening.svg', 'Kajen efter mörkrets inbrott', 'The quay after dark'),
        text(
          `<h1>Fredag och lördag kväll</h1><p>Lyktorna tänds klockan sju. Vi grillar det som båtarna kom in med och spelar skivor på låg volym.</p>${rows(
            ['Grillad makrill|Färskpotatis, gurka och senap', '215 kr'],
            ['Havskräftor|Halvt kilo, vitlökssmör och bröd', '295 kr'],
            ['Grillad kål|Hasselnötter, brynt smör och ost', '175 kr'],
            ['Våffla|Grädde och hjortronsylt', '85 kr'],
          )}`,
          `<h1>Friday and Saturday evening</h1><p>The lamps are lit at seven. We grill what the boats came in with and play records at a low volume.</p>${rows(
            ['Grilled mackerel|New potatoes, cucumber and mustard', '215 kr'],
            ['Langoustines|Half a kilo, garlic butter and bread', '295 kr'],
            ['Grilled cabbage|Hazelnuts, browned butter and cheese', '175 kr'],
            ['Waffle|Cream and cloudberry jam', '85 kr'],
          )}`,
        ),
        links('objects-text'),
      ],
    ],
    links: [{ to: 'boka-bord', name: ['Boka ett bord', 'Book a table'] }],
  },
  dish(
    ['rakmacka', 'shrimp-sandwich'],
    ['Räkmacka', 'Shrimp sandwich'],
    'dish-shrimp-sandwich.svg',
    ['Handskalade räkor på surdegsbröd.', 'Hand-peeled shrimps on sourdough bread.'],
    [
      '<p>Två nävar handskalade räkor, ägg, dill och en citronklyfta på rostat surdegsbröd. Vår mest beställda rätt sedan första sommaren.</p><p><strong>185 kr.</strong> Innehåller skaldjur, ägg och gluten.</p>',
      '<p>Two handfuls of hand-peeled shrimps, egg, dill and a wedge of lemon on toasted sourdough. Our most ordered dish since the first summer.</p><p><strong>185 kr.</strong> Contains shellfish, egg and gluten.</p>',
    ],
    0.07,
  ),
  dish(
    ['fisksoppa', 'fish-soup'],
    ['Fisksoppa', 'Fish soup'],
    'dish-fish-soup.svg',
    ['Lax, musslor och en klick aioli.', 'Salmon, mussels and a spoonful of aioli.'],
    [
      '<p>Buljongen kokas på morgonen av gårdagens skal. I den lägger vi lax, musslor och fänkål, och på toppen en klick aioli med saffran.</p><p><strong>165 kr.</strong> Innehåller fisk, skaldjur, ägg och mjölk.</p>',
      '<p>The stock is made each morning from yesterday’s shells. Into it go salmon, mussels and fennel, and on top a spoonful of saffron aioli.</p><p><strong>165 kr.</strong> Contains fish, shellfish, egg and milk.</p>',
    ],
    0.06,
  ),
  dish(
    ['kanelbullar', 'cinnamon-buns'],
    ['Kanelbullar', 'Cinnamon buns'],
    'dish-cinnamon-buns.svg',
    ['Ur ugnen klockan sex varje morgon.', 'Out of the oven at six every morning.'],
    [
      '<p>Vi bakar åttio stycken om dagen, och de brukar räcka till klockan tre. Sex bullar i påse att ta med till båten kostar som fem.</p><p><strong>42 kr.</strong> Innehåller gluten, mjölk och ägg.</p>',
      '<p>We bake eighty a day, and they tend to last until three. A bag of six for the boat costs as much as five.</p><p><strong>42 kr.</strong> Contains gluten, milk and egg.</p>',
    ],
    0.05,
  ),
  dish(
    ['vafflor', 'waffles'],
    ['Vafflor', 'Waffles'],
    'dish-waffle.svg',
    ['Frasiga, med grädde och hjortronsylt.', 'Crisp, with cream and cloudberry jam.'],
    [
      '<p>Gräddas när du beställer. Grädde och hjortronsylt hör till; vill du hellre ha jordgubbar säger du bara till.</p><p><strong>85 kr.</strong> Innehåller gluten och mjölk.</p>',
      '<p>Made when you order. Cream and cloudberry jam come with it; if you prefer strawberries, just say so.</p><p><strong>85 kr.</strong> Contains gluten and milk.</p>',
    ],
    0.04,
  ),
];
