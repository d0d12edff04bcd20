// The settings of this build, from `.env` and its like.

const settings = import.meta.env

/** 1 test environment, 2 production. */
export const SERVER_Environment_FLAG: number = Number(settings.VITE_SERVER_ENVIRONMENT)
const production = SERVER_Environment_FLAG === 2

export const isTestEnvironment = SERVER_Environment_FLAG === 1

/** "version:", the release number that the update service knows, and the release date. */
export const version: string = settings.VITE_VERSION
/** The release number alone. */
export const appVersion = version.replace(/^version:|,.*$/g, '')
export const buildStamp: string = settings.VITE_BUILD_STAMP

/** Full address: rows that wait for sending keep it, and are only sent to the server that they were meant for. */
export const BASE_URL = full(production ? settings.VITE_BASE_URL : settings.VITE_TEST_BASE_URL)
export const BASE_FILE_URL = full(production ? settings.VITE_BASE_FILE_URL : settings.VITE_TEST_BASE_FILE_URL)
export const SERVER_BASE_URL = `${BASE_URL}/keldoInterface`

/** The help-desk assistant; its address already holds a query. */
export const BASE_AI_URL = full(production ? settings.VITE_BASE_AI_URL : settings.VITE_TEST_BASE_AI_URL)
/** The activity page; its address ends where the login token belongs. */
export const ACTIVE_2018_URL = full(production ? settings.VITE_ACTIVE_2018_URL : settings.VITE_TEST_ACTIVE_2018_URL)

export const assistantName: string = settings.VITE_ASSISTANT_NAME

/** Customer service is told by one number, and dialled by another. */
export const serviceNumber: string = settings.VITE_SERVICE_NUMBER
export const serviceExtensions: string[] = settings.VITE_SERVICE_EXTENSIONS.split(',')
export const serviceDialNumber: string = settings.VITE_SERVICE_DIAL

/** Empty where no update service is there. */
export const updateUrl: string = settings.VITE_UPDATE_URL

/** Servers that a test build may talk to. */
export const knownServers = {
  测试: full(settings.VITE_TEST_SERVER),
  UAT: full(settings.VITE_UAT_SERVER),
  SAP的UAT: full(settings.VITE_SAP_UAT_SERVER),
}

export const outsideHosts: string[] = settings.VITE_OUTSIDE_HOSTS.split(/[\s,]+/).filter(Boolean)

/** Address of the map's pictures, with {z}, {x} and {y} for which one; empty where there are none. */
export const mapTiles: string = settings.VITE_MAP_TILES

/** 32 bytes, shared with the server that checks the login. */
export const aes256_key: string = settings.VITE_PASSWORD_KEY
/** Shared with the file server. */
export const signingKey: string = production ? settings.VITE_SIGNING_KEY : settings.VITE_TEST_SIGNING_KEY

export const hongKongCompany: string = settings.VITE_HONG_KONG_COMPANY

function full(address: string): string {
  return /^https?:/.test(address) ? address.replace(/\/$/, '') : location.origin + address
}
