import { listen } from './listen';

listen(Number(process.env.PORT ?? 9000)).then((address) => console.log(`Local server: ${address}`));
