/*
 * Moves a progress bar from one value to another, with the tween base supplying the factor through
 * OnUpdate. Reads and writes go through value, which looks up the bar on first use.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Animates the value of a progress bar.</summary>
public class TweenProgress : WidgetTween
{
    public float from = 1, to = 1;
    private bool mCached;
    private ProgressBar? mProgressBar;

    public float value
    {
        get
        {
            Cache();
            return mProgressBar == null ? 0 : mProgressBar.value;
        }
        set
        {
            // Without a bar, writing does nothing and reading gives 0.
            Cache();
            if (mProgressBar == null) return;
            mProgressBar.value = value;
            if (mProgressBar.Fill != null) mProgressBar.Fill.UpdateAnchors();
            mProgressBar.ForceUpdate();
        }
    }

    /// <summary>Animates the fill amount of the object's sprite.</summary>
    public static TweenFill Begin(SceneObject of, float duration, float progress) => TweenFill.Begin(of, duration, progress);

    public void Cache()
    {
        if (mCached) return;
        // Set even if no bar is found, so the search runs once; a bar added later goes unnoticed.
        mCached = true;
        mProgressBar = GetComponent<ProgressBar>();
    }

    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;

    /// <summary>
    /// The clamp cuts off easing that overshoots: from 0.2 to 0.8, a factor of 0.5 gives 0.5 and
    /// 1.2 gives 0.8.
    /// </summary>
    protected override void OnUpdate(float factor, bool isFinished) => value = from + (to - from) * Math.Clamp(factor, 0, 1);
}
