namespace Cinderhold.Engine;

/// <summary>A clip with its start and duration on the timeline, in seconds.</summary>
[Authored]
public sealed class TimelineClip
{
    public double Start;
    public double Duration;
    public string DisplayName = "";
    /// <summary>The time within the clip's content at which it begins.</summary>
    public double ClipIn;
    public double Speed = 1;
    public PlayableAsset? Asset;

    public double End => Start + Duration;
}
