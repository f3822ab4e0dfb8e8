using System;
using Cinderhold.Engine;
using KilnSDK;

namespace game.FrameAnim;

/// <summary>Replaces the picture of a sprite for some time, then restores it.</summary>
public abstract class FrameAnimation : Component
{
    /// <summary>The sprite whose picture changes. When empty, Init looks for one below the parent object.</summary>
    public SpriteRenderer? spriteRenderer;

    [NotAuthored] public Sprite? defaultSprite;
    public Action? CompleteEvent;
    public Action? FinishEvent;

    /// <summary>The seconds after which the animation ends; 0 for no limit.</summary>
    public float duration;

    private bool isClearSprite;

    public virtual void Play()
    {
        Reset();
        Enabled = true;
        if (duration > 0) ZTimerManager.Instance.Schedule(duration, WaitFinish);
        Do();
    }

    public virtual void Reset()
    {
    }

    protected virtual void Do()
    {
    }

    public virtual void Init(float duration)
    {
        this.duration = duration;
        if (spriteRenderer == null)
        {
            isClearSprite = true;
            spriteRenderer = Transform.Parent?.SceneObject.GetComponentInChildren<SpriteRenderer>();
        }
        defaultSprite = spriteRenderer == null ? null : spriteRenderer.Sprite;
    }

    /// <summary>Ends the animation and restores the sprite.</summary>
    public virtual void FinishAction()
    {
        if (spriteRenderer != null) spriteRenderer.Sprite = defaultSprite;
        if (isClearSprite) spriteRenderer = null;
        Enabled = false;
        FinishEvent?.Invoke();
    }

    private void WaitFinish()
    {
        if (duration > 0) FinishAction();
    }
}
