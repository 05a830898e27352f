import { listen } from './listen';

listen(Number(process.env.PORT ?? 9000), process.env.WEB_FOLDER).then((address) =>
  console.log(`Local server: ${address}`),
);
