using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The header of a group in the friends list. A click opens or closes the group.</summary>
public class ChatFriendTypeItem : ViewListItem
{
    public static new readonly string TypeName = "ChatFriendTypeItem";

    public Color selectColor, unSelectColor, selectFontColor, unSelectFontColor;
    public SpriteWidget? bg;
    public Label label = null!;
    public Button? btn;
    public SceneObject arrow = null!;
    public RedPoint redPoint = null!;
    private ChatPlayerVO vo = new();

    public event Action<ChatPlayerVO>? extendHander;

    public override string Type => TypeName;

    public void SetData(ChatPlayerVO vo, string? userName)
    {
        this.vo = vo;
        label.text = vo.type == ChatPlayerType.NEW_FRIEND
            ? $"{Language.GetContent("chat.friend.newtype")} ({ChatManager.instance.GetChatPlayerList(userName).Count(IsRequest)})"
            : ChatManager.instance.GetFriendTypeTitle(vo.type, userName).Replace("(", " (");
        UpdateStatus();
        UpdateRedPoint(null);
    }

    public void OnExtend()
    {
        vo.isExtend = !vo.isExtend;
        UpdateStatus();
        extendHander?.Invoke(vo);
    }

    public void UpdateStatus() => arrow.Transform.LocalEulerAngles = new Vector3(0, 0, vo.isExtend ? -90 : 0);

    public void UpdateRedPoint(Message? message) =>
        redPoint.SetNumber(vo.type == ChatPlayerType.NEW_FRIEND ? ChatManager.instance.NewFriendCount : 0);

    public void Select()
    {
    }

    public void UnSelect()
    {
    }

    private static bool IsRequest(ChatPlayerVO row) => row.id > 0 && row.type == ChatPlayerType.NEW_FRIEND;

    private void OnCreated() => redPoint.SetNumber(0);

    private void OnActivated() => MessageDispatcher.AddListener(MsgDef.MSG_FRIEND_APPEND, UpdateRedPoint, immediate: true);

    private void OnDeactivated() => MessageDispatcher.RemoveListener(MsgDef.MSG_FRIEND_APPEND, UpdateRedPoint, immediate: true);
}
