using System;
using Cinderhold.Engine;

/// <summary>The coins of a win, and the way on.</summary>
public sealed class BattleWonDialog : BattleDialog
{
    /// <param name="next">Null when no level follows: one button leads back.</param>
    public BattleWonDialog(int coins, Action? next, Action leave) : base("WonDialog", false)
    {
        Part<Label>("coins").text = "+" + coins;
        Part("next").SetActive(next != null);
        Part("leave").SetActive(next != null);
        Part("goOn").SetActive(next == null);
        OnChoice("next", next);
        OnChoice("leave", leave);
        OnChoice("goOn", leave);
    }
}
