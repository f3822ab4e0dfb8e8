using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// The clips that a skeleton plays. Clips on higher tracks override those on lower ones. Initializing the skeleton again creates a
/// new state without the listeners of the old one.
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

    /// <summary>Raised when a clip has ended; for a looping clip, after each pass.</summary>
    public event Action? Completed;

    /// <summary>Plays a clip. False when the figure has no clip of this name: then the present one continues.</summary>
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

    /// <summary>The clip that was last set on a track; "" for none.</summary>
    public string AnimationName(int track) => track < _tracks.Count && _tracks[track] is { } playing ? playing.Clip.Name : "";

    /// <summary>Stops a track. The figure keeps its present pose.</summary>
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

    /// <summary>Applies the clips to a pose. False when no clip plays.</summary>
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
