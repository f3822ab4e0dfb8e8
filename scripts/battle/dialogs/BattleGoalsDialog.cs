using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Shows the goals and the limit of a level as it begins. The dialog closes after a while, or with a click.</summary>
public sealed class BattleGoalsDialog : BattleDialog
{
    private const float GoalWidth = 220, GoalsAtFullSize = 4;

    public BattleGoalsDialog(ZEraseRuntimeData battle) : base("TargetDialog", false)
    {
        var display = (ZM3GameTargetDisplayDialog)Dialog;
        display.Init(battle, false);
        if (battle.goal.IsCoinGoal) display.coinDescText.Text = Language.GetContent("TID_UI_MULTIPLY_COINS_DESC");
        else Arrange(battle.goal.targets);
        Part<Label>("limit").text = battle.mode == ZMapMode.TIME
            ? Language.GetContent("battle_goals_seconds", ((int)battle.timeLeft).ToString())
            : Language.GetContent("battle_goals_moves", battle.moveLeft.ToString());
        OnClick("touch", display.OnClose);
    }

    /// <summary>Centers the goals in their row. A goal with a target of 0 is left out: it only grows during the battle.</summary>
    private void Arrange(ZLevelTargetData[] goals)
    {
        var slots = Parts("goals");
        int shown = 0;
        for (int i = 0; i < goals.Length && i < slots.Length; i++)
        {
            slots[i].SetActive(goals[i].need > 0);
            if (goals[i].need > 0) slots[i].Transform.LocalPosition = new Vector3(shown++ * GoalWidth, 0, 0);
        }
        var row = Part("row").Transform;
        float scale = Math.Min(1, GoalsAtFullSize / Math.Max(1, shown));
        row.LocalScale = new Vector3(scale);
        row.LocalPosition = row.LocalPosition with { X = -(shown - 1) * GoalWidth * scale / 2 };
    }
}
