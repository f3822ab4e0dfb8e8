using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.Map;
using ZAD.Game.Map.City;

namespace Cinderhold;

/// <summary>Displays a plot of the city. The child "[Model]" of the plot's template contains the sprite.</summary>
public partial class BuildingSpriteComponent(IBldSpriteCtxFactory contextFac) : IMapEntityComponent
{
    /// <summary>The sprite of an empty foundation, the only one that is scaled to the size of the plot.</summary>
    public const string ColorName = "bld_lv0_diji_color";

    /// <summary>The name of the child in a building's template that is the parent of the level marker.</summary>
    public const string UpgradeFollow = "[UpgradeFollow]";

    internal const string Model = "[Model]";

    public bool isSelfCityHall, isCityHall;

    private Transform? _parent;
    private MapLandVO? _landVo;
    private BldSpriteAssetContext? _bldSpriteContext;
    private bool _isVisible;
    private int _size;

    public byte type => MapEntityComponentType.BUILDING_SPRITE_COMP;
    public bool canShow => _bldSpriteContext != null;
    public bool refreshOnEntityAppear => true;
    public bool initialized { get; set; }
    public int SortOrder { get; set; }
    public SceneObject? CurrentSceneObject { get; private set; }
    public SpriteRenderer? renderer { get; set; }
    public Transform? renderTrans { get; set; }

    /// <summary>
    /// Returns the asset context. Set it to the display data of a plot, a name, or the names of a sprite and its template.
    /// </summary>
    public object? data
    {
        get => _bldSpriteContext;
        set => _bldSpriteContext = value switch
        {
            MapDisplayData display => contextFac.Create(display),
            string name => contextFac.Create(name, name),
            string[] names => contextFac.Create(names[0], names[1]),
            _ => _bldSpriteContext,
        };
    }

    /// <summary>The side length of the plot in tiles.</summary>
    public int size
    {
        get => _size;
        set
        {
            _size = value;
            if (_bldSpriteContext?.spriteName == ColorName) FoundationScale.Apply(renderer, value);
        }
    }

    public void SetIsSelfCityHall(bool isSelf) => isSelfCityHall = isSelf;

    public void OnAdd(LodEntity entity) => OnAdd(entity.gameObject.Transform);

    public void OnAdd(Transform parent) => _parent = parent;

    public void OnReinitialize(LodEntity entity)
    {
        if (entity.parent is not AbstractBuildingEntity { content: { } land }) return;
        _landVo?.onFieldChanged -= OnFieldChanged;
        _landVo = land;
        land.onFieldChanged += OnFieldChanged;
    }

    public void OnFieldChanged(string field)
    {
        if (field == MapLandVOField.ON_AREA_STATE_CHANGED) CheckSpriteFogStyle();
    }

    public void OnUpdateCameraDistance(LodEntity entity, float distance, int lod) => CheckSpriteFogStyle();

    public void OnAppear()
    {
        if (_bldSpriteContext is { isTemplatePathDirty: true } context)
        {
            UnloadObjects();
            if (!string.IsNullOrEmpty(context.templateName)) AddNewLoadRequest(context.templateName);
        }

        if (_isVisible) return;
        _isVisible = true;
        if (CurrentSceneObject != null) CurrentSceneObject.SetActive(true);
        OnMaskFogAppear();
    }

    public void OnDisappear()
    {
        if (!_isVisible) return;
        _isVisible = false;
        if (CurrentSceneObject != null) CurrentSceneObject.SetActive(false);
        HideFogCopy();
    }

    public void OnRecycle(LodEntity entity)
    {
        _isVisible = false;
        StopSelectEffect();
        UnloadObjects();
        SetOutline(false);
        _bldSpriteContext = null;
        contextFac.Dispose();
        _landVo?.onFieldChanged -= OnFieldChanged;
        _landVo = null;
    }

    /// <summary>Rotates the sprite of a road, and sets the fog, the color and the outline of the renderer.</summary>
    public virtual void RefreshSprite(string? spritePath, string? fallBackPath, bool addOutLine)
    {
        if (renderer == null) return;
        if (spritePath != null && CityConst.ROAD_ASSETS_DIC.TryGetValue(spritePath, out var rotation))
        {
            renderer.SortingOrder = SortOrder;
            renderTrans!.LocalRotation = rotation;
        }

        CheckSpriteFogStyle();
        ApplyColor();
        SetOutline(addOutLine);
    }

    /// <summary>
    /// Sets the position. Inside the city, a city hall is placed on its tiles; from outside, it is at the position of its entity.
    /// </summary>
    public void CheckInitPos()
    {
        if (!isCityHall || renderTrans == null) return;
        renderTrans.LocalPosition = SelfCityDataBrdige.isInCity ? _authored.Position : Vector3.Zero;
        CurrentSceneObject!.Transform.LocalPosition = SelfCityDataBrdige.isInCity ? _authored.RootPosition : Vector3.Zero;
    }
}
