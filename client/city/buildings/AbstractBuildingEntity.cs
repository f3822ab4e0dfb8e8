using System;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework;
using ZAD.Framework.Map;
using ZAD.Game.Map.Component;
using static ZAD.Framework.Map.MapEntityComponentType;

namespace ZAD.Game.Map.City;

/// <summary>Displays a plot of the city on the map, and refreshes its components when a field of the plot changes.</summary>
public abstract partial class AbstractBuildingEntity : MapLodEntity
{
    private static readonly Vector2Int _nowhere = new(0, -1);

    protected bool _isSelf, _isRebuild;
    protected Vector2Int _gridPos = _nowhere;
    protected int _cityX, _cityY, _width;
    protected LodEntity _lodEntity;

    private BuildingSpriteComponent? _mainComponent;
    private bool _firstRefreshedAsset, _isDisposed;

    /// <summary>Creates an entity for a pool.</summary>
    protected AbstractBuildingEntity()
    {
        transform.LocalEulerAngles = new(0, 0, 45);
        AddLod(_lodEntity = new LodEntity(0, 1, null));
    }

    /// <summary>Creates a building without a plot, such as one that the player is placing.</summary>
    protected AbstractBuildingEntity(string assetPath, int width, int x, int y, int cityX, int cityY, Transform? parent)
    {
        var sprite = new BuildingSpriteComponent(new SingleSpriteCtxFactory());
        AddLod(_lodEntity = new LodEntity(0, 4, null));
        _lodEntity.AddComponent(sprite);
        _lodEntity.visible = true;
        _width = width;
        _cityX = cityX;
        _cityY = cityY;
        transform.SetParent(parent, keepWorldPlacement: false);
        transform.LocalEulerAngles = new(0, 0, 45);
        gridPos = new Vector2Int(x, y);
        sprite.data = new[] { assetPath, assetPath };
        sprite.OnReinitialize(_lodEntity);
        sprite.size = width;
        sprite.OnAppear();
        active = true;
    }

    public MapLandVO? content { get; set; }

    /// <summary>The side length of the building's area in tiles.</summary>
    public int width => _width;

    public BuildingSpriteComponent? MainComponent =>
        _mainComponent ??= _lodEntity?.GetComponent(BUILDING_SPRITE_COMP) as BuildingSpriteComponent;

    /// <summary>A style code that the scripts store. The client does not read it.</summary>
    public virtual byte assetStyle { get; set; }

    public virtual int cityX => content?.cityGlobalX ?? _cityX;
    public virtual int cityY => content?.cityGlobalY ?? _cityY;

    /// <summary>The tile at the bottom corner of the building's area.</summary>
    public virtual Vector2Int gridPos
    {
        get => _gridPos;
        set
        {
            _gridPos = value;
            position = CityUtils.CityGridPosToWorldPos(value.X, value.Y, cityX, cityY);
        }
    }

    public virtual void AddComponent(LodEntity lodEntity, MapLandVO landVO)
    {
        lodEntity.AddComponent(new BuildingSpriteComponent(new SingleSpriteCtxFactory()));
        if (landVO.isSelf) lodEntity.AddComponent(new CommonEntityGuideComponent(new CommonEntityGuideDataFactory()));
        for (int i = 0; i < landVO.compConfigs?.Count; i++)
        {
            var config = landVO.compConfigs.At(i);
            lodEntity.AddComponent(new BaseInnerCityComponent(
                config, config.compType, config.viewPath, config.refreshOnAppear, config.defaultCondition, config.view));
        }
    }

    public virtual void OnLandFieldChanged(string field)
    {
        if (content?.filedUpdateComponents?[field] is not { } types) return;
        foreach (byte componentType in types)
        {
            if (componentType == BUILDING_SPRITE_COMP) RefreshLandAsset();
            else RefreshComponent(componentType, null);
        }
    }

    public abstract void OnLandVoUpdate(MapLandVO landVo);

    /// <summary>
    /// Refreshes the sprite of the building. Does nothing before the first update of the camera, since no part is shown until then.
    /// </summary>
    public virtual void RefreshLandAsset()
    {
        if (content == null) return;
        RefreshComponent(BUILDING_SPRITE_COMP, null);
        if (GetComponent(BUILDING_SPRITE_COMP) is not BuildingSpriteComponent sprite) return;
        _firstRefreshedAsset = true;
        sprite.size = width;
    }

    public virtual void ValidatePosition()
    {
        if (content != null) (_cityX, _cityY) = (content.cityGlobalX, content.cityGlobalY);
    }

    public virtual void RefreshComonentsOnEnterCity()
    {
    }

    /// <summary>
    /// Disposes of an entity that does not belong to a pool. Its scene objects are returned to their pool, so the entity must not
    /// be used afterwards.
    /// </summary>
    public virtual void Dispose()
    {
        if (_isDisposed) return;
        _isDisposed = true;
        Recycle();
        SceneObjectPool.instance.Recycle(_lodEntity.gameObject);
        SceneObjectPool.instance.Recycle(gameObject);
    }

    public override void OnReinitialize(MapDisplayData display)
    {
        content?.onFieldChanged -= OnLandFieldChanged;
        var land = display.context as MapLandVO ?? throw new InvalidOperationException("Building data error !");
        content = land;
        _lodEntity.SetLevel(0, land.maximumLevel);
        CommonUtil.ResetTransform(_lodEntity.gameObject.Transform);
        AddComponent(_lodEntity, land);
        if (MainComponent is { } sprite)
        {
            sprite.isSelfCityHall = land.displayType == (byte)MapObjectDisplayType.CITY_HALL && land.isSelf;
            sprite.SortOrder = sprite.isSelfCityHall && SelfCityDataBrdige.isInCity ? 0 : SortOrder;
        }

        base.OnReinitialize(display);
        land.onFieldChanged += OnLandFieldChanged;
        OnLandVoUpdate(land);
        _width = land.gridSize;
        _cityX = land.cityGlobalX;
        _cityY = land.cityGlobalY;
        gridPos = new Vector2Int(land.x, land.y);
        (_isSelf, _isRebuild) = (land.isSelf, !string.IsNullOrEmpty(land.rebuildId));
        isOutsideRecyclable = !_isSelf;
        RefreshLandAsset();
        // The entity may be hidden because of its previous plot.
        ForceActive = true;
        EntityShowUtil.SetBuildingEntityShowByCacheHide(land, this);
    }

    public override void OnUpdateCameraDistance(float distance, int lod)
    {
        base.OnUpdateCameraDistance(distance, lod);
        if (!_firstRefreshedAsset) RefreshLandAsset();
    }

    public override void UpdateOnLodChange(int lastLod, int newLod)
    {
        if (newLod == 0) RefreshComonentsOnEnterCity();
    }

    public override void OnRecycle()
    {
        _gridPos = _nowhere;
        _firstRefreshedAsset = false;
        content?.onFieldChanged -= OnLandFieldChanged;
        content = null;
        ResetSelect();
        RecycleAllComponent(true);
        _mainComponent = null;
        EndMove();
        base.OnRecycle();
    }
}
