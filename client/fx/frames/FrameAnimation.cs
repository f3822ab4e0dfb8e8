using System;
using Cinderhold.Engine;
using KilnSDK;

namespace game.FrameAnim;

/// <summary>Swaps the picture of a sprite for a while, and gives it its own back.</summary>
public abstract class FrameAnimation : Component
{
    /// <summary>Found beside this object when none is set.</summary>
    public SpriteRenderer? spriteRenderer;

    [NotAuthored] public Sprite? defaultSprite;
    public Action? CompleteEvent;
    public Action? FinishEvent;

    /// <summary>Above 0 it ends after so many seconds.</summary>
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

    /// <summary>Ends it at once.</summary>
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
