using System;

/// <summary>The battle waits: go on, begin again, or leave.</summary>
public sealed class BattlePauseDialog : BattleDialog
{
    public BattlePauseDialog(Action again, Action leave) : base("PauseDialog", true)
    {
        OnChoice("goOn", null);
        OnChoice("again", again);
        OnChoice("leave", leave);
    }
}
