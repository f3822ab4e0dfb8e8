/*
 * Numbers in the talkAssetType column, which StoryDialogueRoleMeta casts directly to this type.
 */
namespace Cinderhold;

public enum StoryMissionTalkAssetType
{
    Model = 0,
    Picture = 1,
    PlayerHead = 2,
}
