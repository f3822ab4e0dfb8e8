using System.Collections.Generic;
using static Cinderhold.ZElementName;

namespace ZMatch3Editor;

// The elements that spawners can create, in the order of their rows.
public static partial class ZEditorUIBuilder
{
    /// <summary>The rows of a default spawner.</summary>
    public static List<DropCfgItem> BuildDropCfg() =>
    [
        new("蓝色", NORMAL_A, "1"), new("黄色", NORMAL_B, "1"), new("白色", NORMAL_C), new("绿色", NORMAL_D, "1"),
        new("红色", NORMAL_E, "1"), new("紫色", NORMAL_F), new("自爆炸弹", MATCH_BOMB), new("蓝炸弹", ENERGYBOMB_A),
        new("黄炸弹", ENERGYBOMB_B), new("白炸弹", ENERGYBOMB_C), new("绿炸弹", ENERGYBOMB_D), new("红炸弹", ENERGYBOMB_E),
        new("紫炸弹", ENERGYBOMB_F), new("横消", LINE_H), new("竖消", LINE_V), new("炸弹", BOMB), new("同色消", COLOR_ERASE),
        new("田字消", SQUARE_ERASE), new("金币", COIN), new("石雕像1", STONE_L1), new("石雕像2", STONE_L2), new("石雕像3", STONE_L3),
        new("保险箱1", SAFEBOX_0), new("保险箱2", SAFEBOX_1), new("保险箱3", SAFEBOX_2), new("保险箱4", SAFEBOX_3),
        new("保险箱5", SAFEBOX_4), new("灯泡(亮)", BULBONCE), new("风扇", PUNKAH), new("鸟", COLLECTION1), new("罐头", TIN),
    ];

    /// <summary>The rows of a special spawner.</summary>
    public static List<DropCfgItem> BuildSpecialDropCfg() =>
    [
        new("蓝色", NORMAL_A, "1"), new("黄色", NORMAL_B, "1"), new("白色", NORMAL_C, "1"), new("绿色", NORMAL_D),
        new("红色", NORMAL_E), new("紫色", NORMAL_F), new("自爆炸弹", MATCH_BOMB), new("蓝炸弹", ENERGYBOMB_A),
        new("黄炸弹", ENERGYBOMB_B), new("白炸弹", ENERGYBOMB_C), new("绿炸弹", ENERGYBOMB_D), new("红炸弹", ENERGYBOMB_E),
        new("紫炸弹", ENERGYBOMB_F), new("横消", LINE_H), new("竖消", LINE_V), new("炸弹", BOMB), new("同色消", COLOR_ERASE),
        new("田字消", SQUARE_ERASE), new("金币", COIN), new("冰块", ICE_1), new("石头1", STONE_L1), new("石头2", STONE_L2),
        new("石头3", STONE_L3), new("保险箱1", SAFEBOX_0), new("保险箱2", SAFEBOX_1), new("保险箱3", SAFEBOX_2),
        new("保险箱4", SAFEBOX_3), new("保险箱5", SAFEBOX_4), new("汉诺塔1", HANOI_L1), new("汉诺塔2", HANOI_L2),
        new("汉诺塔3", HANOI_L3), new("冰块1(概率)", JELLY_L1), new("冰块2(概率)", JELLY_L2), new("冰块3(概率)", JELLY_L3),
        new("地毯包1", JAM_BAG1), new("地毯包2", JAM_BAG2), new("地毯包3", JAM_BAG3), new("气球", BALL),
        new("蜘蛛网", DIKUAI_ZHIZHUWANG), new("杂物箱", DIKUAI_ZAWUXIANG), new("书架", DIKUAI_SHUJIA), new("垃圾袋", DIKUAI_LAJIDAI),
    ];

    /// <summary>The elements that a gift box can contain.</summary>
    public static List<DropCfgItem> BuildMagicBoxDropCfg() =>
    [
        new("横消", LINE_H, "10"), new("竖消", LINE_V, "10"), new("炸弹", BOMB, "10"), new("田字消", SQUARE_ERASE, "10"),
        new("同色消", COLOR_ERASE), new("蓝炸弹", ENERGYBOMB_A), new("黄炸弹", ENERGYBOMB_B), new("白炸弹", ENERGYBOMB_C),
        new("绿炸弹", ENERGYBOMB_D), new("红炸弹", ENERGYBOMB_E), new("紫炸弹", ENERGYBOMB_F), new("蜂蜜1", ICE_1),
        new("木板1", WOOD_1), new("木板2", WOOD_2), new("木板3", WOOD_3), new("石头1", STONE_L1), new("石头2", STONE_L2),
        new("石头3", STONE_L3), new("保险箱1", SAFEBOX_0), new("保险箱2", SAFEBOX_1), new("保险箱3", SAFEBOX_2),
        new("保险箱4", SAFEBOX_3), new("保险箱5", SAFEBOX_4), new("汉诺塔1", HANOI_L1), new("汉诺塔2", HANOI_L2),
        new("汉诺塔3", HANOI_L3),
    ];
}
