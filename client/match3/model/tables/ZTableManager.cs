using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Loads the match-3 tables and finds their rows.</summary>
public sealed partial class ZTableManager
{
    private static ZTableManager? _instance;

    // The tables in loading order.
    private readonly List<(string Name, ZTableInterface Reader)> _tableDict;
    private readonly ZTableM3Element _tableM3Element = new();
    private readonly ZTableM3Swap _tableM3Swap = new();
    private readonly ZTableM3Msg _tableM3Msg = new();
    private readonly ZTableBooster _tableBooster = new();
    private readonly ZTableAudio _tableAudio = new();
    private readonly ZTableM3Goal _tableM3Goal = new();
    private readonly ZTableGameConfig _tableGameConfig = new();
    private readonly ZTableM3Praise _tableM3Praise = new();
    private readonly ZTable_WindAnim _tableM3WindAnim = new();

    private ZTableManager()
    {
        // The table of praise is missing from this list, because the game has no such table and shows no praise.
        _tableDict =
        [
            ("m3_element", _tableM3Element),
            ("m3_swap", _tableM3Swap),
            ("m3_msg", _tableM3Msg),
            ("booster", _tableBooster),
            ("audio", _tableAudio),
            ("m3_goal", _tableM3Goal),
            ("game_config", _tableGameConfig),
            ("m3_wind_anim", _tableM3WindAnim),
        ];
    }

    public static ZTableManager Instance => _instance ??= new ZTableManager();

    public ZTableM3Element GetM3Element => _tableM3Element;
    public ZTableM3Swap GetM3Swap => _tableM3Swap;
    public ZTableM3Msg GetM3Msg => _tableM3Msg;
    public ZTableBooster GetBooster => _tableBooster;
    public ZTableAudio GetAudio => _tableAudio;
    public ZTableM3Goal GetM3Goal => _tableM3Goal;
    public ZTableGameConfig GetGameConfig => _tableGameConfig;
    public ZTableM3Praise GetM3Praise => _tableM3Praise;
    public ZTable_WindAnim GetM3WindAnimConfig => _tableM3WindAnim;

    public ZTableM3Element.Entry? GetM3ElementByID(ZElementName id) => _tableM3Element.GetEntryByID(id);
    public ZTableM3Swap.Entry? GetM3SwapByID(string id) => _tableM3Swap.GetEntryByID(id);
    public ZTableM3Msg.Entry? GetM3MsgByID(string id) => _tableM3Msg.GetEntryByID(id);
    public ZTableBooster.Entry? GetBoosterByID(string id) => _tableBooster.GetEntryByID(id);
    public ZTableAudio.Entry? GetAudioByID(int id) => _tableAudio.GetEntryByID(id);
    public ZTableM3Goal.Entry? GetM3GoalByID(ZLvTarget id) => _tableM3Goal.GetEntryByID(id);
    public ZTableGameConfig.Entry? GetGameConfigByID(int id) => _tableGameConfig.GetEntryByID(id);
    public ZTableM3Praise.Entry? GetM3PraiseByID(int id) => _tableM3Praise.GetEntryByID(id);
    public ZTable_WindAnim.Entry? GetM3WindAnimByID(string id) => _tableM3WindAnim.GetEntryByID(id);

    public void LoadOneTable(string name, string content) => FindReader(name)?.LoadTable(content);

    /// <summary>Returns the booster of a city item, or an empty text when the item is not a booster.</summary>
    public string GetBoosterIdByMetaID(string? id) => id switch
    {
        "4" => ZEraseDefine.BOOSTER_IN_ONE_ERASE,
        "5" => ZEraseDefine.BOOSTER_IN_LINE_ERASE_H,
        "6" => ZEraseDefine.BOOSTER_IN_LINE_ERASE_V,
        "7" => ZEraseDefine.BOOSTER_IN_SHUFFLE,
        _ => "",
    };

    private ZTableInterface? FindReader(string name) => _tableDict.Find(table => table.Name == name).Reader;
}
