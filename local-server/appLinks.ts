import { Hono } from 'hono';
import { buildAndroidAssetLinks, buildAppleAppSiteAssociation } from '@/shared/config/deep-links';

/** The files that phones check before they open the site's links in the app. */
export const appLinks = new Hono()
  .get('/.well-known/assetlinks.json', (c) => c.json(buildAndroidAssetLinks()))
  .get('/.well-known/apple-app-site-association', (c) => c.json(buildAppleAppSiteAssociation()));
