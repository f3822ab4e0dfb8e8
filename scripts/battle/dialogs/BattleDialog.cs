using System;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;
using ZMatch3;

/// <summary>
/// The base of the dialogs in a battle. They use the battle's own dialog stack, which also destroys them. Their templates are in
/// resources/Match/Dialogs.
/// </summary>
public abstract class BattleDialog : GameScreen
{
    private readonly ZEraseMapController? _held;

    /// <param name="holdsBattle">Whether to pause the clock and the board while the dialog is open.</param>
    protected BattleDialog(string template, bool holdsBattle) : base(ZUIManager.Instance.PushDialog(template).SceneObject)
    {
        Dialog = Root.GetComponent<ZGameDialogBase>()!;
        // Tips are drawn above all dialogs and would cover the buttons.
        ZEventManager.Send(CloseTip.Create());
        // The board is paused explicitly: the battle's screen pauses only if it is directly below the dialog, and the screen of a
        // boss battle never does.
        _held = holdsBattle ? ZEraseManager.Instance.eraseController : null;
        _held?.Pause(true);
    }

    public bool IsOpen => Dialog != null && Dialog.isPushed;

    protected ZGameDialogBase Dialog { get; }

    public override void Close() => CloseThen(null);

    /// <summary>Makes a button close the dialog and then run an action. Further clicks on it have no effect.</summary>
    protected void OnChoice(string part, Action? chosen) => OnClick(part, () => CloseThen(chosen));

    private void CloseThen(Action? then)
    {
        if (!IsOpen) return;
        ZUIManager.Instance.PopDialog(Dialog, () =>
        {
            _held?.Resume();
            then?.Invoke();
        });
    }
}
