using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows a row of pictures on a texture widget. It runs while the component is enabled and its play state is on.</summary>
public class FrameAnimationUI : Component
{
    public Texture?[] frames = [];

    /// <summary>Pictures per second; a negative rate plays backwards.</summary>
    public int framerate = 30;
    public bool ignoreTimeScale;
    public bool loop;

    /// <summary>A factor for the speed, over the progress of the animation from 0 to 1.</summary>
    public AnimationCurve curve = new() { Keys = [new() { Time = 0, Value = 1 }, new() { Time = 1, Value = 1 }] };

    public Action? FinishEvent;
    public TextureWidget? spriteRenderer;

    private int currentFrameIndex = -1;
    private double timer;
    private float currentFramerate;
    private Texture? defaultSprite;
    private bool _playState;

    /// <summary>Returns to the start. The animation runs after <see cref="SetPlayState"/>.</summary>
    public void Play()
    {
        Reset();
        Enabled = true;
    }

    public void Reset()
    {
        currentFrameIndex = -1;
        timer = 0;
        _playState = false;
    }

    public void Stop()
    {
        Enabled = false;
        Reset();
    }

    public void Pause() => Enabled = false;

    public void PlayFromStopPos() => Enabled = true;

    public void SetPlayState(bool plays) => _playState = plays;

    private void OnFirstFrame()
    {
        spriteRenderer = GetComponentInChildren<TextureWidget>();
        if (spriteRenderer != null) defaultSprite = spriteRenderer.mainTexture;
    }

    private void OnFrame()
    {
        if (!_playState) return;
        if (frames.Length == 0)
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
            Show(defaultSprite);
            FinishEvent?.Invoke();
            if (!loop)
            {
                Enabled = false;
                return;
            }
        }
        currentFrameIndex = (next + frames.Length) % frames.Length;
        Show(frames[currentFrameIndex]);
        timer = now;
    }

    private void Show(Texture? frame)
    {
        if (spriteRenderer != null) spriteRenderer.mainTexture = frame;
    }
}
