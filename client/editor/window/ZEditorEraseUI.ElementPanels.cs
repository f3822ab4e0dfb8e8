/*
 * Shows the options of the selected element group and keeps what is entered in fields of this
 * class. SelectElementNameEditMenu chooses the panel by group, and the panels write the chosen
 * indices and typed texts into those fields, which outlive a change of group. InitElementMenus has
 * to run before the menus for lives are drawn, since they are empty until then. The pop-up lists
 * work alike: a button takes a flag for whether its list is open, and its result decides whether
 * the list is drawn and its choice stored.
 */
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using static Cinderhold.ZElementName;

namespace ZMatch3Editor;

// The parameters of the selected group. They are kept when another group is selected.
public sealed partial class ZEditorEraseUI
{
    /// <summary>
    /// MostTowels is both printed in the caption and passed to the menu as its limit, so the two
    /// cannot drift apart.
    /// </summary>
    private const int MostTowels = 4, RopeColumns = 7;

    private enum Editor_Other_Layer { Gen, RemoveGen, CollectionGen, RemoveCollectionGen, CollectPoint, RemoveCollectPoint }

    /// <summary>
    /// The directions and the two ends of a worm hole are stored as positions in these arrays: 0 is
    /// up, 1 down, 2 left, 3 right. Reordering the entries changes what a stored index means.
    /// </summary>
    private static readonly string[] DirectionKey = ["上", "下", "左", "右"], _wormHoleOperNames = ["起点", "终点"];
    /// <summary>
    /// _curtainEraseElement is a position in this array, so entries may be added at the end without
    /// changing the meaning of earlier ones.
    /// </summary>
    private static readonly string[] _curtainCaptions = ["蓝色", "黄色", "绿色", "红色", "紫色", "灯泡1"];
    /// <summary>
    /// Caption and element stand in one entry so that the list and the choice share an index:
    /// position 5 shows the bulb and selects BULBONCE.
    /// </summary>
    private static readonly (string Caption, ZElementName Element)[] _universalElements =
    [
        ("蓝色", NORMAL_A), ("黄色", NORMAL_B), ("绿色", NORMAL_D), ("红色", NORMAL_E), ("紫色", NORMAL_F), ("灯泡", BULBONCE),
        ("横消", LINE_H), ("竖消", LINE_V), ("小飞机", SQUARE_ERASE), ("同色消除", COLOR_ERASE),
    ];

    private readonly ZEditorMouseMenu _mouseMenu;
    private readonly GuiList<ZElementName> _objectRainbowCakeMenu = ZEditorUIBuilder.BuildObjectRainbowCakeMenu();
    private readonly GuiList<ZElementName> _objectJamBagMenu = ZEditorUIBuilder.BuildObjectJamBagMenu();
    private readonly GuiList<ZElementName> _objectBalloonBoxMenu = ZEditorUIBuilder.BuildBalloonBoxMenu();
    private readonly GuiList<ZElementName> _objectCurtainMenu = ZEditorUIBuilder.BuildObjectCurtainMenu();
    private readonly GuiList<ZElementName> _ropeLayerMenu = ZEditorUIBuilder.BuildRopeMenu();
    private readonly GuiList<ZElementName> _flapLayerMenu = ZEditorUIBuilder.BuildFlapMenu();
    private readonly GuiList<int> _objectColor = ZEditorUIBuilder.BuildObjectColorMenu();
    private readonly GuiList<ZElementSpecialButton> _sp = ZEditorUIBuilder.BuildZElementSpecialButtonMenu();
    /// <summary>
    /// Empty until InitElementMenus fills them, unlike the menus above, which are built with the
    /// object.
    /// </summary>
    private GuiList<ZElementName> _sawMenu = [], _zombieMenu = [], _zombieStrongMenu = [];

    // These options have no panel, since their tools are in the palette.
    private GuiList<ZElementName> _sandLayerMenu = [], _jellyLayerMenu = [], _woodLayerMenu = [];
    private GuiList<Editor_Other_Layer> _otherLayerMenu = [];

