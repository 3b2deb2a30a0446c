/** On the way of a machine into the Paipai shop. */
export const wizardSteps = ['01 机器信息', '02 质检报告', '03 商品定价']
