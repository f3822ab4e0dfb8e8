using System;
using System.Numerics;
using Cinderhold.Engine;

/// <summary>Shows the coins and goods of a win, and the buttons that lead on or back.</summary>
public sealed class BattleWonDialog : BattleDialog
{
    /// <param name="next">Called when the player chooses the next level; null if there is none, and the only button leads back.</param>
    public BattleWonDialog(int coins, Goods? goods, Action? next, Action leave) : base("WonDialog", false)
    {
        Part<Label>("coins").text = "+" + TownCounters.Format(coins);
        var line = Part("goods");
        line.SetActive(goods != null);
        if (goods != null) line.Transform.LocalPosition -= new Vector3(new CostLine(line).ShowGain(goods) * line.Transform.LocalScale.X / 2, 0, 0);
        Part("next").SetActive(next != null);
        Part("leave").SetActive(next != null);
        Part("goOn").SetActive(next == null);
        OnChoice("next", next);
        OnChoice("leave", leave);
        OnChoice("goOn", leave);
    }
}
