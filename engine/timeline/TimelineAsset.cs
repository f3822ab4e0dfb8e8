using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A scene that plays by the clock: tracks of clips. A <see cref="TimelineDirector"/> plays it.</summary>
public sealed class TimelineAsset : DataAsset
{
    public List<TimelineTrack> Tracks = [];

    /// <summary>Seconds, where it is not to end with its last clip or signal.</summary>
    public double Length;

    public double Duration
    {
        get
        {
            if (Length > 0) return Length;
            double end = 0;
            foreach (var track in Tracks)
            {
                foreach (var clip in track.Clips) end = Math.Max(end, clip.End);
                if (track is SignalTrack signals)
                    foreach (var signal in signals.Signals) end = Math.Max(end, signal.Time);
            }
            return end;
        }
    }
}
