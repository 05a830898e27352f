import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';

/** The dimensions and metrics of the console's analytics. */
export const AnalyticsField = {
  Date: 'date',
  App: 'app',
  ClientPlatform: 'client_platform',
  AppVersion: 'appVersion',
  OsVersion: 'osVersion',
  Gender: 'gender',
  Province: 'province',
  City: 'city',
  CohortDate: 'cohortDate',
  FunnelStep: 'funnelStep',
  EventName: 'eventName',
  Stage: 'stage',
  StageKey: 'stageKey',
  DistributionValue: 'distributionValue',
  FeatureDomain: 'featureDomain',
  PointName: 'pointName',
  PathId: 'pathId',
  TotalUsers: 'totalUsers',
  FirstOpenUsers: 'firstOpenUsers',
  RegisterUsers: 'registerUsers',
  RegisterConversionRate: 'registerConversionRate',
  Dau: 'dau',
  EngagedUsers: 'engagedUsers',
  Pv: 'pv',
  ChainRatio: 'chainRatio',
  FunnelUsers: 'funnelUsers',
  FunnelConversionFromStart: 'funnelConversionFromStart',
  FunnelConversionFromPrevious: 'funnelConversionFromPrevious',
  CohortSize: 'cohortSize',
  RetentionRate: 'retentionRate',
  StageUsers: 'stageUsers',
  AcquisitionConversionRate: 'acquisitionConversionRate',
  AwarenessRatio: 'awarenessRatio',
  DistributionUsers: 'distributionUsers',
  DistributionRatio: 'distributionRatio',
  FeatureUsers: 'featureUsers',
  EventCount: 'eventCount',
  PenetrationRate: 'penetrationRate',
  ExposureUsers: 'exposureUsers',
  ExposurePv: 'exposurePv',
  ClickUsers: 'clickUsers',
  ClickPv: 'clickPv',
  ClickThroughRate: 'clickThroughRate',
} as const;
export type AnalyticsField = ValueOf<typeof AnalyticsField>;

export const AdminAnalyticsDetailSource = {
  Overview: 'overview',
  Funnel: 'funnel',
  Retention: 'retention',
  Aarrr: 'aarrr',
  Distribution: 'distribution',
  Preferences: 'preferences',
  Aipl: 'aipl',
  Path: 'path',
} as const;
export type AdminAnalyticsDetailSource = ValueOf<typeof AdminAnalyticsDetailSource>;

/** The explanation of a field for users of the admin console. */
export type AnalyticsFieldMeta = {
  id: AnalyticsField;
  kind: 'dimension' | 'metric';
  label: string;
  definition: string;
  /** How the server calculates the field. May name tables and columns. */
  calculation: string;
  unit: 'date' | 'text' | 'users' | 'percent' | 'count';
  /** How the value for a date range is determined, for example as the sum of its days. */
  aggregation?: string;
  caveat?: string;
};

type FieldTable<Field extends AnalyticsField> = Readonly<Record<Field, AnalyticsFieldMeta>>;

function describeFields<Field extends AnalyticsField>(
  kind: AnalyticsFieldMeta['kind'],
  texts: Record<Field, Omit<AnalyticsFieldMeta, 'id' | 'kind'>>,
): FieldTable<Field> {
  const ids = Object.keys(texts) as Field[];
  return Object.fromEntries<AnalyticsFieldMeta>(
    ids.map((id) => [id, { id, kind, ...texts[id] }]),
  ) as FieldTable<Field>;
}

