using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The simple input bar: a single line without broadcasts, whose owner opens the emoji panel.</summary>
public class ChatBottomView : ChatInputBar
{
    public override void OnSendMessage()
    {
        if (!HasTextToSend()) return;
        if (!ChatManager.CheckChat(txtInput.value))
        {
            DoSending(true);
            ChatManager.instance.SendMessage(txtInput.value, false);
        }
        OnClear();
    }

    public override void ShowSoundInput() => PlaceInput(70, 518);

    public override void HideSoundInput() => PlaceInput(10, 578);

    protected override void StopSendingSteps() => CancelCalls();

    protected override void OnCreated()
    {
        base.OnCreated();
        txtInput.defaultText = Language.GetContent("chat.input.tip");
    }

    private void PlaceInput(float x, int width)
    {
        txtInput.SetX(x);
        txtInput.GetComponent<SpriteWidget>()!.width = width;
    }

    private void OnFrame()
    {
        if (Input.WasPressed(Key.Enter)) OnSendMessage();
    }
}
