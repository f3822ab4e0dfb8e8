/*
 * Enters types of the map, its camera, touch input and weather into a BindingList, so that scripts
 * can use them. AddTo is one fixed sequence of calls without conditions, and it keeps no state
 * besides what it adds to the caller's list. Most types go through Whole, while Except and Only
 * also take the name of a single member. The compiler checks the types, since they are given by
 * typeof, but not the member names, which are plain strings and must be updated by hand after a
 * renaming.
 */
namespace Cinderhold;

/// <summary>Allows scripts to use members of the map and its camera.</summary>
internal static class MapBindings
{
    public static void AddTo(BindingList list)
    {
        // Camera, touch and weather
        list.Whole(typeof(CameraManager));
        list.Whole(typeof(ScreenMoveCtl));
        list.Whole(typeof(ScreenMoveParam));
        list.Whole(typeof(CameraContext));
        list.Whole(typeof(CameraConst));
        list.Whole(typeof(CameraConfig));
        list.Whole(typeof(CameraRunTime));
        // CameraContext requires these entries in ascending order of z, since LevelAt searches
        // from the last one downward. With z values of 2, 10 and 30, a scale of 12 gives level 1.
        list.Whole(typeof(MapCameraInfo));
        // The idle state uses these fields differently from their names: totalTime is the start
        // time of the glide, currentTime its speed and startPos its direction.
        list.Whole(typeof(ScrollMoveContext));
        // A script must set both target and enable before the camera follows; each frame then
        // requests a new movement.
        list.Whole(typeof(CameraFollowTarget));
        list.Whole(typeof(CameraUtil));
        list.Whole(typeof(MainCameraManager));
        list.Whole(typeof(MapPicture));
        list.Whole(typeof(TouchManager));
        list.Whole(typeof(Touches.PointerEvent));
        list.Whole(typeof(Touches.PointerEventDelegate));
        list.Whole(typeof(Touches.TwoPointerEvent));
        list.Whole(typeof(Touches.TwoPointerEventDelegate));
        list.Whole(typeof(ItemUsePost));
        list.Whole(typeof(IWeather));
        list.Whole(typeof(WeatherManager));
        list.Whole(typeof(WeatherFactory));
        list.Whole(typeof(WeatherType));
        list.Whole(typeof(WeatherDayAndNight));
        list.Whole(typeof(CityHallScaleConfig));

        list.Whole(typeof(ZAD.Framework.FSM.StateMachine));
        list.Whole(typeof(ZAD.Framework.FSM.Blackboard));
        list.Whole(typeof(ZAD.Framework.FSM.Transition));
        list.Whole(typeof(ZAD.Framework.FSM.Pipeline));
        list.Whole(typeof(ZAD.Framework.FSM.Condition));
        list.Whole(typeof(ZAD.Framework.FSM.ConditionType));
        list.Whole(typeof(ZAD.Framework.FSM.Param));
        list.Whole(typeof(ZAD.Framework.FSM.ParamType));
        list.Whole(typeof(ZAD.Framework.FSM.ParamValue));
        list.Whole(typeof(ZAD.Framework.FSM.ParamBoolean));
        list.Whole(typeof(ZAD.Framework.FSM.ParamFunc));
        list.Whole(typeof(ZAD.Framework.FSM.FuncParamHandler));
        list.Whole(typeof(ZAD.Framework.Map.MapObjectDisplayType));
        // This is a struct, so changing a copy leaves the bounds from which it was copied
        // unchanged.
        list.Whole(typeof(QuadtreeBounds));
        list.Whole(typeof(ZAD.Framework.Map.MapManager));
        list.Whole(typeof(ZAD.Framework.Map.MapScheduler));
        list.Whole(typeof(ZAD.Framework.Map.MapContents));
        list.Whole(typeof(ZAD.Framework.Map.MapElement));
        list.Whole(typeof(ZAD.Framework.Map.MapDisplayData));
        list.Whole(typeof(ZAD.Framework.Map.VisibleQueue));
        list.Whole(typeof(ZAD.Framework.Map.QuadtreeNode));
        list.Whole(typeof(ZAD.Framework.Map.MapEntity));
        list.Whole(typeof(ZAD.Framework.Map.MapLodEntity));
        list.Whole(typeof(ZAD.Framework.Map.LodEntity));
        list.Whole(typeof(ZAD.Framework.Map.IMapEntityComponent));
        list.Whole(typeof(ZAD.Framework.Map.MapEntityComponentType));
        list.Whole(typeof(ZAD.Framework.Map.MapEntityPool));
        list.Whole(typeof(ZAD.Framework.Map.MapEntityCollection));
        list.Whole(typeof(ZAD.Framework.Map.MAP_ENTITY_LAYER));
        list.Whole(typeof(ZAD.Framework.Map.MAP_ENTITY_RENDERQUEUE));
        list.Whole(typeof(ZAD.Framework.Map.MapEntitySettings));
        list.Whole(typeof(ZAD.Framework.Map.MapGridEntityDefaultSetting));
        list.Whole(typeof(ZAD.Framework.Map.MapGridEntityLodState));
        list.Whole(typeof(ZAD.Framework.Map.MapEntityGuideEffectVO));
        // MapManager and MapScheduler already have a Whole entry above; these calls single out
        // their Stop members.
        list.Except(typeof(ZAD.Framework.Map.MapManager), "Stop");
        list.Except(typeof(ZAD.Framework.Map.MapScheduler), "Stop");
        // Only names one member per call, so the five members of QuadtreeManager need five calls,
        // and a further member needs its own.
        list.Only(typeof(ZAD.Framework.Map.QuadtreeManager), "instance");
        list.Only(typeof(ZAD.Framework.Map.QuadtreeManager), "CreateRoot");
        list.Only(typeof(ZAD.Framework.Map.QuadtreeManager), "Query");
        list.Only(typeof(ZAD.Framework.Map.QuadtreeManager), "RaiseRefresh");
        list.Only(typeof(ZAD.Framework.Map.QuadtreeManager), "RootLength");
        // These two types are entered by PassOn alone, unlike the related SceneObjectPool and
        // InstantiatedObjectManager below.
        list.PassOn(typeof(ZAD.Framework.Map.Quadtree));
        list.PassOn(typeof(ZAD.Framework.InstantiatedObjectPool));
        list.Whole(typeof(ZAD.Framework.SceneObjectPool));
        list.Whole(typeof(ZAD.Framework.InstantiatedObjectManager));
        list.Whole(typeof(MapUtils));
        // These sizes are mutable static fields. BoundsChecking reads them on each call, so a new
        // value counts from the next check; a width of 1200 makes 1199 the last column.
        list.Whole(typeof(MapPlaceConfig));
        list.Whole(typeof(MapRoot));
        // This is a different type from ZAD.Framework.Map.Quadtree above, as the capital T shows.
        list.Whole(typeof(QuadTree));
        list.Whole(typeof(QuadRect));
        list.Whole(typeof(IQuadElement));
        list.Whole(typeof(CullingTable));
        list.Whole(typeof(MapAllianceAreaUtils));
        list.Whole(typeof(MapMaskUtil));
        list.Whole(typeof(MapBoundComponent));
        list.Whole(typeof(BoundPoint));
        list.Whole(typeof(BoundLine));
        list.Whole(typeof(NoisyZombieComponent));
        list.Whole(typeof(NoisyZombieController));
        list.Whole(typeof(ZombieGroupComponent));
        list.Whole(typeof(Framework.MapEditorRuntime.World3DElemData));
        list.Whole(typeof(Framework.MapEditorRuntime.World2DElemData));
        list.Whole(typeof(Framework.MapEditorRuntime.MapWorldEntityComponent));
        list.Whole(typeof(Framework.MapEditorRuntime.MapWorld2DComponent));
        list.Whole(typeof(Framework.MapEditorRuntime.MapWorld3DComponent));
        list.Whole(typeof(Framework.MapEditorRuntime.Map2DCollider));
        list.Only(typeof(Framework.MapEditorRuntime.MapWorldTool), "ReadObjFromBytes");
        list.Whole(typeof(MapScalableObject));
        list.Whole(typeof(MapMonsterTroopInfo));
        list.Whole(typeof(MapMountainAssetPack));
        list.Whole(typeof(MapNodeItemScaleConfig));
        list.Whole(typeof(Engine.NoiseSource));
        list.Whole(typeof(Framework.MapEditorRuntime.World2DChild));
    }
}