export const ANALYTICS_DIMENSION_FIELD_META = describeFields('dimension', {
  date: {
    label: '日期',
    definition: '事件发生的业务日。',
    calculation: '按 Asia/Shanghai 自然日切分。',
    unit: 'date',
  },
  app: {
    label: 'App',
    definition: '产生数据的 App。',
    calculation: '按 app_id 隔离统计。',
    unit: 'text',
  },
  client_platform: {
    label: '客户端平台',
    definition: '事件发生时所在的客户端平台。',
    calculation: '取 analytics_events.client_platform；缺失时归为未知。',
    unit: 'text',
  },
  appVersion: {
    label: 'App 版本',
    definition: '事件发生时的 App 版本。',
    calculation: '取 analytics_events.app_version；缺失时归为未知。',
    unit: 'text',
  },
  osVersion: {
    label: '系统版本',
    definition: '事件发生时的操作系统版本。',
    calculation: '取 analytics_events.os_version；缺失时归为未知。',
    unit: 'text',
  },
  gender: {
    label: '性别',
    definition: '活跃登录用户资料中的性别。',
    calculation: '按 users.gender 分组；缺失时归为未知。',
    unit: 'text',
  },
  province: {
    label: '省份',
    definition: '活跃登录用户资料中的省份。',
    calculation: '按 users.province 分组；缺失时归为未知。',
    unit: 'text',
  },
  city: {
    label: '城市',
    definition: '活跃登录用户资料中的城市。',
    calculation: '按 users.city 分组；缺失时归为未知。',
    unit: 'text',
  },
  cohortDate: {
    label: '首访日',
    definition: '用户首次进入当前 App 埋点体系的业务日。',
    calculation: '取 analytics_user_profile.first_seen_at 所在自然日。',
    unit: 'date',
    caveat: '不是账号注册日；存量数据未回填时会偏晚。',
  },
  funnelStep: {
    label: '步骤',
    definition: '漏斗中按业务顺序定义的阶段。',
    calculation: '用户必须按时间顺序完成前序事件后才进入后续步骤。',
    unit: 'text',
  },
  eventName: {
    label: '事件',
    definition: '埋点事件的标识。',
    calculation: '取 analytics_events.event。',
    unit: 'text',
  },
  stage: {
    label: '阶段',
    definition: '所选分析模型（AARRR 或 AIPL）中的阶段。',
    calculation: '取服务端阶段定义中的阶段。',
    unit: 'text',
  },
  stageKey: {
    label: '标识',
    definition: '阶段的稳定标识。',
    calculation: '由服务端阶段定义生成。',
    unit: 'text',
  },
  distributionValue: {
    label: '维度值',
    definition: '所选分布维度的一个取值。',
    calculation: '取事件的平台、版本或用户资料中的对应字段；缺失时归为未知。',
    unit: 'text',
  },
  featureDomain: {
    label: '功能域',
    definition: '事件所属的产品功能域。',
    calculation: '由 ANALYTICS_PREFERENCE_DOMAINS 统一映射。',
    unit: 'text',
  },
  pointName: {
    label: '点位名称',
    definition: 'TrackReport 点位的模块叶子名称。',
    calculation: '同一 pathId 取事件 name。',
    unit: 'text',
  },
  pathId: {
    label: 'pathId',
    definition: 'TrackReport 从页面到点位的树形模块路径。',
    calculation: '取 analytics_events.path_id。',
    unit: 'text',
  },
});

export const ANALYTICS_OVERVIEW_FIELD_META = describeFields('metric', {
  totalUsers: {
    label: '累计用户',
    definition: '进入过当前 App 埋点体系的登录用户总数。',
    calculation: '按 app_id 统计 analytics_user_profile 的行数。',
    unit: 'users',
    aggregation: '当前快照',
    caveat: '不是全站注册账户数；存量未回填时会偏少。',
  },
  firstOpenUsers: {
    label: '首次进入',
    definition: '当日首次打开 App 的去重安装数。',
    calculation: 'app_first_open 事件 COUNT(DISTINCT anonymous_id)。',
    unit: 'users',
    aggregation: '区间内按日求和',
    caveat: '按安装匿名 ID 去重；重装会再计一次。平台取事件上的 client_platform。',
  },
  registerUsers: {
    label: '新注册',
    definition: '当日注册成功的去重用户。',
    calculation: 'register_success 事件 COUNT(DISTINCT user_id)。',
    unit: 'users',
    aggregation: '区间内按日求和',
    caveat: '服务端可信事件；未带平台的注册会计入 unknown / all。',
  },
  registerConversionRate: {
    label: '注册转化',
    definition: '新注册用户数相对首次进入数的比率。',
    calculation: '新注册 / 首次进入；区间用合计比值，非日均。',
    unit: 'percent',
    aggregation: '区间合计派生',
    caveat: '首次进入为 0 时不计算。非同设备严格 cohort，仅为日计数比率。',
  },
  dau: {
    label: 'DAU',
    definition: '当日至少发生一次访问或有效业务使用的去重登录用户。',
    calculation: '访问与有效互动事件集合内 COUNT(DISTINCT user_id)。',
    unit: 'users',
    aggregation: '指标卡取区间末日；趋势按日展示',
    caveat: '当前不包含匿名访客；聊天打开、发送消息和 Agent 回复等有效使用会计入。',
  },
  engagedUsers: {
    label: '深度活跃用户',
    definition: '当日至少发生一次核心互动的去重登录用户。',
    calculation: '核心互动事件集合内 COUNT(DISTINCT user_id)。',
    unit: 'users',
    aggregation: '指标卡取区间末日；趋势按日展示',
    caveat: '是 DAU 的核心互动子集；服务端价值事件也可计入。',
  },
  pv: {
    label: 'PV',
    definition: '页面被访问的次数。',
    calculation: 'route_view 事件的条数。',
    unit: 'count',
    aggregation: '区间内按日求和',
  },
  chainRatio: {
    label: '环比',
    definition: '当前值相对紧邻的上一个等长区间的变化幅度。',
    calculation: '(当前值 - 上期值) / 上期值。',
    unit: 'percent',
    caveat: '上期值为 0 时不计算。',
  },
});

