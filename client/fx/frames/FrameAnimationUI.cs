using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A flip-book for a texture widget. It runs while it is enabled and its play state is on.</summary>
public class FrameAnimationUI : Component
{
    public Texture?[] frames = [];

    /// <summary>Pictures a second; below 0 it runs backward.</summary>
    public int framerate = 30;
    public bool ignoreTimeScale;
    public bool loop;

    /// <summary>Multiplies the speed, over the course of the book.</summary>
    public AnimationCurve curve = new() { Keys = [new() { Time = 0, Value = 1 }, new() { Time = 1, Value = 1 }] };

    public Action? FinishEvent;
    public TextureWidget? spriteRenderer;

    private int currentFrameIndex = -1;
    private double timer;
    private float currentFramerate;
    private Texture? defaultSprite;
    private bool _playState;

    /// <summary>Sets it to its start; <see cref="SetPlayState"/> lets it run.</summary>
    public void Play()
    {
        Reset();
        Enabled = true;
    }

    public void Reset() => (currentFrameIndex, timer, _playState) = (-1, 0, false);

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
