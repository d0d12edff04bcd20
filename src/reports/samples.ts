// What the pages with fixed figures have in common.

export const sampleProject = '示例项目'

export const disciplines: readonly string[] = ['基础', '主体', '装修', '外立面', '园建', '机电']
