// The update check, which the version pages ask for.

import { application } from '@/core/window/application'
import { t } from '@/core/texts/language'
import { ownText } from '@/core/texts/ownTexts'
import { appVersion, updateUrl } from '@/core/server/settings'
import { isDefine } from '@/core/values/values'
import { postJson } from '@/platform/http'

export async function checkEmmUpdate(): Promise<void> {
  application.publish('checkEmmUpdateComplete', '校验中...')
  const newAppUrl = await askUpdateService()
  application.publish('checkEmmUpdateComplete', newAppUrl === '' ? '' : 'clo')
  if (newAppUrl && /^https?:/.test(newAppUrl)) await offer(newAppUrl)
}

/** Where a newer version is; empty when this one is the newest, nothing when the service doesn't say. */
async function askUpdateService(): Promise<string | undefined> {
  if (!updateUrl) return undefined
  const answer = await postJson(updateUrl, { headers: {}, body: { tenantAccount: 'keldo', version: appVersion } })
  const result = 'data' in answer ? (answer.data as { newAppUrl?: string | null } | null) : undefined
  if (!result) return undefined
  return isDefine(result.newAppUrl) ? result.newAppUrl : ''
}

async function offer(newAppUrl: string): Promise<void> {
  const answer = await application.alert({
    title: t('ID_TIPS_TITLE'),
    text: ownText('newerVersion'),
    buttons: [t('ID_CANCEL'), t('ID_UPDATED')],
  })
  if (answer === 1) open(newAppUrl, '_blank', 'noopener,noreferrer')
}
