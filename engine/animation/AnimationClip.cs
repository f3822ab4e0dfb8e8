using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>What a clip does at its end. With Stay, its last frame is shown until another clip plays.</summary>
public enum ClipWrap { Once, Loop, PingPong, Stay }

/// <summary>A recorded animation of an object and its parts: curves on their values, sequences of sprites, and method calls.</summary>
public class AnimationClip : DataAsset
{
    /// <summary>A curve on one number, such as "scale.x" or "SpriteRenderer.color.a".</summary>
    [Authored]
    public sealed class Curve
    {
        /// <summary>The path of the animated object below the object that plays the clip; "" is that object itself.</summary>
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

    /// <summary>The clip's length in seconds.</summary>
    [Authored] public float Length { get; set; }
    /// <summary>The frame rate at which the clip was drawn.</summary>
    [Authored] public float FrameRate { get; set; } = 60;
    [Authored] public ClipWrap Wrap { get; set; }

    public List<Curve> Curves = [];
    public List<Pictures> PictureRows = [];
    /// <summary>The method calls, ordered by time.</summary>
    public List<ClipEvent> Events = [];

    public bool IsLooping => Wrap is ClipWrap.Loop or ClipWrap.PingPong;

    /// <summary>The time within the clip after so many seconds of playing.</summary>
    public float PlaceAt(double seconds, ClipWrap wrap)
    {
        if (Length <= 0) return 0;
        if (wrap is ClipWrap.Once or ClipWrap.Stay) return (float)Math.Clamp(seconds, 0, Length);
        double pass = Math.Floor(seconds / Length), place = seconds - pass * Length;
        return (float)(wrap == ClipWrap.PingPong && pass % 2 != 0 ? Length - place : place);
    }

    /// <summary>Makes the method calls that lie between two times of playing, the later one included.</summary>
    internal void Tell(SceneObject target, double from, double to, ClipWrap wrap, bool isFirst)
    {
        if (Events.Count == 0 || to < from) return;
        bool loops = wrap is ClipWrap.Loop or ClipWrap.PingPong && Length > 0;
        // When several passes of a loop were missed, only the calls of the last pass are made.
        long last = loops ? (long)(to / Length) : 0, first = loops ? Math.Max((long)(from / Length), last - 3) : 0;
        for (long pass = first; pass <= last; pass++)
            for (int i = 0; i < Events.Count; i++)
            {
                double within = wrap == ClipWrap.PingPong && pass % 2 != 0 ? Length - Events[i].Time : Events[i].Time, at = pass * (double)Length + within;
                if (at > from + 1e-6 && at <= to + 1e-6 || isFirst && at == from) Events[i].Tell(target);
            }
    }
}
