using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows the icon of a special message and handles clicks on it.</summary>
public class ChatSignGroup : Component
{
    public const string ICO_REPORT = "ico_chat_report", ICO_RALLY = "ico_chat_rally", ICO_ALLIANCE = "ico_chat_alliance";
    public const string ICO_ASSISTANT = "ico_assistant";

    public SpriteWidget icoLaba = null!;
    public Label lblTip = null!;
    public Button ico = null!;
    [NotAuthored] public ChatSignVO? vo;

    public void Show(ChatSignVO vo)
    {
        this.vo = vo;
        this.SetShown(true);
        icoLaba.SetShown(true);
        var (sprite, tip) = vo.type switch
        {
            ChatSignType.REPORT => (ICO_REPORT, "chat.report.look"),
            ChatSignType.RALLY => (ICO_RALLY, "chat.alliancerally.join"),
            ChatSignType.ALLIANCE => (ICO_ALLIANCE, "chat.allianceinvite.accept"),
            ChatSignType.ASSISTANT => (ICO_REPORT, "chat.power.look"),
            _ => (null, null),
        };
        ico.SetShown(sprite != null);
        if (sprite != null) ico.normalSprite = sprite;
        lblTip.text = Language.GetContent(tip) ?? "";
        SceneObject.UpdateAllAnchors();
    }

    public void Hide()
    {
        icoLaba.SetShown(false);
        this.SetShown(false);
    }
}
