import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { showTapFailure } from '@/platform/server/showFailure';
import { TrackEventType } from '@/shared/analytics/events';
import { ForumEntityType, ReportReason } from '@/shared/social/moderation';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { DialogButton } from '../DialogButton';
import { FormDialogFrame } from '../FormDialogFrame';
import { message } from '../toast/message';
import { apiReportsCreate } from './api';
import { ReportReasonRow } from './ReportReasonRow';
import { type ReportDialogState, useReportDialogStore } from './useReportDialogStore';

type ReportFormProps = { report: ReportDialogState; isOpen: boolean };

export function ReportForm({ report, isOpen }: ReportFormProps) {
  const { relatedType, relatedId, hideDialog } = report;
  const [reason, setReason] = useState<ReportReason>(ReportReason.OTHER);
  const [note, setNote] = useState('');
  const [isSubmitting, setIsSubmitting] = useState(false);
  const guard = usePressGuard();

  const submit = () =>
    guard(async () => {
      if (!relatedType || !relatedId) return;
      setIsSubmitting(true);
      try {
        await apiReportsCreate({
          params: { relatedType, relatedId },
          bodyParams: { reason, description: note.trim() || undefined },
        });
      } catch (error) {
        showTapFailure(error, (reason) => `举报提交失败：${reason}`);
        return;
      } finally {
        setIsSubmitting(false);
      }
      message.success('举报已提交');
      // The user may have closed this report and opened another one in the meantime.
      if (useReportDialogStore.getState() === report) hideDialog();
    });

  return (
    <TrackReport name="举报弹框" event={TrackEventType.Expose} enabled={isOpen}>
      <FormDialogFrame
        isOpen={isOpen}
        onDismiss={hideDialog}
        label="举报"
        title="举报"
        titleStyle={styles.title}
        style={styles.dialog}
        actions={
          <>
            <DialogButton
              label="取消"
              textColor={colors.textSecondaryOnLight}
              disabled={isSubmitting}
              onPress={hideDialog}
            />
            <DialogButton
              label="提交"
              mode="contained"
              loading={isSubmitting}
              disabled={isSubmitting || !relatedType || !relatedId}
              style={styles.submit}
              onPress={() => void submit()}
            />
          </>
        }
      >
        {relatedType !== ForumEntityType.WORK_COMMENT && (
          <Text style={styles.hint}>举报后该内容将同时被加入你的屏蔽列表。</Text>
        )}
        <Text style={styles.label}>举报原因</Text>
        {Object.values(ReportReason).map((value) => (
          <ReportReasonRow
            key={value}
            reason={value}
            isSelected={value === reason}
            onSelect={setReason}
          />
        ))}
        <Text style={styles.label}>补充说明（选填）</Text>
        <TextInputExt
          mode="outlined"
          multiline
          numberOfLines={4}
          scrollEnabled
          placeholder="请补充说明…"
          value={note}
          onChangeText={setNote}
          style={styles.note}
        />
      </FormDialogFrame>
    </TrackReport>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  dialog: { alignSelf: 'center', width: '88%', maxWidth: 500, marginHorizontal: 0 },
  title: { marginBottom: 12 },
  hint: { fontSize: 13, lineHeight: 18, color: colors.textSecondaryOnLight },
  label: { marginTop: 16, marginBottom: 4, fontSize: 15, color: colors.textPrimaryOnLight },
  note: { height: 108 }, // four lines
  submit: { marginRight: 8 }, // aligned with the end of the field above
});
