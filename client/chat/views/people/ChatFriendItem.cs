using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A player in the friends list. His head is gray while he is offline.</summary>
public class ChatFriendItem : ViewListItem
{
    public static new readonly string TypeName = "ChatFriendItem";

    public GeneralPhoto ico = null!;
    public Label labelName = null!;
    public BoxCollider boxCollider = null!;
    public SceneObject select = null!;
    [NotAuthored] public Action<ChatPlayerVO>? OnExtendHandler;
    private ChatPlayerVO vo = new();

    public event Action<ChatPlayerVO>? OnClickItemHandler;

    public override string Type => TypeName;

    public void SetData(ChatPlayerVO vo)
    {
        this.vo = vo;
        ico.SetShown(true);
        labelName.SetShown(true);
        boxCollider.Enabled = true;
        ico.Init(vo.PhotoOrEmpty, vo.avatarFrame);
        labelName.text = ChatWidgets.Tagged(vo.allianceTag, vo.name);
        this.SetShown(vo.isExtend);
        select.SetActive(vo.isClickSelect);
        if (vo.isOnline) TurnNormal();
        else TurnGray();
    }

    public void OnClickItem()
    {
        if (OnClickItemHandler == null) return;
        vo.isClickSelect = true;
        OnClickItemHandler(vo);
    }

    public void TurnNormal() => ico.Tint(Color.White);

    public void TurnGray() => ico.Tint(Color.Gray);

    private void OnCreated() => select.SetActive(false);
}
