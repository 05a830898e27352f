import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextLookContext } from '@/features/media/markdown/TextLook';
import { ParagraphText } from '@/features/media/markdown/textElements';
import { isRefused } from '@/platform/server/ApiClientError';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { useTheme } from '@/ui/theme/useTheme';
import { ArticleBody } from './ArticleBody';
import { apiArticlesGetById } from './api';
import { ARTICLE_PADDING, createArticleLook } from './articleLook';

type ArticleScreenProps = { searchParams: { articleId?: string } };

export function ArticleScreen({ searchParams: { articleId = '' } }: ArticleScreenProps) {
  const theme = useTheme();
  const look = useMemo(() => createArticleLook(theme), [theme]);
  const { data, error, isLoading, refetch } = useQuery({
    queryKey: ['article', articleId],
    queryFn: () => apiArticlesGetById({ params: { articleId } }),
    enabled: articleId !== '',
    // Forgets the article when the page closes, so that the next visit doesn't show an old version.
    gcTime: 0,
  });
  // The error message may contain anything, so it is shown as plain text instead of HTML.
  const failure = `Failed to load article content: ${error?.message}`;
  return (
    <View style={[styles.page, { backgroundColor: theme.colors.background }]}>
      <ScreenHeader
        // Empty while loading, so that the fallback title doesn't flash.
        title={isLoading ? '' : data?.title || 'Article'}
        backgroundColor={theme.colors.background}
      />
      <ScrollViewExt style={styles.page} contentContainerStyle={styles.content}>
        <TextLookContext.Provider value={look}>
          {isLoading ? (
            <LateSpinner size="large" style={styles.loading} />
          ) : isRefused(error) ? (
            <ParagraphText>{failure}</ParagraphText>
          ) : error ? (
            <LoadFailure text={failure} onRetry={refetch} />
          ) : (
            <ArticleBody html={data?.htmlContent || '<p>No content available</p>'} />
          )}
        </TextLookContext.Provider>
      </ScrollViewExt>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, padding: ARTICLE_PADDING, paddingBottom: 32 },
  loading: { flexGrow: 1 },
});
