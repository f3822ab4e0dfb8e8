using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A sequence of timed clips on several tracks. A <see cref="TimelineDirector"/> plays it.</summary>
public sealed class TimelineAsset : DataAsset
{
    public List<TimelineTrack> Tracks = [];

    /// <summary>The length in seconds; 0 for the end of the last clip or signal.</summary>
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
