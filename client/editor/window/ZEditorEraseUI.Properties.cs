/*
 * Draws the panel of seed, author and boosters (GameItemUse) and the panel of the level's kind,
 * backdrops and rules (GameLevel). Each control is given the current value of a field and its
 * result is assigned back, so the fields are the only state and a control that is not drawn leaves
 * its value alone. Radios turns a list of captions and numbers into one choice, and
 * HiddenPropsPanel keeps hidePropItems in step with the boosters in propTarget.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using static Cinderhold.ZEraseMapData.LevelProperty;

namespace ZMatch3Editor;

// The panels of the trial's seed and boosters, and of the level's kind, backdrops and rules.
public sealed partial class ZEditorEraseUI
{
    private enum WeightLayer { Booster, Cell, Collection, GiftBox, Intro }

    private static readonly (string Caption, ZMapLevelType Type)[] _levelTypes =
    [
        ("普通", ZMapLevelType.NORMAL), ("国王", ZMapLevelType.KING), ("剧情", ZMapLevelType.STORY),
        ("地块", ZMapLevelType.Massif), ("Boss", ZMapLevelType.Boss), ("丧尸", ZMapLevelType.Zombie),
    ];

    /// <summary>
    /// The number beside the caption is what _dropDirection holds, not the position in this list:
    /// the first row stands for 3, and the initial 4 selects the second. Rows can be reordered
    /// without changing what a stored number means.
    /// </summary>
    private static readonly (string Caption, int Value)[] _dropDirections = [("上", 3), ("下", 4), ("左", 1), ("右", 2), ("不掉落", 0)];

    private readonly GuiList<string> _authorMenu = ZEditorUIBuilder.AuthorMenu();
    private readonly List<EditPropItemData> _prewarPropsMenu = ZEditorUIBuilder.BuildPrewarPropsMenu();
    private readonly List<EditPropItemData> _winningPropsMenu = ZEditorUIBuilder.BuildWinningPropsMenu();
    /// <summary>
    /// _boardBgType holds a position in this list, and _levelBgType one in the next. A name
    /// inserted in the middle shifts the meaning of the later numbers: 2 is the third name here,
    /// and would become the fourth's neighbour before it.
    /// </summary>
    private readonly List<levelBgItem> _boardBgItem = Backdrops("爬塔", "Loading", "修城门", "电脑屏幕", "清理教室", "电锯", "CPU", "开大门", "地块解锁");
    private readonly List<levelBgItem> _levelBgItem = Backdrops("默认", "地块关", "丧尸关", "boss关", "夸克斯坦", "收集物质", "营救妹妹", "丧尸关新图");
    private bool _isEditorSeed, _needDynamicDifficulty, _propTargetGroupIsOpen;
    private string _dynamicForce = "2";
    /// <summary>
    /// Supplies the rows of the hidden booster panel; the flags themselves are in hidePropItems,
    /// matched by id and not by position.
    /// </summary>
    private GuiList<ZTableBooster.Entry> propTarget = [];
    private List<propItem> hidePropItems = [];
    /// <summary>
    /// These tell whether the three sections of GameLevel are unfolded. What is chosen in them is
    /// in _levelType, _boardBgType and _levelBgType.
    /// </summary>
    private bool _showLevelBg = true, _boardBg = true, _levelBg = true;
    /// <summary>
    /// _levelType is the number of a ZMapLevelType, while the two backdrop fields are list
    /// positions.
    /// </summary>
    private int _levelType = (int)ZMapLevelType.NORMAL, _boardBgType, _levelBgType, _dropDirection = 4;
    private bool _isUsePrompt = true, _isGenNewUnit = true, _isAutoShuffle = true, _isComposeTNT = true;
    private Vector2 _itemScroll, _levelScroll;

    // The window has no control for these values; they are copied from the loaded level to the saved one.
    private bool[] _levelItems = new bool[3];
    private bool _bubbleAutoCount = true;
    private EditorItemBooster _itemBoosterMenu = new(), _cellWeightMenu = CellWeights();
    private EditorItemBooster _collectionWeightMenu = CellWeights(), _giftBoxWeightMenu = CellWeights();
    private GuiList<WeightLayer> _weightLayerMenu = BuildWeightLayerMenu();

    /// <summary>Shows the switches of the level's three items. The window does not contain this panel.</summary>
    public void GameItem()
    {
        for (int i = 0; i < _levelItems.Length; i++) _levelItems[i] = Toggle(_levelItems[i], $"道具{i + 1}");
    }

    /// <summary>Shows a set of cell weights. The window does not contain this panel.</summary>
    public void GUIItemGen(EditorItemBooster weights)
    {
        weights.selectedIndex =
            GuiLayout.Toolbar(weights.selectedIndex, _captions.Of(["白", "绿", "红"]), EditorLook.Choice, new GuiSize(300));
        using var row = GuiLayout.Row();
        weights.normalWeight = NumberField(weights.normalWeight, "Normal weight", 100);
        weights.special1Weight = NumberField(weights.special1Weight, "Special 1 weight", 100);
        weights.special2Weight = NumberField(weights.special2Weight, "Special 2 weight", 100);
    }

    /// <summary>
    /// Only the first name gets isHide, which matches the initial 0 of the backdrop fields. The
    /// radios of GameLevel go by position and do not read isHide.
    /// </summary>
    private static List<levelBgItem> Backdrops(params string[] names) =>
        [.. names.Select((name, i) => new levelBgItem { levelBgName = name, isHide = i == 0 })];

    /// <summary>
    /// Each call makes a new object, so the menus that start from these weights can be edited
    /// separately. The weights are text, as NumberField takes and returns text.
    /// </summary>
    private static EditorItemBooster CellWeights() => new() { normalWeight = "10", special1Weight = "1" };

    private static GuiList<WeightLayer> BuildWeightLayerMenu() =>
    [
        new("预埋道具", WeightLayer.Booster), new("田字消权重", WeightLayer.Cell), new("掉落物生成", WeightLayer.Collection),
        new("道具礼盒", WeightLayer.GiftBox), new("引导格子", WeightLayer.Intro),
    ];

    private void GameItemUse()
    {
        using var panel = GuiLayout.Column(EditorLook.Panel with { Padding = new Vector2(4) }, GuiSize.Filling);
        using var scroll = GuiLayout.ScrollView(ref _itemScroll);
        using (Boxed())
        {
            Label("随机种子", EditorLook.Heading);
            _isEditorSeed = Toggle(_isEditorSeed, "开启随机", EditorLook.TallToggle);
            _needDynamicDifficulty = Toggle(_needDynamicDifficulty, "开启动态难度", EditorLook.TallToggle);
            // The field is drawn only while the switch is on; turning it off keeps the typed text
            // for the next time.
            if (_needDynamicDifficulty) _dynamicForce = NumberField(_dynamicForce, "Force of the easing");
        }
        using (Boxed())
        {
            Label("作者", EditorLook.Heading);
            SingleToggleMenu(_authorMenu, isHorizontal: false);
        }
        PropsPanel("战前道具", _prewarPropsMenu);
        PropsPanel("连胜道具", _winningPropsMenu);
        using (Boxed())
        {
            _propTargetGroupIsOpen = GuiLayout.Toggle(_propTargetGroupIsOpen, _captions.Of("隐藏关卡道具"), GuiMark.Fold, EditorLook.TallToggle);
            if (_propTargetGroupIsOpen) HiddenPropsPanel();
        }
    }

    private void PropsPanel(string title, List<EditPropItemData> props)
    {
        using var box = Boxed();
        Label(title, EditorLook.Heading);
        // The flag is written into the items of the list passed in, so the list given by the
        // caller is changed and nothing has to be returned.
        foreach (var prop in props) prop.Selected = Toggle(prop.Selected, prop.PropName, EditorLook.TallToggle);
    }

    private void HiddenPropsPanel()
    {
        using var indent = Indented();
        // Drawing the open panel also completes the data: a booster without an entry gets one,
        // with isHide at its default. Entries whose id is not in propTarget are not shown and stay
        // as they are.
        foreach (var row in propTarget.Select(item => item.id))
        {
            // The booster is found by its id, since a level that was written by hand lists only the boosters that it hides.
            if (!hidePropItems.Exists(prop => prop.propId == row.Id)) hidePropItems.Add(new propItem { propId = row.Id });
            // The line above has made sure of an entry, so the index cannot be -1. If an id occurs
            // twice, the first entry is the one edited.
            int at = hidePropItems.FindIndex(prop => prop.propId == row.Id);
            var caption = new GuiContent(row.Name, row.Id);
            // The entry is replaced by a copy that differs only in isHide, so its other values
            // survive the click.
            hidePropItems[at] =
                hidePropItems[at] with { isHide = GuiLayout.Toggle(hidePropItems[at].isHide, caption, style: EditorLook.TallToggle) };
        }
    }

    private void GameLevel()
    {
        using var panel = Panel("关卡");
        using var scroll = GuiLayout.ScrollView(ref _levelScroll);
        _showLevelBg = Fold(_showLevelBg, "关卡类型");
        // A folded section skips its radios, and the level type keeps its number. The two backdrop
        // sections below work in the same way.
        if (_showLevelBg)
            _levelType = Radios(_levelType, _levelTypes.Select(kind => (kind.Caption, (int)kind.Type)));
        _boardBg = Fold(_boardBg, "棋盘背景");
        // The radio's number is the item's position, and a missing name is shown as an empty
        // caption.
        if (_boardBg)
            _boardBgType = Radios(_boardBgType, _boardBgItem.Select((item, i) => (item.levelBgName ?? "", i)));
        _levelBg = Fold(_levelBg, "关卡背景");
        if (_levelBg)
            _levelBgType = Radios(_levelBgType, _levelBgItem.Select((item, i) => (item.levelBgName ?? "", i)));
        _isUsePrompt = Toggle(_isUsePrompt, "是否使用提示", EditorLook.TallToggle);
        _isGenNewUnit = Toggle(_isGenNewUnit, "随机生成新棋子", EditorLook.TallToggle);
        _isAutoShuffle = Toggle(_isAutoShuffle, "死棋自动刷新棋盘", EditorLook.TallToggle);
        _isComposeTNT = Toggle(_isComposeTNT, "是否合成出炸弹", EditorLook.TallToggle);
        GuiLayout.Space(5);
        Label("单位掉落方向");
        _dropDirection = Radios(_dropDirection, _dropDirections);
    }

    /// <summary>Returns the value of the toggle that was clicked, else the one given.</summary>
    private int Radios(int value, IEnumerable<(string Caption, int Value)> options)
    {
        using var indent = Indented();
        // The options are compared with the value passed in, not with the new pick, so a click
        // does not alter the state of the radios drawn after it. The option that is already on is
        // ignored: with 4 given, a true result from option 3 returns 3, while one from option 4
        // changes nothing. A choice therefore cannot be cleared.
        int picked = value;
        foreach (var option in options)
            if (Radio(option.Value == value, option.Caption) && option.Value != value)
                picked = option.Value;
        return picked;
    }
}
