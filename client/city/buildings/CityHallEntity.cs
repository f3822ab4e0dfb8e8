/*
 * Scales a city hall with the camera through an anchor inserted between the entity and its detail
 * object. OnReinitialize prepares the anchor, enters the hall in CityHotfixUtils.scalingCities and
 * applies the current camera state; OnRecycle removes it from that list. UpdateViewDistance sets
 * the shadow profile, scale and world position together, and also runs after each
 * ValidatePosition. It reads and sets SelfCityDataBrdige.isInCity, which decides both the sorting
 * order and whether a world offset is added.
 */
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework;
using ZAD.Framework.Map;

namespace ZAD.Game.Map.City;

/// <summary>The city hall. At a greater distance it represents the whole city, so it becomes larger as the camera moves away.</summary>
public class CityHallEntity : DefaultBuildingEntity
{
    private const int LastScaledLod = 5, FarShadowLod = 3;

    private BuildingSpriteComponent? cacheBuildSprite;
    private Transform? _scaleAnimRoot;
    private bool _scaleStart;

    public CityHallEntity() => (name, SortOrder) = ("CityHallEntity", 0);

    public static CityHallEntity? selfCityHall { get; set; }

    public override Vector2Int gridPos
    {
        get => base.gridPos;
        set
        {
            if (value != _gridPos) base.gridPos = value;
        }
    }

    public static void ResetStatic() => selfCityHall = null;

    public override void OnReinitialize(MapDisplayData display)
    {
        base.OnReinitialize(display);
        cacheBuildSprite = MainComponent;
        cacheBuildSprite?.isCityHall = true;
        // The anchor is kept between uses of the entity, so it is reset here to drop a scale left
        // from the previous use. It must exist before FollowCamera runs, because Scale uses it
        // without a null check.
        if (_scaleAnimRoot == null) _scaleAnimRoot = PooledViews.NewAnchor(transform);
        CommonUtil.ResetTransform(_scaleAnimRoot);
        _lodEntity.gameObject.Transform.SetParent(_scaleAnimRoot, keepWorldPlacement: false);
        (name, _scaleAnimRoot.Name) = ("CityHallEntity_" + content!.cityId, "ScaleAnimRoot");
        if (content.isSelf) selfCityHall = this;
        // The check keeps a hall that is reinitialized without being recycled from being listed
        // twice.
        if (!CityHotfixUtils.scalingCities.Contains(this)) CityHotfixUtils.scalingCities.Add(this);
        FollowCamera();
    }

    public override void ValidatePosition()
    {
        base.ValidatePosition();
        FollowCamera();
    }

    /// <summary>
    /// Only updates the sorting order. The level of detail of a city hall is changed by <see cref="UpdateViewDistance"/>.
    /// </summary>
    public override void OnUpdateCameraDistance(float distance, int lod) => UpdateSortingOrder();

    public override void OnRecycle()
    {
        CityHotfixUtils.scalingCities.Remove(this);
        base.OnRecycle();
    }

    public void UpdateViewDistance(float scaleZ, int lod)
    {
        // Calls the base version because this class's own override only sorts; the base also
        // starts the refresh of the level marker.
        base.OnUpdateCameraDistance(scaleZ, lod);
        UpdateSortingOrder();
        // Only levels 0 and 3 switch the profile; at other levels the last one stays in use.
        if (lod is 0 or FarShadowLod && GlobalShadow.Instance != null)
            GlobalShadow.Instance.SetShadowCameraProfile(lod == 0 ? GlobalShadow.SceneType.Scene_1 : GlobalShadow.SceneType.Scene_2);
        // Levels 1 to 5 are scaled and level 0 restores normal size. Above 5 the last scale is
        // kept: going from 5 to 6 changes nothing here.
        if (lod <= 0) Unscale();
        else if (lod <= LastScaledLod) Scale(CityUtils.GetCurBuildingScale(lod, scaleZ));

        var place = CityUtils.CityGridPosToWorldPos(gridPos.X, gridPos.Y, cityX, cityY);
        if (!SelfCityDataBrdige.isInCity)
        {
            // The offset moves the hall only in the plane, as its Z is cleared. The flag changes
            // after the addition, so the offset still applies to this call.
            place += (CityUtils.GetWorldPosOffsetByGridPos?.Invoke(cityX, cityY) ?? Vector3.Zero) with { Z = 0 };
            if (lod == 0) SelfCityDataBrdige.isInCity = true;
        }

        position = place;
        cacheBuildSprite?.CheckInitPos();
    }

    /// <summary>Does nothing, since a city hall stays on the layer of its template.</summary>
    public void SetLayer()
    {
    }

    private void FollowCamera() => UpdateViewDistance(CameraManager.instance.GetCurrentScale(), CameraManager.instance.GetCurrentLod());

    private void UpdateSortingOrder()
    {
        if (_isSelf && cacheBuildSprite?.renderer != null)
            cacheBuildSprite.renderer.SortingOrder = SelfCityDataBrdige.isInCity ? 0 : SortOrder;
    }

    private void Scale(float factor)
    {
        _scaleStart = true;
        _scaleAnimRoot!.LocalScale = new Vector3(factor);
    }

    private void Unscale()
    {
        if (!_scaleStart) return;
        _scaleStart = false;
        (_scaleAnimRoot!.LocalPosition, _scaleAnimRoot.LocalScale) = (Vector3.Zero, Vector3.One);
    }
}
