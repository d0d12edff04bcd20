/// <reference types="vite/client" />

interface ImportMetaEnv {
  readonly VITE_SERVER_ENVIRONMENT: string
  readonly VITE_VERSION: string
  readonly VITE_BUILD_STAMP: string
  readonly VITE_TEST_BASE_URL: string
  readonly VITE_TEST_BASE_FILE_URL: string
  readonly VITE_TEST_BASE_AI_URL: string
  readonly VITE_TEST_ACTIVE_2018_URL: string
  readonly VITE_BASE_URL: string
  readonly VITE_BASE_FILE_URL: string
  readonly VITE_BASE_AI_URL: string
  readonly VITE_ACTIVE_2018_URL: string
  readonly VITE_ASSISTANT_NAME: string
  readonly VITE_SERVICE_NUMBER: string
  readonly VITE_SERVICE_EXTENSIONS: string
  readonly VITE_SERVICE_DIAL: string
  readonly VITE_UPDATE_URL: string
  readonly VITE_TEST_SERVER: string
  readonly VITE_UAT_SERVER: string
  readonly VITE_SAP_UAT_SERVER: string
  readonly VITE_OUTSIDE_HOSTS: string
  readonly VITE_MAP_TILES: string
  readonly VITE_PASSWORD_KEY: string
  readonly VITE_TEST_SIGNING_KEY: string
  readonly VITE_SIGNING_KEY: string
  readonly VITE_HONG_KONG_COMPANY: string
}
