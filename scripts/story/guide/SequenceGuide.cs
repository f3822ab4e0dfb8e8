using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Leads the player through a sequence of clicks with an arrow and a line of text. The last step gives the goal: something that the
/// town must have, or just a click on its target. Nothing is locked. The arrow always points at the latest step whose target is
/// visible, so the guide still works if the player closes a window or takes another way.
/// </summary>
public sealed class SequenceGuide : GameScreen
{
    private const float SecondsBetweenLooks = 0.15f, SecondsToFindTarget = 4;

    private readonly List<GuideSequenceMeta> _steps;
    private readonly GuideSequenceMeta _goal;
    private readonly Action _over;
    private readonly GuidePointer _pointer;
    private readonly string _price;
    private GuideSequenceMeta? _step;
    private SceneObject? _target;
    private GuideClickComponent? _click;
    private readonly long _collectedAt;
    private bool _isClicked, _isLaidOut;

    // The index of the step whose target should be visible now, and the time for which it has been missing. The index lies after
    // the last step if no target is expected.
    private int _awaited;
    private float _sinceAwaited, _sinceLook;

    /// <param name="over">Called when the goal is reached or has become impossible.</param>
    public SequenceGuide(List<GuideSequenceMeta> steps, Action over) : base("UI/Story/GuidePointer", UIManager.instance!.guideLayer!)
    {
        _steps = steps;
        _goal = steps[steps.Count - 1];
        _over = over;
        _collectedAt = CollectedAt;
        _pointer = new GuidePointer(Root, Part("spot"), Part("hint"));
        Building = _goal.finishType == TutorialSequenceFinishType.Building ? _goal.finishPara1 : null;
        _price = Building == null ? "" : CostLine.InWords(TownModel.Rules.Tables.Find(Building, 1)!.Cost);
        PointAt(null, null);
        Listen("FinishCurrentGuide", _ => OnClicked());
        EveryFrame(Update);
    }

    /// <summary>The group of the building that is the current guide's goal; null if the goal is not a building.</summary>
    public static string? Building { get; private set; }

    private SceneObject Reach => Part("reach");

    // The player may collect the goods before the arrow points at their bubble. The changed time of the last collection shows that.
    private long CollectedAt =>
        _steps[0].targetType == TutorialTargetType.PointBuilding ? TownModel.Town.Best(_steps[0].targetPara!)?.CollectedAt ?? 0 : 0;

    private int Area => int.TryParse(_goal.finishPara1, out int area) ? area : AreaSet.None;

    // The first target does not count as missing while a window that the player has opened may cover it.
    private bool IsTargetDue => _awaited < _steps.Count && (_awaited > 0 || !PopupFacade.instance!.HasAnyPopup());

    // The guide pauses while a building's menu is open, which it would cover, and while another building than its own is placed.
    private static bool IsHandBusy => TownState.Current!.Hand is var hand && (hand.HasMenu || hand.Placed != null && hand.Placed != Building);

    private bool IsReached => _goal.finishType switch
    {
        TutorialSequenceFinishType.None => _isClicked || CollectedAt != _collectedAt,
        TutorialSequenceFinishType.Building => TownModel.Town.CountOf(Building!) > 0,
        _ => TownModel.Rules.IsWon(Area),
    };

    private string? WhyNot => _goal.finishType switch
    {
        TutorialSequenceFinishType.None => null,
        TutorialSequenceFinishType.Building => TownModel.Rules.WhyNotBuild(Building!),
        _ => TownModel.Rules.WhyNotWin(Area),
    };

    /// <summary>Returns whether a row of the guide table asks for a building that the town already has.</summary>
    public static bool HasBuilding(GuideGroupMeta row) =>
        row.tutorialType == TutorialType.Sequence && int.TryParse(row.guidePara, out int id)
        && GuideSequenceMeta.GetGroupList(id)?[^1] is { finishType: TutorialSequenceFinishType.Building } goal
        && TownModel.Town.CountOf(goal.finishPara1!) > 0;

    protected override void OnClosed()
    {
        PointAt(null, null);
        Building = null;
    }

