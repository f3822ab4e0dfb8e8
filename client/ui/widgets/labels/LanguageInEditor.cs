namespace Cinderhold;

/// <summary>The languages that a template can name for a <see cref="SelectLanguageComponent"/>.</summary>
public enum LanguageInEditor
{
    全部语言, 中文, 英语, 德语, 西班牙语, 法语, 日语, 荷兰语,
    意大利语, 韩语, 葡萄牙语, 丹麦语, 芬兰语, 挪威语, 瑞典语, 俄语,
    波兰语, 土耳其语, 乌克兰语, 克罗地亚语, 捷克语, 希腊语, 希伯来语, 罗马尼亚语,
    斯洛伐克语, 泰语, 印度尼西亚, 马来语, 加泰罗尼亚语, 匈牙利语, 越南语, 阿拉伯语,
}
