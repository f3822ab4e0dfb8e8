using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The tutorial at the start of the game: first the first puzzle, then the rows of the guide table's first group, each as one step.
/// The service stores the number of finished steps, so the opening continues after a restart. The world, the road and the chat are
/// locked until the last step is finished.
/// </summary>
public static class Opening
{
    public const int PuzzleSteps = 1;

    private const int GuideGroup = 1;

    // The last finished step is also kept here, because an answer of the service may be older than it.
    private static int _finished;
    private static Routine? _running;
    private static Listener? _states;

    public static bool IsRunning { get; private set; }
    public static bool IsBegun => Finished > 0 || HasWon;

    private static int Finished => Math.Max(_finished, PlayerModel.State.OpeningStep);

    private static bool HasWon => PlayerModel.State.LevelsWon > 0
        || InnermapMeta.Get(TownModel.Rules.Tables.Areas[TownModel.Town.AreasWon - 1].Id.ToString())!.defaultState == 0;

    /// <summary>
    /// Continues with the next step, from the title screen or the first puzzle. Goes to the town if all steps are finished.
    /// </summary>
    public static void Resume()
    {
        Stop();
        var rows = Rows();
        // A player who has wins but no finished step began in a version that had no opening, and skips it.
        if (Finished == 0 && HasWon || Finished >= PuzzleSteps + rows.Count)
        {
            States.GoHome();
            return;
        }
        SetRunning(true);
        _running = RoutineProvider.Instance.StartRoutine(Play(rows));
        _states = new Listener(States.Changed, state =>
        {
            if (state is TitleState) Stop();
        });
    }

    public static void FinishSteps(int count)
    {
        _finished = Math.Max(_finished, count);
        ServerLine.Ask(new CgFinishStep { Step = count }, PlayerModel.Take);
    }

    /// <summary>Skips the rest of the scene at the gate.</summary>
    public static void SkipGate()
    {
        FinishSteps(PuzzleSteps + Rows().FindLastIndex(row => row.tutorialType == TutorialType.TimeLine) + 1);
        Resume();
    }

    /// <summary>
    /// Marks all steps as finished. Used by automated runs of the game and by scenes, which mostly begin after the opening.
    /// </summary>
    public static void Pass() => FinishSteps(PuzzleSteps + Rows().Count);

    private static List<GuideGroupMeta> Rows()
    {
        var rows = new List<GuideGroupMeta>();
        GuideGroupMeta.tutorialGroupIdDic.TryGetValue(GuideGroup, out string? id);
        while (!string.IsNullOrEmpty(id) && GuideGroupMeta.Get(id) is { } row && !rows.Contains(row))
        {
            rows.Add(row);
            id = row.nextID;
        }
        return rows;
    }

    private static IEnumerator Play(List<GuideGroupMeta> rows)
    {
        for (int next = Math.Max(0, Finished - PuzzleSteps); next < rows.Count; next++)
        {
            bool isAtGate = rows[next].tutorialType == TutorialType.TimeLine;
            if (isAtGate) States.Go(new GateState());
            else if (TownState.Current == null) States.GoHome();
            // A player who has built ahead of the guide is not asked for that building any more.
            if (rows[next].tutorialType != TutorialType.Dialog || next + 1 == rows.Count || !SequenceGuide.HasBuilding(rows[next + 1]))
                NoviceGuideUtils.Play(rows[next]);
            while (NoviceGuideUtils.IsPlaying) yield return null;
            FinishSteps(PuzzleSteps + next + 1);
        }
        _running = null;
        Stop();
        if (TownState.Current == null) States.GoHome();
        Toast.Say("opening_over");
    }

    private static void Stop()
    {
        if (!IsRunning) return;
        if (_running != null) RoutineProvider.Instance.StopRoutine(_running);
        _running = null;
        _states?.Stop();
        NoviceGuideUtils.Stop();
        SetRunning(false);
    }

    private static void SetRunning(bool isRunning)
    {
        IsRunning = isRunning;
        MapFoot.SetLocked(FootTab.World, isRunning);
        MapFoot.SetLocked(FootTab.Battle, isRunning);
        MapFoot.SetLocked(FootTab.Chat, isRunning);
        MapFoot.ChatBarPlace.SceneObject.SetActive(!isRunning);
    }
}
