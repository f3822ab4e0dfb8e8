/*
 * Draws the column with the size of the board, its zoom and offset, the limit of moves or time,
 * and the goals of the level. BasicInfo draws the parts from top to bottom. Typed sizes take
 * effect only on confirmation, and a new board size passes through AskToResize, which checks it
 * and asks before painted work is lost, to ResizeBoard. The goals share one counter that runs
 * through the groups in drawing order and holds them to MaxTarget.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

// The column of the board's size, the limit of moves or time, and the goals.
public sealed partial class ZEditorEraseUI
{
    public const int MaxTarget = 4;

    private const float LeastZoom = 0.1f, MostZoom = 10;

    /// <summary>
    /// These are the texts of the fields, not the state of the board: until the user confirms, they
    /// may differ from the size and zoom in use.
    /// </summary>
    private string _map_width = "9", _map_height = "9", _map_scale_size = "1", _map_limit = "20";
    private bool _moveMode = true;
    private GuiList<ZLvTarget> _normalTarget = ZEditorUIBuilder.BuildNormalTarget(), _storyTarget = ZEditorUIBuilder.BuildStoryTarget();
    private GuiList<ZLvTarget> _specificCountTarget = ZEditorUIBuilder.BuildSpecificCountTarget(),
        _BossTarget = ZEditorUIBuilder.BuildBossTarget();
    private readonly GuiList<ZLvTarget> _specialTarget = ZEditorUIBuilder.BuildSpecialTarget();
    private bool _normalTargetGroup = true, _storyTargetGroup, _collectionTargetGroup, _specialTargetGroup, _specialTargetCountGroup;
    private EditorCollectionTarget _collectionTarget = new();
    private Vector2 targetScroll;

    /// <summary>
    /// Built anew on each read, because some of these fields can be given another list. _BossTarget
    /// is not among them, so its goals do not count in TickedGoals.
    /// </summary>
    private GuiList<ZLvTarget>[] GoalLists => [_normalTarget, _storyTarget, _specificCountTarget, _specialTarget];
    /// <summary>
    /// The collection goal counts as one, however many of its kinds are ticked.
    /// </summary>
    private int TickedGoals => GoalLists.Sum(list => list.Count(goal => goal.selected)) + (_collectionTargetGroup ? 1 : 0);

    public void ChangeMapSize(float scale)
    {
        // Written in the invariant culture because ReadZoom parses it that way: a half is "0.5"
        // under any system language.
        _map_scale_size = scale.ToString(CultureInfo.InvariantCulture);
        _mapController.SetZoom(scale);
    }

    /// <summary>Leaves the goals that the editor starts with.</summary>
    private void ClearGoals()
    {
        // The special goals are unticked at once. The story goals and those with a specific count
        // follow when GoalGroup next draws their groups, which are switched off below.
        foreach (var goal in _specialTarget) goal.selected = false;
        (_normalTargetGroup, _collectionTarget) = (true, new EditorCollectionTarget());
        _storyTargetGroup = _collectionTargetGroup = _specialTargetGroup = _specialTargetCountGroup = false;
    }

    private void BasicInfo()
    {
        using (GuiLayout.Column(EditorLook.Panel, GuiSize.Stretched))
        {
            MapSize();
            ControlMenu();
            GameMode();
        }
        DrawGameTarget();
    }

    private void MapSize()
    {
        using (GuiLayout.Row(EditorLook.Stripe, GuiSize.Stretched))
        {
            _map_width = LabeledField("宽", _map_width, 46);
            _map_height = LabeledField("高", _map_height, 46);
            GuiLayout.FlexibleSpace();
            if (GuiLayout.Button(_captions.Of("确认"))) Attempt(AskToResize);
        }
        using (GuiLayout.Row(EditorLook.Stripe, GuiSize.Stretched))
        {
            GuiLayout.Label(_captions.Of("棋盘缩放"), size: GuiSize.Stretched);
            _map_scale_size = GuiLayout.TextField(_map_scale_size, "Scale", size: new GuiSize(46));
            // ReadZoom is evaluated first, so a faulty text throws before the zoom is touched.
            if (GuiLayout.Button(_captions.Of("确认"))) Attempt(() => ChangeMapSize(ReadZoom()));
        }
    }

    /// <summary>
    /// Both ends of the range are allowed. "NaN" parses as a number but fails the range test, and
    /// "0,5" does not parse, so both end in the exception.
    /// </summary>
    private float ReadZoom() =>
        float.TryParse(_map_scale_size, NumberStyles.Float, CultureInfo.InvariantCulture, out float zoom)
            && zoom is >= LeastZoom and <= MostZoom
            ? zoom
            : throw new FormatException(
                FormattableString.Invariant($"scale: expected a number from {LeastZoom} to {MostZoom}, got '{_map_scale_size}'"));

    private void AskToResize()
    {
        // Anything that could make saving fail does so at this point, before the board is changed.
        var wanted = Save();
        // A null from SizeFault means that the size is allowed. The exception leaves the method
        // before the board is touched.
        if (LevelCheck.SizeFault(wanted.width, wanted.height) is { } fault) throw new FormatException(fault);

        var map = _mapController.eraseMap;
        // A cell that is missing or has no object yields null, which differs from RANDOM, so it
        // counts as painted and leads to the question.
        bool isPainted = ZEditorEraseMap.Box(map.width, map.height).Any(co => map.GetCell(co)?.Object?.name != ZElementName.RANDOM);
        if (!isPainted) ResizeBoard(wanted.width, wanted.height);
        else
            ShowTip("Setting the size fills the whole board with random pieces: what is painted on it is lost. Go on?", isOk =>
            {
                // On refusal the fields go back to the real size of the board, so they do not go
                // on showing a size that was never applied.
                if (isOk) ResizeBoard(wanted.width, wanted.height);
                else (_map_width, _map_height) = (TypedNumber.Of(map.realWidth), TypedNumber.Of(map.realHeight));
            });
    }

    private void ResizeBoard(int width, int height)
    {
        // The default content replaces all ropes.
        _mapController.eraseMap.ropeList.Clear();
        _mapController.SetMapSizeNew(width, height);
        _mapController.eraseMap.ReSizeCell(width, height);
        // Saving after the size has changed makes a level of the new size, and loading it brings
        // the editor in line with it. The default filling comes after the load, and the unchanged
        // offset is applied last.
        Load(Save(), reLoad: true);
        _mapController.FillDefaultMap(true);
        _mapController.UpdateOffset(_mapOffset);
    }

    private void ControlMenu()
    {
        using var row = GuiLayout.Row(EditorLook.Stripe, GuiSize.Stretched);
        Label("地图移动", EditorLook.TwoLines, 74);
        // The assignment inside the argument keeps the running total, which ResizeBoard applies
        // again after a change of size.
        if (GuiLayout.Button(_captions.Of("上移"), size: new GuiSize(98))) _mapController.UpdateOffset(_mapOffset += ZDirection.TOP);
        if (GuiLayout.Button(_captions.Of("下移"), size: new GuiSize(98))) _mapController.UpdateOffset(_mapOffset += ZDirection.BOTTOM);
    }

    private void GameMode()
    {
        using var box = Boxed();
        using (GuiLayout.Row())
        {
            _moveMode = GuiLayout.Toggle(_moveMode, _captions.Of("步数"), GuiMark.Radio, size: new GuiSize(120));
            // Both modes edit the same text, so the number stays when the mode changes: a limit of
            // 20 moves becomes a time limit of 20.
            if (_moveMode) _map_limit = NumberField(_map_limit, "Limit");
        }
        using (GuiLayout.Row())
        {
            // The two radio buttons share one flag, shown here in reverse, so one of them is on at
            // any time.
            _moveMode = !GuiLayout.Toggle(!_moveMode, _captions.Of("时间"), GuiMark.Radio, size: new GuiSize(120));
            if (!_moveMode) _map_limit = NumberField(_map_limit, "Limit");
        }
    }

    private void DrawGameTarget()
    {
        using var panel = GuiLayout.Column(EditorLook.Panel, GuiSize.Filling);
        var title = _captions.Of("目标");
        // The count in the heading is taken before the toggles below are handled, so a click shows
        // in it from the next drawing on.
        GuiLayout.Label(title with { Note = $"{title.Note}   {TickedGoals} / {MaxTarget}" }, EditorLook.PanelHead, GuiSize.Stretched);
        using var scroll = GuiLayout.ScrollView(ref targetScroll);
        // Passed by reference through the groups in this order, which gives earlier goals
        // precedence over later ones.
        int counter = 0;
        GoalGroup(ref _normalTargetGroup, "普通元素", _normalTarget, ref counter);
        _collectionTargetGroup = TargetToggle(_collectionTargetGroup, _captions.Of("掉落物"), ref counter);
        if (_collectionTargetGroup) CollectionPanel();
        GoalGroup(ref _specialTargetCountGroup, "特殊制定数量元素", _specificCountTarget, ref counter);
        GoalGroup(ref _specialTargetGroup, "其他元素", _specialTarget, ref counter);
        GoalGroup(ref _storyTargetGroup, "剧情元素", _storyTarget, ref counter);
    }

    /// <summary>Shows a toggle that can be switched on only while fewer than four before it are on.</summary>
    private static bool TargetToggle(bool value, GuiContent caption, ref int counter, GuiStyle? style = null)
    {
        // The limit also unticks goals that were on. With four ticked, ticking one further up
        // brings the counter to 4 before the last of them is reached, and that one goes off.
        if (!GuiLayout.Toggle(value, caption, style: style, size: GuiSize.Stretched) || counter >= MaxTarget) return false;
        counter++;
        return true;
    }

    private void GoalGroup(ref bool isOn, string caption, GuiList<ZLvTarget> goals, ref int counter)
    {
        // The group's own toggle does not go through the counter; only the goals inside it take up
        // places.
        isOn = Toggle(isOn, caption);
        if (!isOn)
        {
            // Unticking the hidden goals frees their places for the groups below. Their amounts
            // are kept.
            goals.items.ForEach(goal => goal.selected = false);
            return;
        }
        using var indent = Indented();
        foreach (var goal in goals)
        {
            using (GuiLayout.Row(size: GuiSize.Stretched))
            {
                goal.selected = TargetToggle(goal.selected, _captions.Of(goal.name, goal.id), ref counter, EditorLook.GoalToggle);
                // Normal and story goals have an amount beside them, ticked or not. Goals with a
                // specific count get a row of their own once ticked, and special goals have no
                // amount.
                if (goals == _normalTarget || goals == _storyTarget) GoalCount(goal);
            }
            if (goals == _specificCountTarget && goal.selected) AutoCountRow(goal);
        }
    }

    private void GoalCount(GuiList<ZLvTarget>.Item goal) => goal.value = NumberField(goal.value, _captions.Name(goal.id) + " wanted");

    private void AutoCountRow(GuiList<ZLvTarget>.Item goal)
    {
        using var row = GuiLayout.Row(size: GuiSize.Stretched);
        GuiLayout.Space(22);
        // The value itself records the automatic mode, with AutoCount as its mark, so there is no
        // second flag to keep in step.
        bool wasAuto = goal.value == ZEditorUIBuilder.AutoCount;
        bool isAuto = GuiLayout.Toggle(wasAuto, _captions.Of("自动计算"), style: EditorLook.TallToggle, size: GuiSize.Stretched);
        // Only a change of the toggle writes the value. Switching to automatic therefore drops the
        // typed amount, and switching back starts at 10.
        if (isAuto != wasAuto) goal.value = isAuto ? ZEditorUIBuilder.AutoCount : "10";
        // Hidden in automatic mode, where the value holds the mark and not an amount to edit.
        if (!isAuto) GoalCount(goal);
    }

    private void CollectionPanel()
    {
        using var indent = Indented();
        var goal = _collectionTarget;
        // Either kind can be ticked without the counter, since the toggle above this panel has
        // already taken the one place for both.
        goal.flagCollection1 = Toggle(goal.flagCollection1, "小鸟");
        goal.total = TextFieldWithLabel(22, "小鸟收集数", goal.total, 120);
        goal.flagCollection4 = Toggle(goal.flagCollection4, "企鹅");
        goal.penguinCollectNum = TextFieldWithLabel(22, "企鹅收集数", goal.penguinCollectNum, 120);
    }
}
