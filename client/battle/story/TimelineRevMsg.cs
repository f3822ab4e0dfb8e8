using System;
using System.Collections;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Repeats one part of a timeline after another, and plays effects that fly through its scene.</summary>
public class TimelineRevMsg : Component
{
    /// <summary>An effect that flies along a curve.</summary>
    [Authored]
    public class EffectInfo
    {
        public string effectName = "";
        public float durationTime;
        public Vector3 startPos, endPos, controlpos;

        /// <summary>The name of a child of the timeline's object that is hidden during the flight.</summary>
        public string followEffect = "";

        /// <summary>The time to which the timeline jumps when that child is shown again; negative for no jump.</summary>
        public float skipTime = -1;
    }

    private const double EndTime = 26.3;

    [NotAuthored] public TimelineDirector? director;

    /// <summary>The parts that are repeated, each as "start,end" in seconds.</summary>
    public string[] loopcliptime = [];

    /// <summary>
    /// The index of the part from whose start the background is stopped until <see cref="bgResumeTime"/>; -1 for never.
    /// </summary>
    public int stopIndex = -1;
    public float bgResumeTime = 24.566668f;
    [NotAuthored] public bool bgStop;

    /// <summary>
    /// Each entry is "x,y|child|time": the end position of an effect and, optionally, a child that is shown then and the time to
    /// which the timeline jumps.
    /// </summary>
    public string[] effects = [];
    public EffectInfo[] effectInfos = [];

    private float[] startLooptime = [], endLooptime = [];
    private int _currentIndex;

    private double Now => director == null ? 0 : director.Time;
    private bool IsLooping => _currentIndex >= 0 && _currentIndex < endLooptime.Length;

    // This property may be used before the component's first frame.
    private TimelineDirector? Director => director = director != null ? director : GetComponent<TimelineDirector>();

    public void Play() => Director?.Play();
    public void Stop() => Director?.Stop();
    public bool Playing() => Director?.State == PlayState.Playing;

    /// <summary>Repeats another part. With an index beyond the last part, the timeline plays to its end.</summary>
    public void Next(int index) => _currentIndex = index;

    public bool IsInLoopClip() =>
        endLooptime.Length == 0 || IsLooping && Now >= startLooptime[_currentIndex] && Now <= endLooptime[_currentIndex];

    public bool IsEndTime() => Now >= EndTime;

    public void RevMessage(string args)
    {
    }

    public Vector3 GetEffectEndPos(int index)
    {
        if (effects.ElementAtOrDefault(index) is not { } effect) return Vector3.Zero;
        string place = effect.Split('|')[0];
        return new Vector3(NumberAt(place, 0), NumberAt(place, 1), 0);
    }

    public SceneObject? PlayEffect(string effectname, SceneObject? effectobject)
    {
        int index = Array.FindLastIndex(effectInfos, info => info.effectName == effectname);
        return index < 0 || effectobject == null ? effectobject : PlayEffect(index, effectobject.Transform);
    }

    /// <param name="parent">The parent of the effect, which is moved along the curve.</param>
    public SceneObject? PlayEffect(int index, Transform parent)
    {
        if (effectInfos.ElementAtOrDefault(index) is not { } info) return null;
        if ((parent.Find(info.effectName) ?? LoadEffect(info.effectName, parent)) is not { } effect) return null;
        effect.LocalPosition = Vector3.Zero;
        effect.SceneObject.SetActive(true);
        parent.LocalPosition = info.startPos;
        effect.GetComponent<ParticleSystem>()?.Play();
        parent.DoBezier(info.controlpos, info.endPos, info.durationTime, ZEraseTweenExtension.Space.Self);
        if (info.followEffect != "" && Transform.Find(info.followEffect) is { } follower)
        {
            follower.SceneObject.SetActive(false);
            StartRoutine(ShowAfterFlight(info, follower.SceneObject));
        }
        return parent.SceneObject;
    }

    public void OnPlayEffectEnd(int index)
    {
        Log.Info("OnPlayEffectEnd index=" + index);
        string[] parts = effects.ElementAtOrDefault(index)?.Split('|') ?? [];
        if (parts.Length >= 3) JumpTo(NumberAt(parts[2], 0));
        if (parts.Length < 2) return;
        Log.Info("OnPlayEffectEnd effectname=" + parts[1]);
        if (Transform.Find(parts[1]) is not { } child) return;
        Log.Info("OnPlayEffectEnd effectname=" + parts[1] + "  trf!=null");
        child.SceneObject.SetActive(true);
    }

    /// <summary>Returns a number from a comma-separated text, or 0 if it is missing or invalid.</summary>
    private static float NumberAt(string text, int place) =>
        float.TryParse(text.Split(',').ElementAtOrDefault(place), CultureInfo.InvariantCulture, out float number) ? number : 0;

    private static Transform? LoadEffect(string name, Transform parent)
    {
        var effect = ResourceFacade.instance.LoadTemplate("Effects/Building/" + name, false);
        if (effect == null) return null;
        effect.Name = name;
        effect.Transform.SetParent(parent, false);
        return effect.Transform;
    }

    private void OnFirstFrame()
    {
        director = GetComponent<TimelineDirector>();
        startLooptime = [.. loopcliptime.Select(loop => NumberAt(loop, 0))];
        endLooptime = [.. loopcliptime.Select(loop => NumberAt(loop, 1))];
        _currentIndex = 0;
    }

    private void OnFrame()
    {
        if (endLooptime.Length == 0) return;
        if (IsLooping && Now >= endLooptime[_currentIndex]) JumpTo(startLooptime[_currentIndex]);
        if (stopIndex == -1) return;
        stopIndex = Math.Clamp(stopIndex, 0, startLooptime.Length - 1);
        bgStop = Now >= startLooptime[stopIndex] && Now <= bgResumeTime;
    }

    private IEnumerator ShowAfterFlight(EffectInfo info, SceneObject follower)
    {
        yield return new WaitSeconds(info.durationTime);
        if (info.skipTime >= 0) JumpTo(info.skipTime);
        if (follower != null) follower.SetActive(true);
    }

    private void JumpTo(float time)
    {
        if (Director is not { } playing) return;
        playing.Time = time;
        playing.Evaluate();
    }
}
