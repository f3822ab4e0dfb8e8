using System.Collections.Generic;
using System.Linq;
using Cinderhold;

/// <summary>Guides for new players. So far each step is told in words.</summary>
public static class NoviceGuideUtils
{
    public static void StartGuideById(int id)
    {
        if (id == BattleGuide.Id) BattleGuide.Begin();
        else Tell(Steps(id));
    }

    public static void AddTimelineGuideAndPlay(List<string> ids) => Tell(ids.SelectMany(id => Steps(int.Parse(id))));

    private static IEnumerable<GuideSequenceMeta> Steps(int id) => GuideSequenceMeta.GetGroupList(id) ?? [];

    private static void Tell(IEnumerable<GuideSequenceMeta> steps)
    {
        var lines = steps.Select(step => new DialogLine(Language.GetContent(step.desc) ?? "")).ToList();
        if (lines.Count > 0) _ = new DialogBox(lines, 0, null);
    }
}
