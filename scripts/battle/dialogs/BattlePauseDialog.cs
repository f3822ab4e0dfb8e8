using System;

/// <summary>The pause menu of a battle: continue, restart or leave.</summary>
public sealed class BattlePauseDialog : BattleDialog
{
    public BattlePauseDialog(Action again, Action leave) : base("PauseDialog", true)
    {
        OnChoice("goOn", null);
        OnChoice("again", again);
        OnChoice("leave", leave);
    }
}
