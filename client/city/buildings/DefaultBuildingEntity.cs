/*
 * Runs a normal building's selection hop, text bubble and level marker. Reinitialization, camera
 * changes and changed plot fields all start the DelayRefresh routine, which waits for the sprite's
 * template and then hangs the marker's view on the template's follow node. Several of these
 * routines may be started for one building, so each ends early if the node already has a child.
 * OnSelect hides the bubble and OnDeSelect shows it again.
 */
using System.Collections;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;
using static ZAD.Framework.Map.MapEntityComponentType;

namespace ZAD.Game.Map.City;

/// <summary>A normal building. It hops when it is selected, and its level marker is displayed at its bottom corner.</summary>
public class DefaultBuildingEntity : AbstractBuildingEntity
{
    private const float HopHeight = 0.0008f;
    private const int SpriteWaits = 5;

    protected float _upDuration = 0.1f, _downDuration = 0.03f;
    protected bool _zMoveAnim = true;

    private EntityComponentView? _currentBuildUpgradeMarkerView;

    public DefaultBuildingEntity() => name = "DefaultBuildingEntity";

    public DefaultBuildingEntity(string assetPath, int width, int x, int y, int cityX, int cityY, Transform? parent)
        : base(assetPath, width, x, y, cityX, cityY, parent) => name = "DefaultBuildingEntity_M";

    /// <summary>
    /// Remembers the view each time the marker component is found, and falls back on the remembered
    /// view once the component is gone.
    /// </summary>
    public EntityComponentView? CurrentBuildUpgradeMarkerView => GetComponent(BUILDING_UPGRADE_MARKER) is BaseInnerCityComponent marker
        ? _currentBuildUpgradeMarkerView = marker.view
        : _currentBuildUpgradeMarkerView;

    public override void OnLandVoUpdate(MapLandVO landVo) => _width = landVo.gridSize;

    public override void OnReinitialize(MapDisplayData display)
    {
        base.OnReinitialize(display);
        StartDelayRefresh(first: true);
    }

    public override void OnUpdateCameraDistance(float distance, int lod)
    {
        base.OnUpdateCameraDistance(distance, lod);
        StartDelayRefresh(first: false);
    }

    public override void OnLandFieldChanged(string field)
    {
        base.OnLandFieldChanged(field);
        StartDelayRefresh(first: false);
    }

    public override void OnRecycle()
    {
        // The view belongs to the plot and may later be used by another entity.
        _currentBuildUpgradeMarkerView = null;
        base.OnRecycle();
    }

    public override void OnSelect()
    {
        if (gameObject != null && _zMoveAnim)
        {
            // Both heights are calculated from the position before the hop, so the building lands
            // where it started. The fall is inserted at _upDuration, exactly when the rise ends.
            NewSelectSequence()
                .Append(transform.TweenLocalZ(position.Z + HopHeight, _upDuration).WithEase(Ease.InSine))
                .Insert(_upDuration, transform.TweenLocalZ(position.Z, _downDuration).WithEase(Ease.OutSine));
        }

        MainComponent?.PlaySelectedEffect(SelectedGlow, -1);
        UpdateTextBubbleVisiblity(false);
    }

    public override void OnDeSelect()
    {
        base.OnDeSelect();
        UpdateTextBubbleVisiblity(true);
    }

    public void UpdateTextBubbleVisiblity(bool visible)
    {
        // Buildings without a group are skipped, as are entities without content.
        if (string.IsNullOrEmpty(content?.groupId)) return;
        content.attachUIEnabled = visible;
        RefreshComponent(BUILDING_BUBBLE, null);
    }

    /// <summary>Waits until the building's template is loaded, and attaches the level marker to it.</summary>
    public IEnumerator DelayRefresh(bool first)
    {
        if (!HasMarker || GetComponent(BUILDING_SPRITE_COMP) is not BuildingSpriteComponent sprite) yield break;
        // Checks every 0.1 seconds and gives up after the fifth wait, about half a second in
        // total. A template loaded after 0.25 seconds is found after the third wait.
        for (int waits = 1; sprite.CurrentSceneObject == null; waits++)
        {
            yield return new WaitSeconds(0.1f);
            if (waits == SpriteWaits) yield break;
        }

        // Ends if the node is missing or already occupied, so repeated refreshes leave an attached
        // marker alone.
        if (FollowOf(sprite) is not { ChildCount: 0 }) yield break;
        // The marker component still has a view, but the view's object is gone, so a new one is
        // requested. The first refresh skips this, since it directly follows the initialization.
        if (!first && GetComponent(BUILDING_UPGRADE_MARKER) is { } marker && CurrentBuildUpgradeMarkerView is { } lost &&
            lost.sceneObject == null)
        {
            marker.OnReinitialize(_lodEntity);
            // Otherwise the next refresh would request a second view.
            marker.initialized = true;
            yield return new WaitSeconds(0.2f);
        }

        // Everything is read again because the entity may have been recycled, or its template
        // replaced, during the waits.
        var sign = CurrentBuildUpgradeMarkerView?.sceneObject;
        if (sign == null || content == null || FollowOf(sprite) is not { } follow) yield break;
        // The marker takes its place from the node, so its local position and scale are set to
        // neutral values.
        sign.Transform.SetParent(follow, keepWorldPlacement: false);
        (sign.Transform.LocalPosition, sign.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        if (content.level <= 0) sign.SetActive(false);
    }

    private bool HasMarker => (MapObjectDisplayType)type
        is MapObjectDisplayType.DEFAULT_BUILDING or MapObjectDisplayType.CITY_HALL or MapObjectDisplayType.CITY_FARM;

    private static Transform? FollowOf(BuildingSpriteComponent sprite) =>
        sprite.CurrentSceneObject == null ? null : sprite.CurrentSceneObject.Transform.Find(BuildingSpriteComponent.UpgradeFollow);

    private void StartDelayRefresh(bool first)
    {
        // Checking the type first avoids starting a routine that would end at once.
        if (HasMarker && RoutineHelper.Instance != null) RoutineHelper.Instance.StartRoutine(DelayRefresh(first));
    }
}
