using System;
using System.Collections;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Plays the conversations of the story. Each belongs to an area and begins in the town, once that area is won and its fog has burned
/// away. The service remembers which ones the player has heard, so a restart neither loses nor repeats one.
/// </summary>
public static class AreaTalk
{
    private const float SecondsBetweenLooks = 0.2f, SecondsOfCalm = 1.2f;

    /// <summary>Begins to watch the town. Called once, when the map opens.</summary>
    public static void Begin() => RoutineProvider.Instance.StartRoutine(Watch());

    private static bool IsTownCalm => States.Current is TownState { IsBusy: false, Hand: { HasMenu: false, Placed: null } }
        && !Opening.IsRunning && !TownLand.Current!.IsRevealing && !Question.IsShown && !PopupFacade.instance!.HasAnyPopup()
        && ChatFrame.instance is not { IsOpen: true };

    private static IEnumerator Watch()
    {
        int areasSeen = 0;
        float calm = 0;
        while (true)
        {
            yield return new WaitRealSeconds(SecondsBetweenLooks);
            if (areasSeen == TownModel.Town.AreasWon) continue;
            calm = IsTownCalm ? calm + SecondsBetweenLooks : 0;
            if (calm < SecondsOfCalm) continue;
            areasSeen = TownModel.Town.AreasWon;
            Play(TownModel.Rules.Tables.Areas[areasSeen - 1].Id);
        }
    }

    private static void Play(int area)
    {
        if (!int.TryParse(InnermapMeta.Get(area.ToString())!.innermapMissionId, out int mission)) return;
        if (StoryDialogueMeta.array.Find(line => Array.IndexOf(line.innermapMissionId, mission) >= 0) is not { groupID: var group }) return;
        string name = "talk_" + group;
        if (Array.IndexOf(PlayerModel.State.RulesRead.Split(' '), name) >= 0) return;
        // They talk beside the fire.
        TownState.Current!.Camera.FlyHome();
        DialogHelper.EasyStart(group, () => ServerLine.Ask(new CgReadRule { Rule = name }, PlayerModel.Take));
    }
}
