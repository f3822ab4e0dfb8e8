using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The banner at the top of the screen: the two latest broadcasts, the newer one below.</summary>
public class ChatBroadcastGroup : Component
{
    public const float offsetY = -60;

    private const float BelowTop = 145;

    public ChatBroadcast slot0 = null!, slot1 = null!;

    /// <summary>Shows the broadcasts that are waiting.</summary>
    public void Show()
    {
        this.SetShown(true);
        FitScreen();
        while (BroadCastManager.instance.GetBroadMessage() is { } message)
        {
            switch (slot0.SceneObject.ActiveSelf, slot1.SceneObject.ActiveSelf)
            {
                case (false, false):
                    slot0.Show(message);
                    slot0.PlaceAt(0, offsetY);
                    break;
                case (true, var areBothShown):
                    Arrange(swap: areBothShown);
                    slot1.Show(message);
                    break;
            }
        }
    }

    public void Hide()
    {
        slot0.SetShown(false);
        slot1.SetShown(false);
    }

    private void OnCloseSlot0()
    {
        if (slot1.SceneObject.ActiveSelf) Arrange(swap: true);
    }

    private void OnCloseSlot1()
    {
    }

    private void Arrange(bool swap)
    {
        if (swap) (slot0, slot1) = (slot1, slot0);
        (slot0.hideCallback, slot1.hideCallback) = (OnCloseSlot0, OnCloseSlot1);
        slot0.PlaceAt(0, 0);
        slot1.PlaceAt(0, offsetY);
    }

    private void FitScreen() => this.PlaceAt(0, UiUtils.screenHeight / 2f - BelowTop);

    // The window may be resized while a broadcast is shown.
    private void OnFrame() => FitScreen();

    private void OnCreated()
    {
        Arrange(swap: false);
        FitScreen();
        Hide();
        this.SetShown(false);
    }
}
