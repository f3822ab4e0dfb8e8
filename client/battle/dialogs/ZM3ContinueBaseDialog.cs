using System;
using GameEvents;

namespace Cinderhold;

/// <summary>
/// Offers to continue a battle that is about to be lost. When the dialog is closed, the caller that started the battle decides
/// whether it ends.
/// </summary>
public class ZM3ContinueBaseDialog : ZGameDialogBase
{
    protected ZEraseRuntimeData? runtimeData;

    /// <summary>Called once, with true if the player continues the battle by watching a video.</summary>
    private Action<bool>? callback;

    public virtual void Init(ZEraseRuntimeData runtime, Action<bool>? callback) => (runtimeData, this.callback) = (runtime, callback);

    public void OnPurchase()
    {
    }

    public override void OnClose()
    {
        // A second click must not ask again.
        if (isClosing) return;
        ZUIManager.Instance.PopDialog(this, () => GetEventComp().Send(EraseTryEndGame.Create(runtimeData, DoCallback)));
    }

    public void DoCallback(bool watchVideoContinue)
    {
        var call = callback;
        callback = null;
        call?.Invoke(watchVideoContinue);
    }
}
