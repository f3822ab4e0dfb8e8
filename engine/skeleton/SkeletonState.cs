using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// What a skeleton plays. Clips on higher tracks move parts over those of lower ones. A skeleton that is set up anew gets
/// a new state, without those who listened to the old one.
/// </summary>
public sealed class SkeletonState(SkeletonData data)
{
    private sealed class Track(SkeletonClip clip, bool loops)
    {
        public readonly SkeletonClip Clip = clip;
        public readonly bool Loops = loops;
        public double Seconds;
        public bool HasEnded;
    }

    private readonly List<Track?> _tracks = [];

    /// <summary>A clip came to its end; one that loops does so each time.</summary>
    public event Action? Completed;

    /// <summary>False when the figure has no such clip: then what plays goes on.</summary>
    public bool SetAnimation(int track, string name, bool loop)
    {
        if (data.FindClip(name) is not { } clip)
        {
            Log.Warning($"skeleton {data.Name} has no clip '{name}'");
            return false;
        }
        while (_tracks.Count <= track) _tracks.Add(null);
        _tracks[track] = new Track(clip, loop);
        return true;
    }

    /// <summary>The clip that was set last on a track; "" for none.</summary>
    public string AnimationName(int track) => track < _tracks.Count && _tracks[track] is { } playing ? playing.Clip.Name : "";

    /// <summary>The figure stays as it stands.</summary>
    public void ClearTrack(int track)
    {
        if (track < _tracks.Count) _tracks[track] = null;
    }

    internal void Advance(float seconds)
    {
        for (int i = 0; i < _tracks.Count; i++)
        {
            if (_tracks[i] is not { HasEnded: false } track) continue;
            double before = track.Seconds;
            track.Seconds += seconds;
            float length = track.Clip.Length;
            if (track.Loops ? length <= 0 || Math.Floor(track.Seconds / length) <= Math.Floor(before / length) : track.Seconds < length) continue;
            track.HasEnded = !track.Loops;
            Completed?.Invoke();
        }
    }

    /// <summary>False when nothing plays.</summary>
    internal bool Pose(SkeletonPose pose)
    {
        bool any = false;
        for (int i = 0; i < _tracks.Count; i++)
        {
            if (_tracks[i] is not { } track) continue;
            if (!any) pose.Reset();
            any = true;
            float length = track.Clip.Length;
            pose.Take(track.Clip, (float)(track.Loops && length > 0 ? track.Seconds % length : Math.Min(track.Seconds, length)));
        }
        return any;
    }
}
