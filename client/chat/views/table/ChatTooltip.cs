using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The menu over a bubble that copies or reports its message. The list does not scroll while it is open.</summary>
public class ChatTooltip : Component
{
    public Button btnCopy = null!, btnReport = null!;
    public Label lblCopy = null!, lblReport = null!;
    [NotAuthored] public SceneObject? trigger;
    private Transform? messageContainer;
    private ChatVO? vo;

    public ScrollView? ScrollView => GetComponentInParent<ScrollView>(true);

    public void Show(ChatVO? chat, SceneObject tipPos, SceneObject trigger)
    {
        if (ScrollView is { IsDragged: true }) return;
        (vo, this.trigger) = (chat, trigger);
        Transform.Position = tipPos.Transform.Position;
        SetScrollViewEnabled(false);
        // The menu is moved out of the list, which would clip it.
        if (vo != null && GetComponentInParent<ChatNewPanel>(true) is { } panel) AttachToContainer(panel.Transform);
        this.SetShown(true);
        if (vo != null) SceneObject.SendUp("ShowChatCellTooltipMenuMessage", this);
    }

    public void Hide()
    {
        AttachToContainer(messageContainer);
        this.SetShown(false);
        SetScrollViewEnabled(true);
    }

    public void ChangeTrigger(SceneObject trigger) => this.trigger = trigger;

    public void AttachToContainer(Transform? container)
    {
        if (Transform.Parent != container) Transform.SetParent(container);
    }

    public void SetScrollViewEnabled(bool isEnabled)
    {
        if (ScrollView is { } list) list.Enabled = isEnabled;
    }

    public void OnClickCopy()
    {
        if (vo != null) ClipboardManager.CopyToClipboard(vo.Src_msg);
        Hide();
    }

    public void OnReport()
    {
        if (vo != null) ChatManager.instance.SendReport(new ChatReportReq(vo.from_id, vo.Src_msg));
        Hide();
    }

    private void OnCreated()
    {
        lblCopy.text = Language.GetContent("common.copy");
        lblReport.text = Language.GetContent("common.reportchat");
        messageContainer = Transform.Parent;
        Hide();
    }
}
