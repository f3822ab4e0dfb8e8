using Cinderhold;

/// <summary>One line of a dialogue. The speaker is null for a line that nobody says.</summary>
public sealed record DialogLine(string Words, string Speaker = "", string Face = "", string Sound = "")
{
    public static DialogLine Of(StoryDialogueMeta line) =>
        new DialogLine(Language.GetContent(line.dialogue) ?? "", Language.GetContent(line.roleName) ?? "", line.roleMeta?.talkAsset ?? "", line.audio ?? "");
}
