using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The widgets of a row in a list of private talks.</summary>
internal sealed record ChatTalkRow(GeneralPhoto Head, Label Title, Label Summary, Label Time, SpriteWidget StrangerMark, Label StrangerText)
{
    public void Show(ChatTypeVO talk)
    {
        Head.Init(talk.userIco, talk.userAvatarFrame);
        Title.text = ChatWidgets.Tagged(talk.PartnerName.Tag, talk.PartnerName.Name);
        Summary.ShowMessage(talk.lastMessageSummary);
        Time.text = talk.lastMesageTime;
        StrangerText.text = Language.GetContent("chat.tempchat");
        StrangerMark.SetShown(!ChatManager.instance.IsFriendWithMe(talk.typeid));
    }
}
