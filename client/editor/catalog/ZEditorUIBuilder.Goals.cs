using Cinderhold;
using static Cinderhold.ZLvTarget;

namespace ZMatch3Editor;

// The goals that a level may have.
public static partial class ZEditorUIBuilder
{
    /// <summary>The value of a goal that is counted on the board.</summary>
    public const string AutoCount = "auto";

    /// <summary>Goals whose count the designer enters.</summary>
    public static GuiList<ZLvTarget> BuildNormalTarget() =>
    [
        new("蓝色", NORMAL_A, true, "100"), new("黄色", NORMAL_B, true, "10"), new("白色", NORMAL_C), new("绿色", NORMAL_D),
        new("红色", NORMAL_E), new("紫色", NORMAL_F), new("自爆炸弹", MATCH_BOMB), new("面包", BREAD), new("曲奇饼干", COOKIEJAR),
    ];

    /// <summary>Objects of the story that must be found, with an entered count.</summary>
    public static GuiList<ZLvTarget> BuildStoryTarget() =>
    [
        new("小刀", DIKUAI_XIAODAO), new("手雷", DIKUAI_SHOULEI), new("电锯", DIKUAI_DIANJU), new("路障", DIKUAI_LUZHANG),
        new("木板", DIKUAI_MUBAN), new("铁板", DIKUAI_TIEBAN), new("螺丝", DIKUAI_LUOSI), new("CPU", DIKUAI_CPU),
        new("电池", DIKUAI_DIANCHI), new("指示灯", DIKUAI_ZHISHIDENG), new("红色病毒", DIKUAI_HONGSEBINGDU),
        new("绿色病毒", DIKUAI_LVSEBINGDU), new("按钮——红", DIKUAI_ANNIUHONG), new("按钮——绿", DIKUAI_ANNIULV),
        new("按钮——蓝", DIKUAI_ANNIULAN), new("按钮——橙", DIKUAI_ANNIUCHENG), new("蜘蛛网", DIKUAI_ZHIZHUWANG),
        new("杂物箱", DIKUAI_ZAWUXIANG), new("书架", DIKUAI_SHUJIA), new("桌子", DIKUAI_ZHUOZI), new("垃圾袋", DIKUAI_LAJIDAI),
        new("子弹", DIKUAI_ZIDAN), new("胡萝卜", DIKUAI_HULUOBO), new("蝗虫", DIKUAI_HUANGCHONG), new("杂草", DIKUAI_ZACAO),
        new("木箱子", DIKUAI_MUXIANGZI), new("轮胎", DIKUAI_LUNTAI), new("雪糕筒", DIKUAI_XUEGAOTONG), new("油桶", DIKUAI_YOUTONG),
        new("铁丝网", DIKUAI_TEISIWANG), new("红线", DIKUAI_HONGXIAN), new("绿线", DIKUAI_LVXIAN), new("蓝线", DIKUAI_LANXIAN),
        new("黄线", DIKUAI_HUANGXIAN), new("罐头", DIKUAI_GUANTOU), new("绷带", DIKUAI_BENGDAI), new("弹夹", DIKUAI_DANJIA),
        new("瞄准镜", DIKUAI_MIAOZHUNJING), new("弩", DIKUAI_NU), new("瞄准架", DIKUAI_MIAOZHUNJIA), new("箭矢", DIKUAI_JIANSHI),
        new("车钥匙", DIKUAI_CHEYAOSHI), new("燃油", DIKUAI_RANYOU), new("地雷", DIKUAI_DILEI),
    ];

    /// <summary>Goals that are always counted on the board.</summary>
    public static GuiList<ZLvTarget> BuildSpecialTarget() =>
    [
        new("人质", HOSTCAGE), new("西红柿", TOMATO), new("电锯盒", CHAINSAWBOX), new("绷带僵尸", ZOMBIE),
        new("强化僵尸", ZOMBIESTRONG), new("罐子", JAR), new("金属管", METALTUBE), new("罐头", TIN), new("手雷箱", PUNKAH),
        new("气球", BALLOONBOX), new("泥土", Earth), new("钥匙架", KEYHOLDER), new("花盆", FLOWERPOT), new("炸药箱", PETARD),
        new("试验瓶", PLANT), new("花圃", GARDEN), new("沙地", SAND), new("急救箱", MEDICALKIT), new("扩散沙地", SPREAD_SAND),
        new("勺子", DIAMOND), new("地毯", JAM), new("水泥", BALLOON), new("金币", COIN), new("轮胎", TIRE), new("灯泡", BULBONCE),
        new("毛巾", TOWEL), new("钻石", STATUE), new("珠宝盒", JEWELRY_BOX), new("绳子头", ROPE_HEAD), new("藤蔓", CIRRUS),
        new("木板", WOOD), new("彩色木板", COLORWOOD), new("伐木机", LOGGERS),
    ];

    /// <summary>Goals that are counted on the board or entered.</summary>
    public static GuiList<ZLvTarget> BuildSpecificCountTarget() =>
    [
        new("泡泡", BUBBLE, value: AutoCount), new("汉诺", HANOI, value: AutoCount), new("冰块", JELLY, value: AutoCount),
        new("蜂蜜", ICE, value: AutoCount), new("石头", STONE, value: AutoCount), new("保险箱", SAFEBOX, value: AutoCount),
        new("气球", BALL, value: AutoCount), new("地鼠", MOUSE, value: "10"), new("鸟窝", BIRDSNEST, value: AutoCount),
    ];

    /// <summary>Elements that damage a boss.</summary>
    public static GuiList<ZLvTarget> BuildBossTarget() =>
    [
        new("电锯盒", CHAINSAWBOX), new("绷带僵尸", ZOMBIE), new("强化僵尸", ZOMBIESTRONG),
    ];
}
