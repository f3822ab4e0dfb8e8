/*
 * Reports guide groups whose guidePara leads nowhere: type "0" needs lines in StoryDialogue_XQB,
 * type "2" needs steps in GuideSequence_XQB, and other types are not checked.
 */
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>Checks that the dialogues and steps that guides refer to exist.</summary>
public sealed class GuidesLeadSomewhere : IGameDataCheck
{
    private const string Dialogue = "0", Sequence = "2";

    public IEnumerable<string> Run(GameData data)
    {
        // A step's id is its sequence's name plus two characters, so "1203" belongs to "12".
        // Shorter ids are skipped, as they leave no name.
        var sequences = data.Rows("GuideSequence_XQB").Select(row => row["id"]).Where(id => id.Length > 2).Select(id => id[..^2]).ToHashSet();
        foreach (var row in data.Rows("GuideGroup_XQB"))
        {
            string name = row["guidePara"];
            if (row["guideType"] == Dialogue && !data.Has("StoryDialogue_XQB", "groupID", name))
                yield return $"{row.Place}: guidePara names the dialogue '{name}', which has no lines";
            if (row["guideType"] == Sequence && !sequences.Contains(name))
                yield return $"{row.Place}: guidePara names the sequence '{name}', which has no steps";
        }
    }
}
