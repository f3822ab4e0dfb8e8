namespace Cinderhold;

/// <summary>Paths of the game's own assets, as the resource facade takes them.</summary>
public static class LocalProjectAssetPath
{
    public static class Materials
    {
        public const string FRAG_MATERIAL_PATH = "Materials/Mat_City_Fog_Of_War_Frag";
        public const string VERT_MATERIAL_PATH = "Serialized/WorldMap/Mat_City_Fog_Of_War_Vert";
        public const string THIN_VERT_MATERIAL_PATH = "Serialized/WorldMap/Mat_City_Fog_Of_War_Vert_Thin";
        public const string BORDER_MAT_PATH = "Serialized/WorldMap/Mat_City_FOW_Border";
        public const string THIN_BORDER_MAT_PATH = "Serialized/WorldMap/Mat_City_FOW_Border_Thin";
        public const string EMPTY_LAND_TEXTURE_ETC1 = "Serialized/BuildingPreview/ui_jianzhu_kongdi";
        public const string BUILDING_PREVIEW_FALLBACK = "Serialized/BuildingPreview/ui_jianzhu_tongyong";
    }

    public static class Others
    {
        public const string CITY_FOG_MAT_PACK = "Serialized/WorldMap/CityFogPack";
        public const string CAMERA_CONFIG = "Serialized/WorldMap/CameraConfig";
        public const string BUILDING_CONFIG = "Serialized/WorldMap/BuildingConfig";
    }

    public static class Templates
    {
        public static readonly string[] IRON_WALLS = ["City/Wall/bld_wall_0", "City/Wall/bld_wall_1", "City/Wall/bld_wall_2", "City/Wall/bld_wall_3"];
        public const string DOOR_PATH = "City/Wall/bld_door";
        public const string CITY_GRID = "City/CityGrid";
        public const string FOG_OF_WAR = "City/CityFogOfWar";
        public const string FOG_OF_WAR_REVEAL = "City/ExploreFinishRog";
        public const string UPGRADABLE_MARKER = "CityBuilding/UpgradeMarkerView";
        public static readonly string[] TreeRootPath = ["cover_tree_root1", "cover_tree_root2"];
        public const string BLD_SPRITE_TEMPLETE = "CityBuilding/BuildingItemTemplate";
        public const string UNLOCK_STATE_MISSION_NOT_ACCEPTET = "CityBuilding/Other/unlock_state_can_unlock";
        public const string UNLOCK_STATE_MISSION_ACCEPTET = "CityBuilding/Other/unlock_state_mission_not_done";
        public const string UNLOCK_STATE_MISSION_COMPLETED = "CityBuilding/Other/unlock_state_mission_done";
        public const string UNLOCK_BLACK_MASK = "City/unlocked_mask";
        public const string MAINUI_WORKQUEUE_HERO_TEMPLATE = "UI/Common/Component/ItemSpriteDisplayTemplate";
        public const string CITY_MOVE_ITEM = "CityBuilding/CityMoveFakeCity";
        public const string TRADING_CENTER_BUSY = "CityBuilding/jiaoyizhongxin_busy";
        public const string INFANTRY_TRAIN_BUSY = "CityBuilding/yongshixunlianying_busy";
        public const string ARCHER_TRAIN_CAMP_BUSY = "CityBuilding/bld_sheshouxunlian_busy";
        public const string CAR_TRAIN_CAMP_BUSY = "CityBuilding/bld_chegaichang_busy";
        public const string WATER_FACTORY_BUSY = "CityBuilding/bld_jingshuichulizhan_busy";
        public const string CAMP_IDLE = "CityBuilding/bld_chuzhengxiaodui_idle";
        public const string CAMP_PRO_IDLE = "CityBuilding/bld_zhiyechuzhengxiaodui_idle";
        public const string GPUINSTANCE = "GPUInstanceFeature/GPUInstanceRenderer";
        public static readonly string[] GPUINSTANCE_WALL = ["GPUInstanceFeature/bld_wall_0_instance",
            "GPUInstanceFeature/bld_wall_1_instance", "GPUInstanceFeature/bld_wall_2_instance", "GPUInstanceFeature/bld_wall_3_instance"];
    }

