import { listen } from './listen';
import { prepareToRead } from './world/replies/classifyText';

prepareToRead(); // otherwise, the first message would have to wait
listen(Number(process.env.PORT ?? 9000), process.env.WEB_FOLDER).then((address) =>
  console.log(`Local server: ${address}`),
);
