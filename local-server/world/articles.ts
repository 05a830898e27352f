import type { ArticleRecord } from '@/shared/social/article-record';

/** Keyed by the id with which the app opens the article. */
export const ARTICLES: Record<string, ArticleRecord> = {
  'how-to-improve-accuracy': {
    title: '如何提高准确率',
    htmlContent: `
<p>《易经》不替你做决定，它帮你把事情看清楚。<strong>问得越准，答得越准。</strong></p>
<h2>怎么提问</h2>
<ol>
  <li><strong>一次只问一件事。</strong>几件事放在一起，卦象不知道该回答哪一件。</li>
  <li><strong>说清楚人、事和时间。</strong>“下个月换工作是否合适”，好过“我的工作怎么样”。</li>
  <li><strong>问你能做什么。</strong>“我该怎样和他沟通”，好过“他会不会改变”。</li>
</ol>
<blockquote>不要这样问：我什么时候会发财？<br>可以这样问：今年把积蓄投进这家小店，我需要留意什么？</blockquote>
<h2>什么时候问</h2>
<ul>
  <li>先安静一会儿，把问题在心里默念一遍。</li>
  <li>情绪很激动的时候，先放一放。</li>
  <li>同一件事不要反复问。<em>事情有了变化，再来问下一次。</em></li>
</ul>
<p><img src="scenes/ye-fusu.webp" alt="窗边的绿叶" width="60%"></p>
<h2>怎么看结果</h2>
<p>先读卦辞，了解整体的形势；再看变爻，它说的是正在变化的地方。最后回到你的问题，想一想哪一句最触动你。</p>
<p>占卜只供参考。健康、法律和财务上的大事，请咨询专业人士。</p>`,
  },
};
