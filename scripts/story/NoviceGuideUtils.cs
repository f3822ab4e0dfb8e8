using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Plays rows of the guide table one after another. A row is a timeline at the gate, a dialogue, or a sequence of clicks.
/// </summary>
public static class NoviceGuideUtils
{
    // The delay before a dialogue, so that the player can see the result of his last action.
    private const float SecondsBeforeDialog = 1.2f;

    private static readonly Queue<GuideGroupMeta> _waiting = new();
    private static Action? _stop;

    public static bool IsPlaying { get; private set; }

    public static void StartGuideById(int id)
    {
        if (id == BattleGuide.Id) BattleGuide.Begin();
        else Play(id.ToString());
    }

    /// <summary>Plays guides that belong to an answer in a timeline. They begin after that timeline.</summary>
    public static void AddTimelineGuideAndPlay(List<string> ids)
    {
        foreach (string id in ids) Play(id);
    }

    /// <summary>Plays a row after those that are already waiting.</summary>
    public static void Play(GuideGroupMeta row)
    {
        _waiting.Enqueue(row);
        if (!IsPlaying) PlayNext();
    }

    /// <summary>Stops the current row and clears the queue.</summary>
    public static void Stop()
    {
        _waiting.Clear();
        _stop?.Invoke();
        _stop = null;
        IsPlaying = false;
    }

    private static void Play(string id)
    {
        if (GuideGroupMeta.Get(id) is { } row) Play(row);
        else Log.Warning($"there is no guide '{id}'");
    }

    private static void PlayNext()
    {
        _stop = null;
        IsPlaying = _waiting.Count > 0;
        if (!IsPlaying) return;
        var row = _waiting.Dequeue();
        int.TryParse(row.guidePara, out int number);
        if (row.tutorialType == TutorialType.TimeLine && States.Current is GateState gate && gate.Play(row.guidePara!, PlayNext))
            _stop = gate.Stop;
        else if (row.tutorialType == TutorialType.Sequence && GuideSequenceMeta.GetGroupList(number) is { } steps)
            _stop = new SequenceGuide(steps, PlayNext).Close;
        else if (row.tutorialType == TutorialType.Dialog) Talk(number);
        else
        {
            Log.Warning($"the guide '{row.id}' is passed over: there is no '{row.guidePara}' to play");
            PlayNext();
        }
    }

    private static void Talk(int group)
    {
        var talk = RoutineProvider.Instance.StartRoutine(TalkOnceCalm(group));
        _stop = () =>
        {
            RoutineProvider.Instance.StopRoutine(talk);
            DialogHelper.ClearDialog();
        };
    }

    private static IEnumerator TalkOnceCalm(int group)
    {
        float calm = States.Current is GateState ? SecondsBeforeDialog : 0;
        do
        {
            yield return null;
            bool isCalm = States.Current is { IsOnMap: true } && !PopupFacade.instance!.HasAnyPopup();
            calm = isCalm ? calm + Time.DeltaTime : 0;
        }
        while (calm < SecondsBeforeDialog);
        TownState.Current?.Hand.LetGo();
        DialogHelper.EasyStart(group, PlayNext);
    }
}
