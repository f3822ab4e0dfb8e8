namespace Cinderhold;

/// <summary>Allows scripts to use members of the town, its fog and its paths.</summary>
internal static class CityBindings
{
    public static void AddTo(BindingList list)
    {
        // Paths, fog and figures
        list.Whole(typeof(Game.MapCore.PathFinder.MapCell));
        list.Whole(typeof(Game.MapCore.PathFinder.NormalCell));
        list.Whole(typeof(Game.MapCore.PathFinder.EdgeCell));
        list.Whole(typeof(Game.MapCore.PathFinder.CornerCell));
        list.Whole(typeof(Game.MapCore.PathFinder.IPathFinder));
        list.Whole(typeof(Game.MapCore.PathFinder.AStarFinder));
        list.Whole(typeof(Game.MapCore.PathFinder.PathFinderManager));
        list.Whole(typeof(Game.MapCore.PathFinder.PathAsyncRequest));
        list.Whole(typeof(Game.MapCore.PathFinder.PathFinderProcessor));
        list.Whole(typeof(FogConfigVO));
        list.Whole(typeof(FogEventProcessor));
        list.Whole(typeof(IFogObject));
        list.Whole(typeof(AbstractFogObject));
        list.Whole(typeof(CityFogOfWarManager));
        list.Whole(typeof(FogRenderToRTT));
        list.Whole(typeof(CityFogOfWarMask));
        list.Whole(typeof(CityFogOfWarData));
        list.Whole(typeof(CameraAdjust));
        list.Whole(typeof(WallSurroundZombieSpwan));
        list.Whole(typeof(WallAttackedInfo));
        list.Whole(typeof(WallZombieAnimController));
        list.Whole(typeof(WallZombieAnimController_NEW));
        list.Whole(typeof(WallContent));
        list.Whole(typeof(BakedFigure));
        list.Whole(typeof(SoldierComponent));
        list.Whole(typeof(ZombieNPCContriller));
        list.Whole(typeof(CityNpcSkin));
        list.Whole(typeof(WorkerWorkKit));

        // The grid, plots and their statistics
        list.Whole(typeof(CityConst));
        list.Whole(typeof(CityUtils));
        list.Whole(typeof(CityDirection));
        list.Whole(typeof(CityTileNode));
        list.Whole(typeof(SelfCityDataBrdige));
        list.Whole(typeof(ZAD.Framework.Map.MapFieldUpdateVO));
        list.Whole(typeof(MapLandVO));
        list.Whole(typeof(MapLandVOField));
        list.Whole(typeof(MapLandUtil));
        list.Whole(typeof(CoverCleanState));
        list.Whole(typeof(NpcWorkVO));
        list.Whole(typeof(BuildingStatisticsInfo));
        list.Whole(typeof(BuildingCategoryStatistics));
        list.Whole(typeof(AbstractStatisticProperty));
        list.Whole(typeof(StatisticPropId));
        list.Whole(typeof(StatisticUpdateOp));

        // Buildings and their components. The layout tool is not included, since it writes files.
        list.Whole(typeof(ZAD.Game.Map.City.DefaultBuildingEntityPool));
        list.Whole(typeof(ZAD.Game.Map.City.CityHallEntity));
        list.Whole(typeof(ZAD.Game.Map.City.CityHallEntityPool));
        list.Whole(typeof(BuidlingConfig));
        list.Whole(typeof(TerrainLODConfig));
        list.Whole(typeof(EntityShowUtil));
        list.Whole(typeof(EnterSelfCitySwitch));
        list.Whole(typeof(CityHotfixUtils));
        list.Whole(typeof(BuildingSpriteComponent));
        list.Whole(typeof(BldSpriteAssetContext));
        list.Whole(typeof(IBldSpriteCtxFactory));
        list.Whole(typeof(SingleSpriteCtxFactory));
        list.Whole(typeof(BaseInnerCityComponent));
        list.Whole(typeof(CityGridObjectAsyncTemplate));
        list.Whole(typeof(BuildingUpgradeMarker));
        list.Whole(typeof(Engine.TextRenderer));
        list.Whole(typeof(UnlockCityLevelSign));
        list.Whole(typeof(TreeSpriteReplace));
        list.Whole(typeof(HotIconType));
        list.Whole(typeof(Anim2DUtil));
        list.Whole(typeof(UIComponentContext));
        list.Whole(typeof(GuideUIEffectSkin));
        list.Whole(typeof(ZAD.Game.Map.Component.CommonEntityGuideComponent));
        list.Whole(typeof(ZAD.Game.Map.Component.CommonEntityGuideDataFactory));

        list.Whole(typeof(SmartZombieRenderer));
    }
}
