/*
 * Loads a view for a map object and keeps it above the object by letting it follow an anchor.
 * Setting the data obtains a context from the factory; OnReinitialize then requests the view by
 * the context's path, and OnViewLoaded attaches, places and fills it. The component may be shown
 * or hidden before the view arrives, so _visible keeps that state until then. OnRecycle ends the
 * cycle by giving back the view, the anchor and the context.
 */
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>A component of a map object that loads a view of the interface and displays it above the object.</summary>
public abstract class BaseMapEntityUIComponent : IMapEntityComponent
{
    public interface IUIContextFactory
    {
        UIComponentContext? GetContext(object? data);
        void Clear();
    }

    /// <summary>Whether the next data is applied even if it is the same object as before.</summary>
    public bool forceUpdate;

    public SceneObject? viewObject;

    protected IUIContextFactory? _factory;
    protected UIComponentContext? _context;
    protected LodEntity? _parent;

    private readonly GuideEffectSlot _guide = new();
    private object? _data;
    private bool _visible;
    private uint _viewTicket;

    protected BaseMapEntityUIComponent()
    {
    }

    protected BaseMapEntityUIComponent(IUIContextFactory factory, byte type) => (_factory, this.type) = (factory, type);

    public virtual byte type { get; set; }
    public abstract bool canShow { get; }
    public abstract bool refreshOnEntityAppear { get; }

    public virtual object? data
    {
        get => _data;
        set
        {
            // An object that was changed in place does not reach the factory again unless
            // forceUpdate is set, which lasts for one applied assignment.
            if (!forceUpdate && ReferenceEquals(value, _data)) return;
            _data = value;
            _context = _factory!.GetContext(value);
            OnCreateComponentContex(value);
            forceUpdate = false;
        }
    }

    public virtual bool initialized { get; set; }
    public virtual Transform? uiFollowTarget { get; set; }
    public virtual BaseScriptView? uiView { get; set; }

    public abstract void OnCreateComponentContex(object? data);
    public abstract Transform? GetViewParent();
    public abstract void RefreshView(object? viewData);

    public virtual void OnAdd(LodEntity entity) => _parent = entity;

    public virtual void OnReinitialize(LodEntity entity)
    {
        _parent = entity;
        // The data must be set first, and _context must not be null here. A factory that returns
        // null for unsuitable data therefore needs a canShow that is false for the same data.
        _viewTicket = InstantiatedObjectManager.instance.Get(_context!.viewPath!, OnViewLoaded, InstantiatedCachedType.Always, true);
    }

    public virtual void OnUpdateCameraDistance(LodEntity entity, float distance, int lod)
    {
    }

    public virtual void OnAppear()
    {
        // Stored before the check because the view may still be loading; OnViewLoaded then
        // activates the instance according to this value.
        _visible = true;
        if (viewObject == null) return;
        viewObject.SetActive(true);
        RefreshView(_context?.viewData);
    }

    public virtual void OnDisappear()
    {
        _visible = false;
        if (viewObject != null) viewObject.SetActive(false);
        RemoveGuide();
    }

    public abstract BaseScriptView? CreateView(SceneObject viewObject);

    /// <summary>
    /// Without a view the slot receives null and loads nothing, so a call made before the view
    /// exists must be repeated later.
    /// </summary>
    public virtual void AddGuide(Vector3 offset, int depth, string assetPath) =>
        _guide.Add(uiView?.sceneObject == null ? null : viewObject, offset, depth, assetPath);

    public virtual void RemoveGuide() => _guide.Remove(destroyWidgetNow: false);

    public virtual void BeforeViewDispose()
    {
    }

    public virtual void OnRecycle(LodEntity entity)
    {
        forceUpdate = false;
        // The request must be canceled. Otherwise a component that is reused before its view was loaded would receive two views.
        InstantiatedObjectManager.instance.Unreqest(_viewTicket);
        RemoveGuide();
        // Subclasses are called while uiView, viewObject and _context are still set, so they can
        // detach what they added to the view.
        BeforeViewDispose();
        uiView?.Dispose();
        uiView = null;
        if (uiFollowTarget != null) SceneObjectPool.instance.Recycle(uiFollowTarget.SceneObject);
        uiFollowTarget = null;
        // The instance goes back to a pool, so its follower is destroyed first; otherwise the next
        // user would get a view tied to the old anchor.
        PooledViews.StopFollowing(viewObject);
        PooledViews.GiveBack(viewObject);
        // The factory may put the context into a shared pool here, which is why _context is
        // dropped below and must not be used afterwards.
        _factory?.Clear();
        viewObject = null;
        _data = null;
        _context = null;
        _visible = false;
    }

    public void SendNotification(string msg, object? body) => ApplicationFacade.instance.SendNotification(msg, body);

    private void OnViewLoaded(SceneObject? instance)
    {
        if (instance == null) return;
        if (uiFollowTarget == null) MakeAnchor();
        viewObject = instance;
        instance.Transform.SetParent(GetViewParent(), keepWorldPlacement: false);
        CommonUtil.ResetTransform(instance.Transform);
        instance.SetActive(_visible);
        uiView = CreateView(instance);
        PooledViews.Follow(instance, uiFollowTarget);
        RefreshView(_context?.viewData);
    }

    private void MakeAnchor()
    {
        var anchor = PooledViews.NewAnchor(_context?.uifollowParent != null ? _context.uifollowParent : _parent!.gameObject.Transform);
        uiFollowTarget = anchor;
        if (_context != null) (anchor.LocalPosition, anchor.Name) = (_context.offset, _context.targetName);
    }
}
