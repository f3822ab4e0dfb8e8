using System;
using Cinderhold.Engine;

/// <summary>The progress bar above a scaffold, with the remaining time.</summary>
public sealed class WorkBarView(BuildingPlot building) : OverheadView(building)
{
    public const string Template = "UI/Town/WorkBar";

    private const int EmptyWidth = 24, FullWidth = 120;

    private int _shownSeconds = -1;
    private long _finishAt;
    private float _whole;

    /// <summary>Formats a time as "0:42", or as "1:05:00" if it is an hour or longer.</summary>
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
        // The rebuilding of a ruin takes its own time, which the plot's data does not contain. So the longest remaining time that
        // was seen counts as the whole.
        _whole = Building.Plot.FinishAt == _finishAt ? _whole : Math.Max(left, next.Seconds);
        _finishAt = Building.Plot.FinishAt;
        ((SpriteWidget)Part("fill")).width = (int)(FullWidth - (FullWidth - EmptyWidth) * left / Math.Max(_whole, 1));
        int seconds = (int)MathF.Ceiling(left);
        if (seconds != _shownSeconds) ((Label)Part("time")).text = Clock(_shownSeconds = seconds);
    }
}
