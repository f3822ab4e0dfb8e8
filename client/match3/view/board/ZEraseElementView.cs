using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using game.FrameAnim;

namespace Cinderhold;

/// <summary>
/// Displays an element. The object "anchor" contains the object "content", which effects move and squeeze, and "content" contains
/// the object "root" with the picture.
/// </summary>
public partial class ZEraseElementView : ZEraseBaseView
{
    protected ZEraseElement _element = null!;

    /// <summary>The element's picture; null for views without one.</summary>
    [Authored] protected SpriteRenderer? _icon;

    protected readonly List<FrameAnimation> frameAnims = [];

    private ZEraseSpliceElementLayer? _elementGroundLayer;
    private ZEraseElementRigidBody? _body;
    private Transform? _anchor, _content, _root;
    private List<(SpriteRenderer Sprite, Color Before)>? _faded;
    private TweenSequence? _bounceSequence, _hitWallSequence;

    /// <summary>The ground that all elements of this kind share.</summary>
    public ZEraseSpliceElementLayer? elementViewLayer => _elementGroundLayer;
    public ZEraseElementRigidBody? body => _body;
    public Transform? anchor => _anchor;
    public Transform? content => _content;
    public Transform? root => _root;

    /// <summary>Prepares the view for an element.</summary>
    public virtual void InitElement(ZEraseElement element)
    {
        _element = element;
        SetAlpha(1);
        ResetRootPos();
        ResetFxState();
    }

    public void SetGroundLayer(ZEraseSpliceElementLayer? layer)
    {
        _elementGroundLayer = layer;
        ShowInGroundLayer(_element.coordinate, true);
    }

    public virtual void ShowInGroundLayer(ZCoordinate co, bool value)
    {
        if (_elementGroundLayer != null) _elementGroundLayer.UpdateCoordinate(co, value);
    }

    /// <summary>Releases the view from its element, and returns it to the pool or destroys it.</summary>
    public virtual void Release(bool cache)
    {
        ResetAllClipAnim();
        ShowInGroundLayer(_element.coordinate, false);
        ElementHighLightUtil.Instance?.SetElementHighLightState(false, _element);
        if (cache) ZEraseElementPool.Instance.PutElement(this, _element.template);
        else SceneObject.Destroy();
    }

    public virtual void SetSortingOrder(string layer, int order)
    {
    }

    public virtual void SetSortingOrder(int order)
    {
    }

    public virtual int GetSortingOrder() => 0;

    /// <summary>Returns all sprites of the view, which the caller may fade. <see cref="Reset"/> restores their colors.</summary>
    public List<SpriteRenderer> SpritesToFade()
    {
        var sprites = GetComponentsInChildren<SpriteRenderer>(includeInactive: true);
        _faded ??= sprites.ConvertAll(sprite => (sprite, sprite.Color));
        return sprites;
    }

    /// <summary>Resets the view before it is returned to the pool.</summary>
    public virtual void Reset()
    {
        SetAlpha(1);
        _faded?.ForEach(static faded =>
        {
            // The fade-out of the board may still be running.
            Tweens.Kill(faded.Sprite);
            faded.Sprite.Color = faded.Before;
        });
        _faded = null;
        EndBounce();
        // A hint may still be moving the view, and would continue to do so when the view shows its next element.
        if (_root is { } root && (root.LocalPosition, root.LocalScale.X) != (Vector3.Zero, 1)) Tweens.Kill(root, complete: true);
        ResetRootPos();
        Tweens.Kill(SceneObject);
    }

    public virtual void PlaySelectAnim()
    {
    }

    public virtual void PlayCombinedAnim()
    {
    }

    public virtual void PlayFallingAnim()
    {
    }

    public virtual void PlayPrewarPropsFillAnim()
    {
    }

    public virtual void ResetFxState()
    {
    }

    /// <summary>Plays the landing after a fall.</summary>
    /// <param name="speed">The speed in pixels per second.</param>
    public virtual void PlayFallEndAnim(float speed, bool isCollected) => DoBounce(speed);

    public virtual void PlayCollectAnim()
    {
    }

    public virtual void PlaySwapAnim()
    {
    }

    public virtual void PlayClickAnim()
    {
    }

    public virtual void PlayHighLightEffect()
    {
    }

    public virtual void StopHighLightEffect()
    {
    }

    /// <summary>Sets the element's picture, if it has one, and the sorting order of the element's layer.</summary>
    public void SetElementImg(ZEraseElement element, SpriteRenderer renderer, int offsetLayer)
    {
        var row = ZTableManager.Instance.GetM3ElementByID(element.name);
        if (row != null) renderer.SortingOrder = offsetLayer + ZEraseDefine.GetOrderLayerByOldLayer(row.Layer);
        var sprite = row == null ? null : ZEraseManager.Instance.GetElementResource(element.name);
        renderer.Enabled = sprite != null;
        if (sprite != null) renderer.Sprite = sprite;
    }

    public Vector2 CoordinateToPostion(ZCoordinate co) => co.ToMapPosition();

    public void SetPosition(ZCoordinate co) => SetPosition(co.ToMapPosition());

    public void SetPosition(Vector2 vec) => Transform.LocalPosition = new Vector3(vec, 0);

    public void SetVisiable(bool value) => SceneObject.SetActive(value);

    public Tween DoAlpha(float from, float to, float duration) =>
        Tweens.Between(0f, 1f, duration, t => SetAlpha(from + (to - from) * t)).WithTarget(SceneObject);

    public void PlayAnimation(string clipName, Action? callback = null) => LoadUtil.PlayAnimation(this, clipName, callback, 1);

    public void ResetAllClipAnim()
    {
        if (GetComponent<ClipPlayer>() is not { } player) return;
        player.Stop();
        player.Rewind();
        player.Clip = null;
    }

    // The scale's depth is 0 instead of 1, since the picture is flat.
    public void ResetRootPos()
    {
        ResetPlace(_anchor);
        ResetPlace(_content);
        ResetPlace(_root);
    }

    public void AddFrameAnim(FrameAnimation anim) => frameAnims.Add(anim);

    public void RemoveFrameAnim(FrameAnimation anim) => frameAnims.Remove(anim);

    /// <summary>Ends all frame animations of this view.</summary>
    public void RecycleFrameAnim()
    {
        for (int i = frameAnims.Count - 1; i >= 0; i--)
            if (i < frameAnims.Count)
                frameAnims[i].FinishAction();
        frameAnims.Clear();
    }

    protected virtual void OnCreated()
    {
        _body = GetComponent<ZEraseElementRigidBody>();
        _anchor = Transform.Find("anchor");
        _content = _anchor?.Find("content");
        _root = _content?.Find("root");
    }

    private static void ResetPlace(Transform? part)
    {
        if (part is null) return;
        part.LocalPosition = Vector3.Zero;
        part.LocalRotation = Quaternion.Identity;
        part.LocalScale = new Vector3(1, 1, 0);
    }
}
