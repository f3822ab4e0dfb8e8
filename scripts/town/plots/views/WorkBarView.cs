using System;
using Cinderhold.Engine;

/// <summary>The bar over a scaffold: how far the work has come, and how long it still takes.</summary>
public sealed class WorkBarView(BuildingPlot building) : OverheadView(building)
{
    public const string Template = "UI/Town/WorkBar";

    private const int EmptyWidth = 24, FullWidth = 120;

    private int _shownSeconds = -1;
    private long _finishAt;
    private float _whole;

    /// <summary>"0:42", or "1:05:00" from an hour on.</summary>
    public static string Clock(int seconds) =>
        seconds < 3600 ? $"{seconds / 60}:{seconds % 60:00}" : $"{seconds / 3600}:{seconds / 60 % 60:00}:{seconds % 60:00}";

    public override void OnLoadComplete()
    {
        base.OnLoadComplete();
        _shownSeconds = -1;
    }

    public override void Refresh()
    {
        if (sceneObject == null || TownModel.Rules.NextLevelOf(Building.Plot) is not { } next) return;
        float left = Math.Max(0, Building.Plot.FinishAt - TownModel.Now) / 1000f;
        // A ruin has a time of its own, which the plot does not tell: the longest wait that was seen is the whole.
        _whole = Building.Plot.FinishAt == _finishAt ? _whole : Math.Max(left, next.Seconds);
        _finishAt = Building.Plot.FinishAt;
        ((SpriteWidget)Part("fill")).width = (int)(FullWidth - (FullWidth - EmptyWidth) * left / Math.Max(_whole, 1));
        int seconds = (int)MathF.Ceiling(left);
        if (seconds != _shownSeconds) ((Label)Part("time")).text = Clock(_shownSeconds = seconds);
    }
}
