using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Leads through a sequence of clicks with an arrow and a line of Maren's, until the town has what the last step asks for.
/// It locks nothing: it points at the latest step whose target is shown, so it follows a player who closes a window or finds another way.
/// </summary>
public sealed class SequenceGuide : GameScreen
{
    private const float SecondsBetweenLooks = 0.15f, SecondsToFindTarget = 4;
    private const float HintRise = 250, HintDrop = 190, HintRoom = 200;

    private readonly List<GuideSequenceMeta> _steps;
    private readonly GuideSequenceMeta _goal;
    private readonly Action _over;
    private readonly SceneObject _spot, _hint, _reach;
    private GuideSequenceMeta? _step;
    private SceneObject? _target;
    private GuideClickComponent? _click;

    // The step whose target has to show now, and for how long it has not; past the last step when none has to.
    private int _awaited;
    private float _sinceAwaited, _sinceLook;

    /// <param name="over">Called when the goal is reached, or cannot be.</param>
    public SequenceGuide(List<GuideSequenceMeta> steps, Action over) : base("UI/Story/GuidePointer", UIManager.instance!.guideLayer!)
    {
        _steps = steps;
        _goal = steps[steps.Count - 1];
        _over = over;
        _spot = Part("spot");
        _hint = Part("hint");
        _reach = Part("reach");
        Building = _goal.finishType == TutorialSequenceFinishType.Building ? _goal.finishPara1 : null;
        PointAt(null, null);
        Listen("FinishCurrentGuide", _ => Await(_steps.IndexOf(_step!) + 1));
        EveryFrame(Update);
    }

    /// <summary>The group of the building that the guide leads to now, if it leads to one.</summary>
    public static string? Building { get; private set; }

    private int Area => int.TryParse(_goal.finishPara1, out int area) ? area : AreaSet.None;

    // The first target may lie under a window that the player has open.
    private bool IsTargetDue => _awaited < _steps.Count && (_awaited > 0 || !PopupFacade.instance!.HasAnyPopup());
    private bool IsReached => Building != null ? TownModel.Town.CountOf(Building) > 0 : TownModel.Rules.IsWon(Area);
    private string? WhyNot => Building != null ? TownModel.Rules.WhyNotBuild(Building) : TownModel.Rules.WhyNotWin(Area);

    protected override void OnClosed()
    {
        PointAt(null, null);
        Building = null;
    }

    private static Vector3 PlaceOf(GuideSequenceMeta step) => AreaSet.Place(int.Parse(step.targetPara!));

    private void Update()
    {
        if ((_sinceLook += Time.DeltaTime) >= SecondsBetweenLooks) Look();
        if (!IsClosed && _target != null) Follow();
    }

    private void Look()
    {
        float passed = _sinceLook;
        _sinceLook = 0;
        if (IsReached) End(null);
        else if (States.Current is not TownState { IsBusy: false } || Question.IsShown) PointAt(null, null);
        else if (WhyNot is { } reason) End($"its goal is refused ({reason})");
        else if (PointAtLatest() >= _awaited) Await(_steps.Count);
        else if (IsTargetDue && (_sinceAwaited += passed) > SecondsToFindTarget) End($"the target of step {_steps[_awaited].id} is not there");
    }

    private void Await(int step)
    {
        _awaited = step;
        _sinceAwaited = 0;
    }

    /// <param name="failure">Why the guide gives up; null when its goal is reached.</param>
    private void End(string? failure)
    {
        if (failure != null) Log.Warning($"the guide {_goal.sequenceGroupID} ends early: {failure}");
        Close();
        _over();
    }

    /// <summary>Answers the step's place in the sequence; -1 when no target is shown.</summary>
    private int PointAtLatest()
    {
        for (int i = _steps.Count - 1; i >= 0; i--)
        {
            bool isArea = _steps[i].targetType == TutorialTargetType.UnlockArea;
            var target = !isArea ? GuideTarget.Find(_steps[i].ClickBtnName ?? "") : PopupFacade.instance!.HasAnyPopup() ? null : _reach;
            if (target == null) continue;
            PointAt(_steps[i], target);
            return i;
        }
        PointAt(null, null);
        return -1;
    }

    private void PointAt(GuideSequenceMeta? step, SceneObject? target)
    {
        _spot.SetActive(target != null);
        _hint.SetActive(target != null);
        if (step == _step && target == _target) return;
        if (_click != null)
        {
            _click.Dispose();
            _click.Destroy();
        }
        _click = null;
        _step = step;
        _target = target;
        if (step == null || target == null) return;

        Part<Label>("words").text = Language.GetContent(step.desc) ?? "";
        _click = target.AddComponent<GuideClickComponent>();
        _reach.SetActive(target == _reach);
        if (target != _reach) return;
        _click.proxyListener = new AreaClick();
        TownState.Current!.Camera.FlyTo(PlaceOf(step));
    }

    private void Follow()
    {
        var seen = _target != _reach ? _target!.Transform.Position
            : UIManager.instance!.uiCamera.ScreenToWorld(MapView.Camera.WorldToScreen(PlaceOf(_step!)));
        var place = Root.Transform.InverseTransformPoint(seen);
        // A place on the map that was dragged out of sight keeps its arrow at the edge of the screen.
        float side = ShownWidth / 2 - 60, top = UiUtils.screenHeight / 2f - 2 * HintRoom;
        place = new Vector3(Math.Clamp(place.X, -side, side), _target == _reach ? Math.Clamp(place.Y, -top + HintRoom, top) : place.Y, 0);
        _spot.Transform.LocalPosition = place;
        float rise = _step!.direction == UIArrowDirection.DownToUp ? -HintDrop : HintRise;
        _hint.Transform.LocalPosition = new Vector3(Math.Clamp(place.X, -HintRoom, HintRoom), place.Y + rise, 0);
    }
}
