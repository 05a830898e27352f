import { ArticleScreen } from '@/features/articles/ArticleScreen';
import { makePage } from '@/shell/makePage';

export default makePage(ArticleScreen);
