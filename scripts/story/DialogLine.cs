using Cinderhold;

/// <summary>What somebody says; the speaker may be nobody.</summary>
public sealed record DialogLine(string Words, string Speaker = "", string Face = "", string Sound = "")
{
    public static DialogLine Of(StoryDialogueMeta line) =>
        new DialogLine(Language.GetContent(line.dialogue) ?? "", Language.GetContent(line.roleName) ?? "", line.roleMeta?.talkAsset ?? "", line.audio ?? "");
}