    private static bool IsOnMap(GuideSequenceMeta step) => step.targetType is TutorialTargetType.UnlockArea or TutorialTargetType.PointBuilding;

    /// <summary>Returns the position of a step's target on the map; null if the town does not have the building.</summary>
    private static Vector3? PlaceOf(GuideSequenceMeta step) =>
        step.targetType == TutorialTargetType.UnlockArea ? TownLand.Current!.Next?.GuidePlace.Position
        : TownModel.Town.Best(step.targetPara!) is { } plot ? TownPlots.Building(plot.Id)?.Middle
        : null;

    private void Update()
    {
        if ((_sinceLook += Time.DeltaTime) >= SecondsBetweenLooks) Look();
        if (IsClosed || _target == null || TownState.Current is not { Hand: var hand }) return;
        _pointer.Show(!IsHandBusy);
        if (IsHandBusy) return;
        bool isMisplaced = _step == _goal && Building != null && (hand.IsOnBadGround || !_pointer.CanReach(_target));
        Part<Label>("words").text = Language.GetContent(isMisplaced ? "guide_misplaced" : _step!.desc ?? "", _price);
        if (isMisplaced) _pointer.OnlySpeak(_target);
        else if (IsOnMap(_step!)) _pointer.FollowMap(PlaceOf(_step!), ShownWidth);
        else _pointer.Follow(_target, _step!.direction);
    }

    private void Look()
    {
        float passed = _sinceLook;
        _sinceLook = 0;
        if (IsReached) End(null);
        else if (States.Current is not TownState { IsBusy: false } || TownLand.Current!.IsRevealing || Question.IsShown) PointAt(null, null);
        else if (IsHandBusy) return;
        else if (WhyNot is { } reason) End($"its goal is refused ({reason})");
        else if (IsLayingOut()) return;
        else if (PointAtLatest() >= _awaited) Await(_steps.Count);
        else if (IsTargetDue && (_sinceAwaited += passed) > SecondsToFindTarget) End($"the target of step {_steps[_awaited].id} is not there");
    }

    /// <summary>
    /// Starts the placing of the goal's building, if the guide begins with that, so that the player only has to confirm it. Returns
    /// true if it did so.
    /// </summary>
    private bool IsLayingOut()
    {
        if (_isLaidOut || _goal.targetType != TutorialTargetType.Building || PopupFacade.instance!.HasAnyPopup()) return false;
        _isLaidOut = true;
        TownState.Current!.Hand.Place(Building!);
        return true;
    }

    private void OnClicked()
    {
        _isClicked = _step == _goal;
        Await(_steps.IndexOf(_step!) + 1);
    }

    private void Await(int step)
    {
        _awaited = step;
        _sinceAwaited = 0;
    }

    /// <param name="failure">The reason why the guide is aborted; null if its goal is reached.</param>
    private void End(string? failure)
    {
        if (failure != null) Log.Warning($"the guide {_goal.sequenceGroupID} ends early: {failure}");
        Close();
        _over();
    }

    /// <summary>Points at the latest step whose target is visible, and returns its index; -1 if there is none.</summary>
    private int PointAtLatest()
    {
        for (int i = _steps.Count - 1; i >= 0; i--)
        {
            var target = !IsOnMap(_steps[i]) ? GuideTarget.Of(_steps[i])
                : PopupFacade.instance!.HasAnyPopup() || PlaceOf(_steps[i]) == null ? null : Reach;
            if (target == null) continue;
            PointAt(_steps[i], target);
            return i;
        }
        PointAt(null, null);
        return -1;
    }

    private void PointAt(GuideSequenceMeta? step, SceneObject? target)
    {
        _pointer.Show(target != null);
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

        bool isArea = step.targetType == TutorialTargetType.UnlockArea;
        Reach.SetActive(isArea);
        _pointer.PointAtMap(IsOnMap(step));
        if (IsOnMap(step)) TownState.Current!.Camera.FlyTo(PlaceOf(step)!.Value);
        if (IsOnMap(step) && !isArea) return;
        _click = target.AddComponent<GuideClickComponent>();
        if (isArea) _click.proxyListener = new AreaClick();
    }
}
