using System;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;
using ZMatch3;

/// <summary>A screen on the battle's own stack of dialogs. Its template lies in resources/Match/Dialogs, and the stack destroys it.</summary>
public abstract class BattleDialog : GameScreen
{
    private readonly ZEraseMapController? _held;

    /// <param name="holdsBattle">The battle is under way: its clock and its board wait for the dialog.</param>
    protected BattleDialog(string template, bool holdsBattle) : base(ZUIManager.Instance.PushDialog(template).SceneObject)
    {
        Dialog = Root.GetComponent<ZGameDialogBase>()!;
        // A tip is drawn over all dialogs, and would cover their buttons.
        ZEventManager.Send(CloseTip.Create());
        // The battle's screen pauses only when it is itself the dialog below, and that of a boss never does.
        _held = holdsBattle ? ZEraseManager.Instance.eraseController : null;
        _held?.Pause(true);
    }

    public bool IsOpen => Dialog != null && Dialog.isPushed;

    protected ZGameDialogBase Dialog { get; }

    public override void Close() => CloseThen(null);

    /// <summary>A button that closes the dialog and then acts, once however often it is clicked.</summary>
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
