using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays named rows of pictures, for the people on the map. The animation rests while no camera sees the sprite.</summary>
public class SpriteRendererAnimation : Component
{
    [Authored]
    public class SpritesDictionaryItem
    {
        public string mAniName = "";
        public List<Sprite> mSprites = [];
    }

    private const float LongestFrame = 1;

    public int frameIndex;
    [Authored] protected int mFPS = 30;
    [Authored] protected bool mLoop = true;
    [Authored] protected SpriteRenderer? mSpriteRenderer;
    private float mDelta;
    private bool mActive = true, mRewind;
    [Authored] protected List<SpritesDictionaryItem> mSprites = [];
    private string mcurAniName = "";
    private List<Sprite> mCurSprites = [];
    private bool mIsVisible = true;

    /// <summary>Starts the row of this name. When it plays already, it goes on unchanged.</summary>
    public void SetAnimationState(string aniName, bool loop)
    {
        if (mSprites.Count == 0 || string.IsNullOrEmpty(aniName) || aniName == mcurAniName || GetAnimation(aniName) is not { } sprites) return;
        (mcurAniName, mCurSprites) = (aniName, sprites);
        mLoop = loop;
        mActive = true;
        mRewind = false;
        mDelta = 0;
        frameIndex = 0;
        if (sprites.Count > 0) Show();
    }

    public void Play() => (mActive, mRewind) = (true, false);
    public void PlayBack() => (mActive, mRewind) = (true, true);
    public void Pause() => mActive = false;

    public bool ContainsKey(string key) => GetAnimation(key) != null;

    public List<Sprite>? GetAnimation(string aniName) => mSprites.Find(item => item.mAniName == aniName)?.mSprites;

    private void OnActivated()
    {
        if (mSpriteRenderer == null) mSpriteRenderer = GetComponent<SpriteRenderer>();
    }

    private void OnSeen() => mIsVisible = true;
    private void OnUnseen() => mIsVisible = false;

    private void OnFrame()
    {
        int count = mCurSprites.Count;
        if (!mIsVisible || !mActive || count < 2 || mFPS < 1) return;
        mDelta += float.Min(LongestFrame, Time.UnscaledDeltaTime);
        float step = 1f / mFPS;
        while (step < mDelta)
        {
            mDelta -= step;
            frameIndex += mRewind ? -1 : 1;
            if (frameIndex < 0 || frameIndex >= count)
            {
                frameIndex = mRewind ? count - 1 : 0;
                mActive = mLoop;
            }
            // A row that has ended keeps its last picture, although the index moves on.
            if (mActive) Show();
        }
    }

    private void Show()
    {
        if (mSpriteRenderer != null) mSpriteRenderer.Sprite = mCurSprites[frameIndex];
    }
}
