/*
 * Keeps at most one conversation open. Open closes the previous one and the chat window before it
 * creates the screen, while the back button and Escape close it and reopen the chat window.
 */
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The window of one private conversation. It replaces the chat window, and its back button returns to the private tab there.
/// </summary>
public sealed class PrivateChatScreen : GameScreen
{
    /// <summary>
    /// The conversation on screen, or null. OnClosed clears it, so Open must close the old screen
    /// before it assigns the new one.
    /// </summary>
    private static PrivateChatScreen? _open;

    private readonly PrivateChatNewPanel _panel;

    private PrivateChatScreen(ChatPlayerVO partner) : base("UI/Chat/PrivateChat", UIManager.instance!.popLayer!)
    {
        _panel = Root.GetComponent<PrivateChatNewPanel>()!;
        Part<Label>("name").text = partner.name;
        OnClick("close", Close);
        OnClick("back", GoBack);
        OnEscape(GoBack);
        // Another interface is opening, or a place link was clicked, so the conversation gives way
        // without returning to the chat window.
        Listen("MSG_OPENUI", _ => Close());
        Listen(ChatPlaces.Opened, _ => Close());
        _panel.Show(partner);
        _panel.rightPage.chatView.bottomView.txtInput.isSelected = true;
    }

    public static void Open(ChatPlayerVO partner)
    {
        _open?.Close();
        if (ChatFrame.instance is { } window)
        {
            window.CloseUI();
            window.OnCloseUI();
        }
        _open = new PrivateChatScreen(partner);
    }

    protected override void OnClosed()
    {
        _panel.HideMask();
        _panel.Hide();
        _open = null;
    }

    private void GoBack()
    {
        Close();
        ChatFrame.Open((int)ChatType.PERSONAL);
        ChatFrame.instance!.OnOpenUI();
    }
}