    public static class UI
    {
        public const string BUILDING_UI_BUBBLE = "UI/Building/BuildingBubbleInfoView";
        public const string BUILDING_UI_RES_BAR = "UI/Building/BuildingResBarView";
        public const string BUILDING_FLOAT_TEXT_UI = "UI/Building/BuildingFloatTextView";
        public const string BUILDING_TRANSPORT_UI = "UI/MapCore/Component/BuildingResourceInfoBar";
        public const string BUILDING_WORK_QUEUE = "UI/MapCore/Component/BuildingWorkInfoBar";
        public const string CLEAN_BUBBLE = "UI/Building/UI_Clean_bubble";
        public const string NPC_DIALOG_BUBBLE = "UI/Npc/NpcDialogBubble";
        public const string NPC_BUBBLE = "UI/Npc/NpcBubble";
        public const string UNLOCK_BUBBLE = "UI/Building/UI_unlock_bubble";
        public const string UNLOCK_EXPLORE_BUBBLE = "UI/Building/CityExploreWorkBubble";
        public const string MAP_ARMY_INFO_BAR = "UI/MapCore/Component/MapArmyInfoBar";
        public const string UI_GUIDE_EFFECT = "UI/Common/Component/UI_Guide_Effect_Skin";
        public const string MAP_LEVEL_INFO = "UI/MapCore/Component/MapLevelInfoBar";
        public const string MAP_CITY_HEAD_INFO_BAR = "UI/City/CityPlayerHeadInfoBar";
        public const string MAP_CITY_INFO_BAR = "UI/City/CityInfoBar";
        public const string ROAD_BUILDING_CONFIRM_VIEW = "UI/Building/RoadBuildConfirmView";
        public const string BUILDING_BUILD_CONFIRM_VIEW = "UI/Building/BuildingBuildConfirmView";
        public const string COLLECT_MODE_UI = "UI/City/CityCollectionPanel";
        public const string EXPLORATION_UI = "UI/Exploration/ExploreWorkQueuePanel";
        public const string EXPLORATION_HERO_UI = "UI/Exploration/ExploreHeroSelectionPanel";
        public const string EXPLORATION_CONFIRM_UI = "UI/Exploration/ExploreConfirmPanel";
        public const string EXPLORATION_REPORT_UI = "UI/Exploration/ExploreSuccessPanel";
        public const string UNLOCK_MISSION_UI = "UI/UnlockMission/UnlockMissionPanel";
        public const string UNLOCK_MISSION_CHOICE_UI = "UI/UnlockMission/UnlockMissionChoicePanel";
        public const string UNLOCK_MISSION_DETAIL_UI = "UI/UnlockMission/UnlockMissionDetailPanel";
        public const string BUILIDNG_MOVE_WAITING = "UI/City/BuildingMoveWaitingView";
        public const string STORY_DIALOGUE_PANEL = "UI/CityCutSceneUI/StoryDialoguePanel";
        public const string MAP_ITEM_PLACE_UI = "UI/City/CityMoveTipPanel";
        public const string TREASURE_BOX_PANEL = "UI/Bag/TreasureBoxPanel";
        public const string COMMON_TREASURE_BOX_PANEL = "UI/Common/Panel/CommonTreasureBoxPanel";
        public const string HERO_PREVIEW_PANEL = "UI/HeroPreview/HeroPreviewPanel";
        public const string COMMON_BACK_ARROW = "UI/City/CommonBackToLocArrow";
        public const string UJUMP_IJUMP_PANEL = "UI/Jump/UJumpIJumpPanel";
    }

