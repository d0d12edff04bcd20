// The tables of the local database that hold reference data, the older queue of problems and the outbox. All columns
// hold text. A writer creates its table before the first row: `win.SQLite_exeSql(createTable('roomInfo'))`.

interface Table {
  columns: readonly string[]
  /** The column that tells rows apart, or several together; two tables have none. */
  key?: string | readonly string[]
}

export const tables = {
  /** Zoned unit-type drawings of a project stage. */
  apartmentRenderInfo: {
    key: 'md5Str',
    columns: ['md5Str', 'picUrl', 'name', 'picId', 'proId', 'projectItemId', 'coveredArea', 'innerArea', 'param'],
  },
  /** The default rectifier of a building and third-level problem category. */
  correctiveUser: { key: 'id', columns: ['id', 'floorId', 'threeTypeId', 'userCode', 'proId'] },
  /** Facades of buildings. */
  externalWallsData: { key: 'wallId', columns: ['wallId', 'projectitemId', 'buildId', 'name', 'sort', 'proId'] },
  /** Who handles the problems of a building. */
  floorManager: { key: 'id', columns: ['id', 'account', 'floorId', 'proId'] },
  /** Hot spots inside the zones of a zoned drawing; `type` 1 wall, 2 ceiling, 3 floor slab. */
  hotSpotsInfo: {
    key: 'id',
    columns: ['id', 'name', 'precinctsId', 'precinctsName', 'type', 'coordinates', 'proId', 'projectItemId', 'param'],
  },
  /** Plain floor-plan drawings. Projects may share one, and each keeps its own row. */
  houseTypeInfo: { key: ['md5Str', 'proId'], columns: ['md5Str', 'picUrl', 'proId'] },
  /** The tasks of process nodes at their positions, as last seen. */
  new_plan_task_find: {
    key: ['subjectId', 'relPlanNodeId'],
    columns: [
      'subjectId',
      'name',
      'state',
      'subjectType',
      'rate',
      'taskId',
      'projectId',
      'projectItemId',
      'subjectCode',
      'parentSubjectId',
      'extendStr',
      'relPlanNodeId',
    ],
  },
  /** Acceptance items of a process node. */
  new_relnodeitem_list: {
    key: 'id',
    columns: [
      'id',
      'projectId',
      'relNodeTypeId',
      'unitType',
      'isMainControl',
      'itemName',
      'high',
      'low',
      'nodeItemId',
      'nodeTypeId',
      'isHidden',
    ],
  },
  /** The tree of process nodes of one stage, as JSON. */
  new_relplan_nodetype_list: {
    key: 'projectItemId',
    columns: ['projectItemId', 'projectId', 'nodeTypeData', 'extendStr'],
  },
  /** Problems of the older road that are being recorded or wait to be sent; see `queues.ts`. */
  pointQuestionInfo: {
    key: 'id',
    columns: [
      'id',
      'sortNum',
      'point_x',
      'point_y',
      'page_w',
      'page_h',
      'bugtypeid',
      'ifhurry',
      'askdate',
      'bugdesc',
      'fixpersonid',
      'checkpersonid',
      'ccpersonid',
      'fixpersonName',
      'checkpersonName',
      'ccpersonName',
      'locationpoint',
      'roomdesc',
      'bugtypedesc',
      'question_img',
      'form_flag',
      'roomId',
      'tableflag',
      'filegourpid',
      'isClimate',
      'parma',
    ],
  },
  /** Landscape areas. */
  projectAreaData: {
    key: 'areaId',
    columns: ['areaId', 'projectitemId', 'name', 'sort', 'proId', 'attrfileaddress', 'md5', 'type'],
  },
  projectBasementData: {
    key: 'basementId',
    columns: ['basementId', 'projectitemId', 'floorName', 'name', 'sort', 'proId', 'attrfileaddress', 'md5'],
  },
  /** Storeys of buildings. */
  projectFloorData: {
    key: 'floorId',
    columns: ['floorId', 'projectitemId', 'projecBuildid', 'layername', 'sort', 'proId'],
  },
  /** Large site machinery of a stage. */
  projectFloorDXJX: { key: 'floorId', columns: ['floorId', 'floorName', 'floorType', 'floorSort', 'itemId', 'proId'] },
  /** People of a project. */
  projectPersonData: {
    columns: ['account', 'companyId', 'companyName', 'isKeldo', 'mobile', 'roleCode', 'roleName', 'userName', 'proId'],
  },
  /** Contacts of a project, with initials for sorting and search. */
  projectPersonDataNew: {
    columns: [
      'account',
      'companyId',
      'companyName',
      'flag',
      'mobile',
      'roleCode',
      'roleName',
      'userName',
      'proId',
      'companyInitial',
      'userInitial',
      'userInitialAll',
      'companyInitialAll',
      'photo',
    ],
  },
  projectPileData: {
    key: 'pileId',
    columns: ['pileId', 'projectitemId', 'name', 'sort', 'proId', 'attrfileaddress', 'md5'],
  },
  /** The tree of problem categories of a category template. */
  questionKindFromInfo: {
    key: 'id',
    columns: [
      'id',
      'level',
      'name',
      'parentid',
      'state',
      'typeorder',
      'allName',
      'companyCode',
      'lineCompanyId',
      'companyName',
      'templetId',
      'templetName',
      'templetType',
      'bugTypes',
      'severityLevel',
    ],
  },
  /** Rooms of units. */
  roomInfo: { key: 'roomId', columns: ['roomId', 'roomName', 'md5', 'unitId', 'flag', 'apartmentId', 'proId'] },
  sitePlanData: {
    key: 'id',
    columns: [
      'id',
      'attrFileAddress',
      'deleteFlag',
      'imgName',
      'md5',
      'photoName',
      'proId',
      'projectitemId',
      'sort',
      'updateTime',
    ],
  },
  /** Zones of zoned drawings. */
  zoneRenderInfo: {
    key: 'id',
    columns: ['id', 'name', 'apartmentId', 'coordinates', 'proId', 'projectItemId', 'param'],
  },
  /** The team groups that somebody belongs to, by the account that asked. */
  listTeamGroups: {
    key: 'id',
    columns: [
      'id',
      'account',
      'groupName',
      'groupInitial',
      'groupInitialAll',
      'projectId',
      'projectName',
      'extendText',
    ],
  },
  /** Their members, as far as somebody has looked at them. */
  listTeamGroupUserInfos: {
    key: 'loginName',
    columns: [
      'loginName',
      'account',
      'teamGroupId',
      'name',
      'leaderFlag',
      'userId',
      'mobile',
      'photo',
      'companyName',
      'userInitial',
      'userInitialAll',
      'flag',
      'projectId',
      'projectName',
      'extendText',
    ],
  },
  /** Submissions of the newer problem module that the server has not received yet; see `queues.ts`. */
  outbox: {
    key: 'id',
    columns: [
      'id',
      'url',
      'params',
      'account',
      'viewName',
      'viewData',
      'fileList',
      'creatTime',
      'response',
      'extendData',
    ],
  },
} as const satisfies Record<string, Table>

export type TableName = keyof typeof tables

/** The statement that creates a table of the list where it doesn't exist yet. */
export function createTable(name: TableName): string {
  return createStatement(name, tables[name])
}

/** The same for a table that an area keeps for itself. */
export function createStatement(name: string, { columns, key }: Table): string {
  const primaryKey = key ? [`PRIMARY KEY (${[key].flat().join(', ')})`] : []
  return `CREATE TABLE IF NOT EXISTS ${name} (${[...columns.map(column => `${column} text`), ...primaryKey].join(', ')})`
}

/**
 * What has changed about tables that phones may hold already, oldest first; a change is never edited or taken out. Each
 * phone runs each once:
 *
 *   { table: 'roomInfo', sql: 'ALTER TABLE roomInfo ADD COLUMN layer text' },
 */
export const tableChanges: TableChange[] = [
  // A position has a task for each node.
  { table: 'new_plan_task_find', sql: 'DROP TABLE new_plan_task_find' },
]

export interface TableChange {
  /** Where it doesn't exist yet, it will be created in its newest shape. */
  table: string
  sql: string
}