export const ANALYTICS_FUNNEL_RETENTION_FIELD_META = describeFields('metric', {
  funnelUsers: {
    label: '用户数',
    definition: '区间内进入当前步骤的去重登录用户。',
    calculation: '按漏斗顺序进入当前步骤的 COUNT(DISTINCT user_id)。',
    unit: 'users',
    aggregation: '区间去重',
  },
  funnelConversionFromStart: {
    label: '相对首步',
    definition: '当前步骤用户相对首个步骤用户的比例。',
    calculation: '当前步骤用户数 / 首个步骤用户数。',
    unit: 'percent',
  },
  funnelConversionFromPrevious: {
    label: '相对上一步',
    definition: '当前步骤用户相对上一步骤用户的比例。',
    calculation: '当前步骤用户数 / 上一步骤用户数。',
    unit: 'percent',
  },
  cohortSize: {
    label: 'Cohort 规模',
    definition: '首访日为当日的登录用户数。',
    calculation: '按首访日统计 analytics_user_profile 的行数。',
    unit: 'users',
  },
  retentionRate: {
    label: '留存率',
    definition: '首访用户在第 N 个自然日再次成为 DAU 的比例。',
    calculation: '第 N 日 DAU cohort 用户数 / Cohort 规模。',
    unit: 'percent',
  },
});

export const ANALYTICS_SEGMENTATION_FIELD_META = describeFields('metric', {
  stageUsers: {
    label: '用户数',
    definition: '区间内符合当前阶段规则的去重用户。',
    calculation: '按 AARRR 或 AIPL 当前阶段的规则对用户去重计数。',
    unit: 'users',
    aggregation: '区间去重',
  },
  acquisitionConversionRate: {
    label: '相对获客',
    definition: 'AARRR 当前阶段用户相对获客阶段用户的比例。',
    calculation: '当前阶段用户数 / 获客阶段用户数。',
    unit: 'percent',
  },
  awarenessRatio: {
    label: '相对认知',
    definition: 'AIPL 当前阶段用户相对认知阶段用户的比例。',
    calculation: '当前阶段用户数 / 认知阶段用户数。',
    unit: 'percent',
  },
  distributionUsers: {
    label: '用户数',
    definition: '区间内活跃且属于当前维度值的去重登录用户。',
    calculation: '按维度值分组 COUNT(DISTINCT user_id)。',
    unit: 'users',
    aggregation: '区间去重',
  },
  distributionRatio: {
    label: '占比',
    definition: '当前维度值用户在全部返回维度值中的比例。',
    calculation: '当前维度值用户数 / 全部返回维度值用户数之和。',
    unit: 'percent',
  },
});

export const ANALYTICS_PRODUCT_FIELD_META = describeFields('metric', {
  featureUsers: {
    label: '使用用户',
    definition: '区间内使用过当前功能域的去重登录用户。',
    calculation: '功能域事件集合内 COUNT(DISTINCT user_id)。',
    unit: 'users',
    aggregation: '区间去重',
  },
  eventCount: {
    label: '事件次数',
    definition: '区间内当前功能域的事件总数。',
    calculation: '功能域事件集合内的事件条数。',
    unit: 'count',
    aggregation: '区间求和',
  },
  penetrationRate: {
    label: '渗透率',
    definition: '功能域使用用户占区间活跃用户的比例。',
    calculation: '使用用户 / 区间去重 DAU 用户数。',
    unit: 'percent',
  },
  exposureUsers: {
    label: '访问/曝光用户',
    definition: '访问过当前页面或看到过当前点位的去重访客。',
    calculation: 'event IN (route_view, expose) 时按 user_id 优先、anonymous_id 兜底去重。',
    unit: 'users',
    aggregation: '区间去重',
  },
  exposurePv: {
    label: '曝光 PV',
    definition: '当前页面被访问或点位被曝光的次数。',
    calculation: 'event IN (route_view, expose) 的事件条数。',
    unit: 'count',
    aggregation: '区间求和',
  },
  clickUsers: {
    label: '点击用户',
    definition: '点击过当前点位的去重访客。',
    calculation: 'event = click 时按 user_id 优先、anonymous_id 兜底去重。',
    unit: 'users',
    aggregation: '区间去重',
  },
  clickPv: {
    label: '点击 PV',
    definition: '当前点位被点击的次数。',
    calculation: 'event = click 的事件条数。',
    unit: 'count',
    aggregation: '区间求和',
  },
  clickThroughRate: {
    label: '点击率',
    definition: '同一 pathId 的点击用户相对访问/曝光用户的比例。',
    calculation: '点击用户 / 访问/曝光用户。',
    unit: 'percent',
  },
});

export const ANALYTICS_FIELD_META: FieldTable<AnalyticsField> = {
  ...ANALYTICS_DIMENSION_FIELD_META,
  ...ANALYTICS_OVERVIEW_FIELD_META,
  ...ANALYTICS_FUNNEL_RETENTION_FIELD_META,
  ...ANALYTICS_SEGMENTATION_FIELD_META,
  ...ANALYTICS_PRODUCT_FIELD_META,
};

export function getAnalyticsFieldMeta(field: string): AnalyticsFieldMeta | undefined {
  return ownValue(ANALYTICS_FIELD_META, field);
}
