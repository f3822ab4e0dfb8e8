namespace Cinderhold.Engine;

/// <summary>A clip in its place on the time line, in seconds.</summary>
[Authored]
public sealed class TimelineClip
{
    public double Start;
    public double Duration;
    public string DisplayName = "";
    /// <summary>Where in its content it begins.</summary>
    public double ClipIn;
    public double Speed = 1;
    public PlayableAsset? Asset;

    public double End => Start + Duration;
}
