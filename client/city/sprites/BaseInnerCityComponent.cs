using Cinderhold.Engine;
using ZAD.Framework;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>A component of a city object that loads a view of the scripts and shows it while its condition is true.</summary>
public class BaseInnerCityComponent(
    BaseComponentConfig? config, byte type, string? viewPath, bool refreshOnAppear, bool defaultCondition, EntityComponentView? vi)
    : IMapEntityComponent
{
    private string? _viewPath = viewPath;
    private InnerCityNodeBaseVO? _data;
    private LodEntity? _parent;
    private bool _loading, _loadCompleted, _recycled, _visible;

    public BaseComponentConfig? config { get; } = config;
    public byte type { get; set; } = type;
    public bool refreshOnEntityAppear { get; set; } = refreshOnAppear;
    public bool initialized { get; set; }
    public EntityComponentView? view { get; set; } = vi;
    public SceneObject? viewObject { get; set; }

    public bool canShow => _data != null && (_data.IsCompConditionComplete(type, defaultCondition) || IsNextUnLock(_data.metaId));

    /// <summary>Returns the city object. Set it to the display data of the object.</summary>
    public object? data
    {
        get => _data;
        set
        {
            if (value is not MapDisplayData display) return;
            _data = display.context as InnerCityNodeBaseVO;
            view?.SetDisplayDate(_data);
        }
    }

    /// <summary>
    /// Whether this is the next area to unlock. Its bubble is shown even if the levels of the city hall or the defense center are
    /// too low.
    /// </summary>
    public bool IsNextUnLock(string? metaID) =>
        type == MapEntityComponentType.EXPLORE_BUBBLE && !string.IsNullOrEmpty(metaID) &&
        SelfCityDataBrdige.DesignateNextUnLockMetaID == metaID &&
        InnermapMeta.Get(metaID)?.exploreNeedBuilding is BuildingMeta.GroupId.City or BuildingMeta.GroupId.DefenseCenter;

    public virtual void OnAdd(LodEntity entity) => _parent = entity;

    public virtual void OnReinitialize(LodEntity entity)
    {
        (_parent, _recycled) = (entity, false);
        if (string.IsNullOrEmpty(_viewPath)) FinishLoading();
        else if (!_loading)
        {
            _loading = true;
            InstantiatedObjectManager.instance.Get(_viewPath, OnViewLoaded, InstantiatedCachedType.Always, true);
        }
    }

    public virtual void OnUpdateCameraDistance(LodEntity entity, float distance, int lod) =>
        view?.OnUpdateCameraDistance(entity, distance, lod);

    public virtual void OnAppear()
    {
        _visible = true;
        if (_loadCompleted) ShowOrHideView();
    }

    public virtual void OnDisappear()
    {
        _visible = false;
        if (_loadCompleted) ShowOrHideView();
    }

    public virtual void OnRecycle(LodEntity entity)
    {
        _loadCompleted = false;
        _visible = false;
        _recycled = true;
        _parent = null;
        _data = null;
        _viewPath = null;
        view?.Dispose();
        PooledViews.GiveBack(viewObject);
        (view, viewObject) = (null, null);
    }

    public void Refesh() => view?.Refresh();

    public void SendNotification(string msg, object? body) => ApplicationFacade.instance.SendNotification(msg, body);

    private void OnViewLoaded(SceneObject? instance)
    {
        _loading = false;
        if (instance == null) return;
        if (_recycled)
        {
            PooledViews.GiveBack(instance);
            return;
        }

        viewObject = instance;
        FinishLoading();
    }

    private void FinishLoading()
    {
        if (_parent!.gameObject != null) view?.BindSkin(viewObject, _parent);
        view?.OnLoadComplete();
        ShowOrHideView();
        _loadCompleted = true;
    }

    private void ShowOrHideView()
    {
        if (!_visible)
        {
            view?.OnDisappear();
            return;
        }

        view?.OnAppear();
        view?.Refresh();
    }
}
