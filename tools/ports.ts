/** The app's port; the admin listens 100 above it, the local services 200, the phone app 300. */
export const port = Number(process.env['PORT'] ?? 4200);
export const addresses = {
  app: `http://localhost:${port}/`,
  admin: `http://localhost:${port + 100}/`,
  services: `http://localhost:${port + 200}/`,
  phone: `http://localhost:${port + 300}/`,
};