    private bool _prohibitColorEraseClick;
    /// <summary>
    /// _dishCount is a real count starting at 1, and _selectedWormHole is the number of a pair,
    /// with 0 for deleting. The rope is a position from 0.
    /// </summary>
    private int _dishCount = 4, _selectedRopeIndex, _selectedWormHole = 1, _wormHoleOperation;
    private int _loggersDirection, _rocketDirection, _tubeDirection, _universalGenElement, _curtainEraseElement;
    /// <summary>
    /// Amounts are held as the text of their fields, so a half-typed number survives from one
    /// drawing to the next. In the jam bag limit, -1 stands for any number.
    /// </summary>
    private string _energyBombNumer = "1", _jamBagCountLimit = "-1", _loggersPlaidNumber = "1", _tubeLength = "1";
    private string _universalGenElementCount = "3", _universalGenTriggerLimit = "2";
    private string _curtainEraseElementNumber = "10", CurtainWidth = "3", CurtainHeight = "3", _curtainCollectWeight = "1";
    private string _keyHolderGroup = "1", _earthGroup = "1", _ballColorIndex = "", _rocketNum = "1", _rocketCollectWeight = "1";
    private string _createPointId = "0";
    private ZElementName _zElementName;
    private ZElementSpecialButton _selectSpecial;

    // Whether the pop-up lists are open.
    private bool _isEditorDishCount, _isEditingRope, _isEditingWormHole, _isEditorLoggersHeadDictCount;
    private bool _isEditorUniversalGen, _isEditorCurtainCount, _isEditorRocketCount, _isEditorTubeCount;

    private void InitElementMenus()
    {
        // Both entries carry the same element and differ only in their value. The number of lives
        // therefore has to be read with CurrentValue; the id would be the same for either entry.
        static GuiList<ZElementName> Lives(ZElementName name) => [new("1血", name, value: "1"), new("2血", name, value: "2")];
        _sawMenu = Lives(CHAINSAWBOX);
        _zombieMenu = Lives(ZOMBIE);
        _zombieStrongMenu = Lives(ZOMBIESTRONG);
        _sandLayerMenu =
            [new("沙地1", SAND_L1), new("沙地2", SAND_L2), new("沙地3", SAND_L3), new("果酱", JAM), new("扩散沙地", SPREAD_SAND), new("删除", EMPTY)];
        _jellyLayerMenu = [new("冰块1", JELLY_L1), new("冰块2", JELLY_L2), new("冰块3", JELLY_L3), new("删除", EMPTY)];
        _woodLayerMenu = [new("木板1层", WOOD_1), new("木板2层", WOOD_2), new("木板3层", WOOD_3), new("木板4层", WOOD_4), new("删除", EMPTY)];
        _otherLayerMenu =
        [
            new("生成点+", Editor_Other_Layer.Gen), new("生成点-", Editor_Other_Layer.RemoveGen),
            new("收集生成+", Editor_Other_Layer.CollectionGen), new("收集生成-", Editor_Other_Layer.RemoveCollectionGen),
            new("收集点+", Editor_Other_Layer.CollectPoint), new("收集点-", Editor_Other_Layer.RemoveCollectPoint),
        ];
    }

    /// <summary>
    /// Closes the list as well, so that it does not stay open over the reset selection.
    /// </summary>
    private void InitRope() => (_isEditingRope, _selectedRopeIndex) = (false, 0);

