using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A message as a row of a table view. The row can calculate its height for a message before it shows the message.</summary>
public class ChatNewItem : ViewListItem
{
    public const int SIGN_OFFSET = 40, TITLE_HEIGHT = 56, OFFSET = 90, BG_HEIGHT = 116, BG_OFFSET = 6;

    public static new readonly string TypeName = "ChatNewItem";

    /// <summary>1 in the template for the player's own messages, else 0.</summary>
    public int type;
    public GeneralPhoto userIco = null!;
    public Label lblTitle = null!, lblTime = null!, lblSrcContent = null!, lblVIP = null!;
    public SpriteWidget? arrow;
    public SpriteWidget src_bg = null!;
    public ChatSignGroup signGroup = null!;
    public SceneObject? tipPos;
    public ChatTooltip? Tooltip;

    public event Action<ChatVO>? OnClickUserInfoHandler;

    public override string Type => TypeName + type;

    protected ChatVO chatVO { get; private set; } = new();

    public void SetData(ChatVO vo)
    {
        chatVO = vo;
        userIco.Init(vo.from_icon, vo.from_avatar_skin);
        lblTime.text = ChatWidgets.Age(vo);
        signGroup.Hide();
        SetContent(vo);
        lblVIP.text = vo.IsVIP ? Language.GetContent("common_vip") + vo.vipLevel : "";
        if (vo.IsVIP) lblVIP.SetX(vo.IsSelf ? 102 : 136);
        lblTitle.SetX(vo.IsVIP ? vo.IsSelf ? 166 : 200 : vo.IsSelf ? -312 : 150);
    }

    public virtual void SetContent(ChatVO vo)
    {
        lblTitle.text = vo.title;
        ShowText(lblSrcContent, src_bg, vo.Src_msg, vo);
        ShowSign(signGroup, vo);
    }

    public virtual void ShowToolTip() => ShowToolTipOver(src_bg);

    public virtual bool OpenUrl() => Utils.OpenUrl(lblSrcContent);

    /// <summary>Returns the height of the row for a message. It is measured once and stored in the message.</summary>
    public virtual float GetItemHeight(ITranslator vo) => vo.ItemHeight != 0 ? vo.ItemHeight : vo.ItemHeight = GetHeight(vo);

    public virtual float GetHeight(ITranslator vo) => GetContentHeight(vo);

    public virtual float GetContentHeight(ITranslator vo) => Measure(lblSrcContent, vo.Src_msg, vo);

    public void OnClickChatBg()
    {
        if (!OpenUrl() && !chatVO.HasSign) ShowToolTip();
    }

    public void OnClickUserInfo()
    {
        if (!chatVO.IsSelf && !chatVO.IsSystem) OnClickUserInfoHandler?.Invoke(chatVO);
    }

    public void OnClickSign()
    {
        if (chatVO.IsAllianceInvite) SceneObject.SendUp(nameof(ChatAllianceView.OnAcceptHandler), chatVO);
    }

    protected static void ShowText(Label label, Widget bubble, string? text, ChatVO vo)
    {
        Utils.ConvertCoord(label, text ?? "");
        label.ShowMessage(label.text);
        bubble.height = label.height + SignHeight(vo) + BG_HEIGHT + BG_OFFSET;
    }

    protected static void ShowSign(ChatSignGroup group, ChatVO vo)
    {
        if (vo.HasSign) group.Show(vo.signVo!);
        else group.Hide();
    }

    protected static float Measure(Label label, string? text, ITranslator vo)
    {
        label.text = text ?? "";
        label.ProcessText();
        return label.height + SignHeight(vo) + TITLE_HEIGHT + OFFSET;
    }

    protected void ShowToolTipOver(Widget bubble)
    {
        if (Tooltip != null && !Tooltip.SceneObject.ActiveSelf) Tooltip.Show(chatVO, tipPos ?? bubble.SceneObject, bubble.SceneObject);
    }

    private static int SignHeight(ITranslator vo) => vo is ChatVO { HasSignHeight: true } ? SIGN_OFFSET : 0;
}
