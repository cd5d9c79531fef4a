/** The product's own picture, on a dark square: it stands for the portal's app. */
export const portalIcon = 'assets/Icon_white.png';