    /// <summary>
    /// A group without a case gets an empty row. Each case touches only the fields of its own
    /// group, which is why the settings of the others are kept.
    /// </summary>
    private void SelectElementNameEditMenu()
    {
        using var row = GuiLayout.Row(EditorLook.Spaced with { Padding = new Vector2(4) }, GuiSize.Stretched);
        switch (_selectElementGroup)
        {
            case ZElementGroup.COLOR_ERASE: _prohibitColorEraseClick = Toggle(_prohibitColorEraseClick, "禁止点消："); break;
            case ZElementGroup.DISH:
                // The caption comes from the count before this pass, and a new choice is stored
                // afterwards, so the button shows it from the next drawing on.
                if (PopupButton(TypedNumber.Of(_dishCount), ref _isEditorDishCount, 80)) _dishCount = DishCount();
                GuiLayout.Label("dishes in the box", EditorLook.Quiet);
                break;
            case ZElementGroup.ENERGY_BOMB: _energyBombNumer = LabeledField("数量：", _energyBombNumer); break;
            case ZElementGroup.RAINBOW_CAKE:
                Label("各种颜色毛巾数量总和最大:" + MostTowels);
                ToggleMenuCommon(_objectRainbowCakeMenu, MostTowels, 800);
                break;
            case ZElementGroup.JAM_BAG: JamBagPanel(); break;
            case ZElementGroup.COLOR_BOX: SingleToggleMenu(_objectColor, isHorizontal: true); break;
            // Head and body share one panel because both work on the rope in _selectedRopeIndex.
            case ZElementGroup.ROPE_HEAD or ZElementGroup.ROPE_BODY: RopePanel(); break;
            case ZElementGroup.CONVEYER: WormHolePanel(); break;
            case ZElementGroup.MOUSE_HOLE: _mouseMenu.DrawMenu(_mapController); break;
            case ZElementGroup.LOGGERS:
                DirectionPanel(ref _loggersDirection, ref _isEditorLoggersHeadDictCount);
                _loggersPlaidNumber = LabeledField("木头长度：", _loggersPlaidNumber);
                break;
            case ZElementGroup.UNIVERSALGEN: UniversalGenPanel(); break;
            case ZElementGroup.CURTAIN: CurtainPanel(); break;
            case ZElementGroup.KeyHolder: _keyHolderGroup = LabeledField("分组：", _keyHolderGroup); break;
            case ZElementGroup.Earth: _earthGroup = LabeledField("分组：", _earthGroup); break;
            case ZElementGroup.BALLOONBOX:
                ToolBarMenu(_objectBalloonBoxMenu);
                // Copied on each drawing, so the field follows the menu only while this panel is
                // shown. It starts as an empty text.
                _ballColorIndex = CurrentValue(_objectBalloonBoxMenu);
                break;
            case ZElementGroup.ROCKETBIG:
                DirectionPanel(ref _rocketDirection, ref _isEditorRocketCount);
                _rocketNum = LabeledField("数量：", _rocketNum);
                _rocketCollectWeight = LabeledField("同色优先级：", _rocketCollectWeight);
                break;
            case ZElementGroup.METALTUBE:
                DirectionPanel(ref _tubeDirection, ref _isEditorTubeCount);
                _tubeLength = LabeledField("金属管体长度：", _tubeLength);
                break;
            case ZElementGroup.CHAINSAWBOX: ToolBarMenu(_sawMenu); break;
            case ZElementGroup.ZOMBIE: ToolBarMenu(_zombieMenu); break;
            case ZElementGroup.ZOMBIESTRONG: ToolBarMenu(_zombieStrongMenu); break;
            case ZElementGroup.SpecialByEditor:
                ToolBarMenu(_sp);
                // Copied before the call, so the lower part already matches a button pressed in
                // this pass.
                _selectSpecial = _sp.GetId();
                SpecialEditMenu(_selectSpecial);
                break;
        }
    }

    /// <summary>
    /// Returns the value of the current entry, not its id or caption; for the second entry of a
    /// menu made by Lives that is "2".
    /// </summary>
    private static string CurrentValue<T>(GuiList<T> list) => list.GetValue(list.currentIndex);

    /// <summary>
    /// Adding a spawner mark needs an id and so gets a field; the other tools show a heading only.
    /// Any button not named here falls to the last caption, so a new one needs its own arm.
    /// </summary>
    private void SpecialEditMenu(ZElementSpecialButton button)
    {
        if (button == ZElementSpecialButton.AddCreatePoint)
        {
            _createPointId = LabeledField("标记生成点ID：", _createPointId);
            return;
        }
        string caption = button switch
        {
            ZElementSpecialButton.DeleteCreatePoint => "-------删除生成点-------",
            ZElementSpecialButton.AddCollectPoint => "-------增加收集点-------",
            _ => "-------删除收集点-------",
        };
        GuiLayout.Label(_captions.Of(caption), size: GuiSize.Stretched);
    }

    private void JamBagPanel()
    {
        ToolBarMenu(_objectJamBagMenu);
        const string caption = "最大掉落数量:";
        string english = _captions.English(caption);
        GuiLayout.TextArea(_captions.Of(caption).Text, english);
        GuiLayout.Label($"{english}; -1 for any number", EditorLook.Quiet);
        // Stored as text like the other amounts, including the -1 that lifts the limit.
        _jamBagCountLimit = NumberField(_jamBagCountLimit, "Jam bag limit");
    }

    private void RopePanel()
    {
        // RopeList runs only if the button's result is true. It passes no current position, and a
        // negative result means that nothing was picked; the test then keeps the selected rope.
        if (PopupButton(RopeCaption(_selectedRopeIndex), ref _isEditingRope) && RopeList() is >= 0 and var rope) _selectedRopeIndex = rope;
        _ropeLayerMenu.currentIndex =
            GuiLayout.SelectionGrid(_ropeLayerMenu.currentIndex, _captions.Of(_ropeLayerMenu.names), RopeColumns, EditorLook.TallChoice);
        GuiLayout.Label("Click one head. Then choose \"Rope body\" and drag from the head.", EditorLook.Quiet);
    }

