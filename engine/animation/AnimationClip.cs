using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>What a clip does at its end. A clip that stays shows its last moment until something else plays.</summary>
public enum ClipWrap { Once, Loop, PingPong, Stay }

/// <summary>A recorded movement of an object and its parts: curves on their values, pictures in turn, and calls on the way.</summary>
public class AnimationClip : DataAsset
{
    /// <summary>A curve on one number: "scale.x", "SpriteRenderer.color.a".</summary>
    [Authored]
    public sealed class Curve
    {
        /// <summary>Of the moved object below the one that plays; "" for itself.</summary>
        public string Path = "";
        public string Member = "";
        public AnimationCurve Values = new();
    }

    /// <summary>Sprites that are shown one after another, such as the steps of a walk.</summary>
    [Authored]
    public sealed class Pictures
    {
        public string Path = "";
        public string Member = "";
        public float[] Times = [];
        public Sprite?[] Shown = [];
    }

    /// <summary>In seconds.</summary>
    [Authored] public float Length { get; set; }
    /// <summary>In how many steps a second it was drawn.</summary>
    [Authored] public float FrameRate { get; set; } = 60;
    [Authored] public ClipWrap Wrap { get; set; }

    public List<Curve> Curves = [];
    public List<Pictures> PictureRows = [];
    /// <summary>In order of time.</summary>
    public List<ClipEvent> Events = [];

    public bool IsLooping => Wrap is ClipWrap.Loop or ClipWrap.PingPong;

    /// <summary>Where in the clip it is after some seconds of playing.</summary>
    public float PlaceAt(double seconds, ClipWrap wrap)
    {
        if (Length <= 0) return 0;
        if (wrap is ClipWrap.Once or ClipWrap.Stay) return (float)Math.Clamp(seconds, 0, Length);
        double pass = Math.Floor(seconds / Length), place = seconds - pass * Length;
        return (float)(wrap == ClipWrap.PingPong && pass % 2 != 0 ? Length - place : place);
    }

    /// <summary>Makes the calls that lie between two moments of playing, the later one included.</summary>
    internal void Tell(SceneObject target, double from, double to, ClipWrap wrap, bool isFirst)
    {
        if (Events.Count == 0 || to < from) return;
        bool loops = wrap is ClipWrap.Loop or ClipWrap.PingPong && Length > 0;
        // After a long absence the last pass speaks for all that were missed.
        long last = loops ? (long)(to / Length) : 0, first = loops ? Math.Max((long)(from / Length), last - 3) : 0;
        for (long pass = first; pass <= last; pass++)
            for (int i = 0; i < Events.Count; i++)
            {
                double within = wrap == ClipWrap.PingPong && pass % 2 != 0 ? Length - Events[i].Time : Events[i].Time, at = pass * (double)Length + within;
                if (at > from + 1e-6 && at <= to + 1e-6 || isFirst && at == from) Events[i].Tell(target);
            }
    }
}