    public static class Effects
    {
        public const string CITY_HEALING_IDLE_EFFECT = "Effects/Building/scene_building_zhiliao_01";
        public const string CITY_HEALING_BUSY_EFFECT = "Effects/Building/scene_building_zhiliao_02";
        public const string CITY_HEALING_IDLE_CRIT_EFFECT = "Effects/Building/scene_building_zhiliao_03";
        public const string CITY_BUILDING_HAS_RESOURCE = "Effects/Building/scene_building_store_full";
        public const string CITY_BUILDING_HAS_NO_RESOURCE = "Effects/Building/scene_building_store_empty";
        public const string CITY_BUILDING_SOLDIER_IDLE_EFFECT_PATH = "Effects/Building/scene_building_soldier_idle";
        public const string CITY_BURNING_EFFECT_PATH = "Effects/Building/scene_city_burning";
        public const string CITY_BUILDING_TECH_EFFECT_PATH = "Effects/Building/scene_building_tech";
        /// <summary>The scaffolds, by the size of the building.</summary>
        public static readonly string[] SCAFFOLD_PATH =
        [
            "", "City/scaffold_size_1", "City/scaffold_size_2", "City/scaffold_size_3",
            "City/scaffold_size_4", "City/scaffold_size_5", "City/scaffold_size_6", "City/scaffold_size_7",
        ];
        public const string CITY_SMOKING_EFFECT_PATH = "Effects/Building/scene_city_smoking";
        public const string CITY_PROTECTED_BIG_EFFECT_PATH = "Effects/Building/scene_city_protected_01";
        public const string CITY_PROTECTED_BIG_EFFECT_2_PATH = "Effects/Building/scene_city_protected_02";
        public const string FARM_BUILDING_PRODUCT_EFFECT = "Effects/Building/scene_building_farm_product";
        public const string WOOD_FACTORY_PRODUCT_EFFECT = "Effects/Building/scene_building_wood_product";
        public const string IRON_FACTORY_PRODUCT_EFFECT = "Effects/Building/scene_building_iron_product";
        public const string OIL_WELL_PRODUCT_EFFECT = "Effects/Building/scene_building_oil_product";
        public const string VEHICLE_TRAIN_EFFECT = "Effects/Building/scene_building_vehicle_train";
        public const string DEFENCE_CENTER_FIRE_EFFECT = "Effects/Building/scene_building_defence_fire";
        public const string ALLIACNE_BUILDING_VICTORY_EFFECT_PATH = "Effects/Map/effect_map_alliance_victory";
        public const string ALLIACNE_BUILDING_DEFEAT_EFFECT_PATH = "Effects/Map/effect_map_alliance_defeat";
        public const string MAP_CITY_FIGHTING = "Effects/Map/efffect_map_city_fighting";
        public const string GUIDE_EFFECT_PATH = "Effects/UI/ui_guide_ring";
        public const string UPGRADE_EFFECT_PATH = "Effects/Building/scene_building_upgrade";
        public const string WALL_EFFECT_PATH = "Effects/Building/scene_wall_upgrade";
        public const string MAP_PROTECTED_EFFECT_PATH = "Effects/Map/effect_map_protected";
        public const string MAP_CLOUD_EFFECT_PATH = "Effects/Map/effect_map_cloud";
        public const string MAP_CLOUD_EFFECT_02_PATH = "Effects/Map/effect_map_cloud_02";
        public const string MAP_UNLOCK_PATH = "Effects/Map/effect_map_unlock";
        public const string CITY_BUILDING_FADIANJI_PATH = "Effects/Building/scene_building_fadianji";
        public const string CITY_MOVE_EFFECT = "Effects/Map/effect_map_city_move";
        public const string UNLOCK_AREA_RED_EFFECT = "Effects/Others/unlock_area_red";
        public const string UNLOCK_AREA_GREEN_EFFECT = "Effects/Others/unlock_area_green";
        public const string UNLOCK_AREA_YELLOW_EFFECT = "Effects/Others/unlock_area_yellow";
        public const string DOOR_UPGRADE_SCAFFOLD = "City/scaffold_door";
        public const string DOOR_UPGRADE_EFFECT = "Effects/Building/scene_door_upgrade";
        public const string BLD_SELECT_EFFECT = "Effects/Building/scene_building_select";
        public const string ACTIVITY_CROWN_KING_7_DAY_EFFECT = "Effects/UI/ui_activity_crown";
        public const string ACTIVITY_HELL_EFFECT_1 = "Effects/UI/ui_activity_hell_01";
        public const string ACTIVITY_HELL_EFFECT_2 = "Effects/UI/ui_activity_hell_02";
        public const string SOLDIER_COLLECT_BUBBLE = "Effects/UI/ui_main_shoubing_01";
        public const string SHOU_BING_01 = "Effects/UI/ui_main_shoubing_01";
        public const string SHOU_BING_02 = "Effects/UI/ui_main_shoubing_02";
        public const string UI_ITEM_BG_BLUE = "Effects/UI/ui_item_bg_blue";
        public const string UI_ITEM_BG_GREEN = "Effects/UI/ui_item_bg_green";
        public const string UI_ITEM_BG_PURPLE = "Effects/UI/ui_item_bg_purple";
        public const string UI_ITEM_BG_YELLOW = "Effects/UI/ui_item_bg_yellow";
        public const string FUNCTION_OPEN_03 = "Effects/UI/ui_function_open_03";
        public const string ACTIVITY_GIFT_BOX_EFFECT = "Effects/UI/ui_activity_gift_box";
    }
}