    private void WormHolePanel()
    {
        // Works like the rope list: a negative result leaves the pair as it was. 0 is a valid
        // result and selects deleting, so the test has to include it.
        if (PopupButton(WormHoleCaption(_selectedWormHole), ref _isEditingWormHole, 130) && DropWormHoleList() is >= 0 and var pair)
            _selectedWormHole = pair;
        // 0 places the entrance and 1 the exit, by the order of _wormHoleOperNames.
        _wormHoleOperation = GuiLayout.Toolbar(_wormHoleOperation, _captions.Of(_wormHoleOperNames), EditorLook.Choice);
        GuiLayout.Label("Pieces fall into the entrance and come out of the exit of the same number. Click the number for another pair.",
            EditorLook.Quiet);
    }

    /// <summary>
    /// Loggers, rockets and metal tubes share this method, each with its own direction and flag
    /// passed by reference, so a choice for one leaves the others alone. The direction has to be
    /// from 0 to 3, since it indexes DirectionKey directly.
    /// </summary>
    private void DirectionPanel(ref int direction, ref bool isOpen)
    {
        Label("方向：");
        if (PopupButton(DirectionKey[direction], ref isOpen, 110)) direction = PopupList(DirectionKey, ref isOpen, direction);
    }

    private void UniversalGenPanel()
    {
        // Asking for the caption also sets _zElementName, and it happens before the list can
        // change the index. After a change from 0 to 6 the element is thus still NORMAL_A in this
        // pass and becomes LINE_H when the panel is next drawn.
        if (PopupButton(SetElementDisplay(_universalGenElement), ref _isEditorUniversalGen))
            _universalGenElement = UniversalGenCount(_universalElements.Length);
        _universalGenElementCount = LabeledField("生成个数:", _universalGenElementCount);
        _universalGenTriggerLimit = LabeledField("回合触发限制:", _universalGenTriggerLimit);
    }

    private void CurtainPanel()
    {
        if (PopupButton(CheckCurEraseElement(_curtainEraseElement), ref _isEditorCurtainCount, 130)) _curtainEraseElement = CurtainCount();
        _curtainEraseElementNumber = LabeledField("数量：", _curtainEraseElementNumber);
        CurtainWidth = LabeledField("宽：", CurtainWidth);
        CurtainHeight = LabeledField("高：", CurtainHeight);
        _curtainCollectWeight = LabeledField("同色优先级：", _curtainCollectWeight);
        ToolBarMenu(_objectCurtainMenu);
    }

    /// <summary>Selects the element that the generator creates, and returns its caption.</summary>
    private string SetElementDisplay(int index)
    {
        // An index past the end gives an empty caption and leaves _zElementName unchanged. A
        // negative one is not caught here and would throw on the next line.
        if (index >= _universalElements.Length) return "";
        _zElementName = _universalElements[index].Element;
        return _universalElements[index].Caption;
    }

    /// <summary>
    /// Unlike SetElementDisplay, this changes nothing, and an index outside the array on either
    /// side gives an empty text.
    /// </summary>
    private static string CheckCurEraseElement(int index) => _curtainCaptions.ElementAtOrDefault(index) ?? "";

    /// <summary>
    /// Ropes are numbered from 0 in the caption too, so the number shown is the index itself.
    /// </summary>
    private static string RopeCaption(int rope) => $"第{rope}根绳子";

    /// <summary>
    /// Pair 0 is the entry for deleting, so the position in the list equals the number of the pair
    /// and needs no conversion.
    /// </summary>
    private static string WormHoleCaption(int pair) => pair == 0 ? "删除" : TypedNumber.Of(pair);

    /// <summary>
    /// The list counts from 0 and dishes from 1: a count of 4 is passed as position 3, and position
    /// 3 comes back as 4. Both corrections have to change together.
    /// </summary>
    private int DishCount() =>
        1 + PopupList(Numbered(1, ZEraseDefine.MAX_DISH_COUNT, TypedNumber.Of), ref _isEditorDishCount, _dishCount - 1);

    /// <summary>
    /// Passes the current index, so its result is stored without the test for a negative value that
    /// the rope and worm hole lists need.
    /// </summary>
    private int UniversalGenCount(int max) =>
        PopupList(Numbered(0, max, i => _universalElements[i].Caption), ref _isEditorUniversalGen, _universalGenElement);

    private int CurtainCount() => PopupList(_curtainCaptions, ref _isEditorCurtainCount, _curtainEraseElement);

    private int RopeList() => PopupList(Numbered(0, ZEraseDefine.ROPE_COUNT, RopeCaption), ref _isEditingRope);

    /// <summary>
    /// One entry more than there are pairs, since position 0 is taken by deleting.
    /// </summary>
    private int DropWormHoleList() => PopupList(Numbered(0, LoadCheck.MostWormHoles + 1, WormHoleCaption), ref _isEditingWormHole);
}
