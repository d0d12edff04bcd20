import type { DownloadState } from '../ProjectDownloads.vue'

/** What the button of a download says in the older lists. */
export function downloadText({ state, percent, isUpdate }: DownloadState): string {
  if (percent !== undefined && state === 'loading') return `${percent}%`
  return { absent: '下载', present: '更新', loading: isUpdate ? '更新中' : '下载中', done: '已更新', failed: '失败' }[
    state
  ]
}
