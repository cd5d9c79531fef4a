/** A picture that stands in the world's place. */
export interface MapPicture {
  readonly address: string;
  readonly width: number;
  readonly height: number;
}

/** Its proportions are known once it is there. */
export async function loadPicture(address: string): Promise<MapPicture> {
  const image = new Image();
  image.src = address;
  await image.decode().catch(() => {
    throw new Error('map-view.component.ts.The picture could not be fetched'); // the browser's own words are of no help
  });
  // A drawing without a size of its own is taken for a square.
  return { address, width: image.naturalWidth || 1, height: image.naturalHeight || 1 };
}
