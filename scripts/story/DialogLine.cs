using Cinderhold;

/// <summary>One line of a dialogue. The speaker is empty for a line that nobody says.</summary>
public sealed record DialogLine(string Words, string Speaker = "", string Face = "", string Sound = "")
{
    private const string HeadPrefix = "head_", FacePrefix = "role_";

    public static DialogLine Of(StoryDialogueMeta line) =>
        new DialogLine(Language.GetContent(line.dialogue) ?? "", Language.GetContent(line.roleName) ?? "", FaceOf(line.roleMeta), line.audio ?? "");

    /// <summary>
    /// Returns the name of the speaker's picture. The player's picture follows the head in his profile; the table contains the one for
    /// a profile without a chosen head.
    /// </summary>
    private static string FaceOf(StoryDialogueRoleMeta? role)
    {
        string head = PlayerModel.State.Head;
        return role?.talkAssetType == StoryMissionTalkAssetType.PlayerHead && head.StartsWith(HeadPrefix)
            ? FacePrefix + head.Substring(HeadPrefix.Length)
            : role?.talkAsset ?? "";
    }
}
