using Cinderhold;

namespace ZUIEvents;

/// <summary>Sent when a dialog was pushed onto the stack and is about to open.</summary>
public sealed class DialogPush : ZGameEventBase<DialogPush>
{
    public string dialogName = "";
    public ZGameDialogBase? dialog;

    public static DialogPush Create(string dialogName, ZGameDialogBase? dialog)
    {
        var gameEvent = Create();
        gameEvent.dialogName = dialogName;
        gameEvent.dialog = dialog;
        return gameEvent;
    }
}

/// <summary>Sent when a dialog has opened.</summary>
public sealed class DialogPushFinish : ZGameEventBase<DialogPushFinish>
{
    public string dialogName = "";

    public static DialogPushFinish Create(string dialogName)
    {
        var gameEvent = Create();
        gameEvent.dialogName = dialogName;
        return gameEvent;
    }
}

/// <summary>Sent when a dialog was popped from the stack and is about to close.</summary>
public sealed class DialogPop : ZGameEventBase<DialogPop>
{
    public string dialogName = "";
    public ZGameDialogBase? dialog;

    public static DialogPop Create(string dialogName, ZGameDialogBase? dialog)
    {
        var gameEvent = Create();
        gameEvent.dialogName = dialogName;
        gameEvent.dialog = dialog;
        return gameEvent;
    }
}

/// <summary>Sent when a dialog has closed.</summary>
public sealed class DialogPopFinish : ZGameEventBase<DialogPopFinish>
{
    public string dialogName = "";

    public static DialogPopFinish Create(string dialogName)
    {
        var gameEvent = Create();
        gameEvent.dialogName = dialogName;
        return gameEvent;
    }
}

/// <summary>Closes all dialogs.</summary>
public sealed class ClearDialog : ZGameEventBase<ClearDialog>;
