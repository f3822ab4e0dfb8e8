using System;
using Cinderhold.Engine;

namespace game.FrameAnim;

/// <summary>Shows a row of pictures on a sprite.</summary>
public class MultiFrameAnimation : FrameAnimation
{
    public Sprite?[] frames = [];

    /// <summary>Pictures per second; a negative rate plays backwards.</summary>
    public int framerate = 30;
    public bool ignoreTimeScale;
    public bool loop;

    /// <summary>A factor for the speed, over the progress of the animation from 0 to 1.</summary>
    public AnimationCurve curve = new() { Keys = [new() { Time = 0, Value = 1 }, new() { Time = 1, Value = 1 }] };

    private int currentFrameIndex = -1;
    private double timer;
    private float currentFramerate;

    public override void Reset() => currentFrameIndex = framerate < 0 ? frames.Length - 1 : -1;

    public void Stop()
    {
        Enabled = false;
        Reset();
    }

    public void Pause() => Enabled = false;

    public void PlayFromStopPos() => Enabled = true;

    public override void FinishAction()
    {
        base.FinishAction();
        currentFrameIndex = Math.Clamp(currentFrameIndex, 0, Math.Max(0, frames.Length - 1));
    }

    protected void OnFrame() => Do();

    protected override void Do()
    {
        if (frames.Length == 0 || spriteRenderer == null)
        {
            Enabled = false;
            return;
        }
        currentFramerate = curve.Evaluate((currentFrameIndex + 1f) / frames.Length) * framerate;
        if (currentFramerate == 0) return;
        double now = ignoreTimeScale ? Time.UnscaledNow : Time.Now;
        if (now - timer <= Math.Abs(1 / currentFramerate)) return;

        int next = currentFrameIndex + Math.Sign(currentFramerate);
        if (next < 0 || next >= frames.Length)
        {
            spriteRenderer.Sprite = defaultSprite;
            CompleteEvent?.Invoke();
            if (!loop)
            {
                FinishAction();
                return;
            }
            if (spriteRenderer == null) return; // the event's receiver has ended the animation
        }
        currentFrameIndex = (next + frames.Length) % frames.Length;
        spriteRenderer.Sprite = frames[currentFrameIndex];
        timer = now;
    }
}
