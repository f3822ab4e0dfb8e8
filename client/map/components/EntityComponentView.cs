using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>
/// The base of the views of a city object's components, such as bubbles and scaffolds. The scripts derive their views from it.
/// </summary>
public class EntityComponentView : BaseScriptView
{
    public bool onGuide;
    public Transform? uiFollowTarget;

    protected InnerCityNodeBaseVO? _data;
    protected LodEntity? _lodEntity;

    /// <summary>The parent of the tutorial's effect. It is the view's own object unless a subclass sets another one.</summary>
    protected SceneObject? _guideEffectContainer;

    private readonly GuideEffectSlot _guide = new();

    public Transform? viewRoot { get; set; }

    public void BindSkin(SceneObject? viewObj, LodEntity part)
    {
        _guideEffectContainer = viewObj;
        _lodEntity = part;
        onGuide = false;
        if (viewObj != null) Replace(viewObj);
        AfterBindSkin();
    }

    public void SetDisplayDate(InnerCityNodeBaseVO? displayData)
    {
        if (displayData == _data) return;
        _data = displayData;
        OnDataChange();
    }

    /// <summary>Lets the view, which is a widget, follow a new anchor object on the map.</summary>
    public void AddFollowTarget(Transform? targetParent, string targetName)
    {
        if (uiFollowTarget != null) return;
        uiFollowTarget = PooledViews.NewAnchor(targetParent);
        uiFollowTarget.Name = targetName;
        ResetFollowTarget();
        PooledViews.Follow(sceneObject!, uiFollowTarget);
    }

    public virtual void AfterBindSkin()
    {
        viewRoot = GetViewRoot();
        if (sceneObject == null) return;
        sceneObject.Transform.SetParent(viewRoot, keepWorldPlacement: false);
        CommonUtil.ResetTransform(sceneObject.Transform);
    }

    /// <summary>Returns the parent of the view.</summary>
    public virtual Transform? GetViewRoot() => null;

    public virtual void OnDataChange()
    {
    }

    public virtual void ResetFollowTarget() => CommonUtil.ResetTransform(uiFollowTarget);

    public virtual void Refresh()
    {
    }

    public virtual void OnLoadComplete()
    {
    }

    public virtual void OnAppear()
    {
        if (sceneObject != null) sceneObject.SetActive(true);
    }

    public virtual void OnUpdateCameraDistance(LodEntity entity, float distance, int lod)
    {
    }

    public virtual void OnDisappear()
    {
        if (sceneObject != null) sceneObject.SetActive(false);
        RemoveGuide();
    }

    public virtual void AddGuide(Vector3 offset, int depth, string assetPath)
    {
        if (_guideEffectContainer == null) _guideEffectContainer = sceneObject;
        _guide.Add(sceneObject == null ? null : _guideEffectContainer, offset, depth, assetPath);
    }

    public virtual void RemoveGuide() => _guide.Remove(destroyWidgetNow: true);

    public virtual void BeforeViewDispose()
    {
    }

    public override void Dispose()
    {
        (_data, onGuide) = (null, false);
        RemoveGuide();
        PooledViews.StopFollowing(sceneObject);
        if (uiFollowTarget != null) SceneObjectPool.instance.Recycle(uiFollowTarget.SceneObject);
        uiFollowTarget = null;
        BeforeViewDispose();
        base.Dispose();
    }
}
