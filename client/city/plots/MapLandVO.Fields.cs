using System.Collections.Generic;

namespace Cinderhold;

// The data of a plot. Most of it is only used by the scripts, which determine the units and codes.
public partial class MapLandVO
{
    // The building
    public long buildingId;
    public string? groupId, spriteName, flagPath, monsterId;
    public int level, landType, eventType;
    public long scienceGroupId;
    public bool unRepaired, isCityHallData;

    /// <summary>Whether the plot is in an unlocked area.</summary>
    public bool unlocked;

    public int areaState = -1, innermapOrder = int.MaxValue;

    /// <summary>The rebuilding step to which the plot belongs; empty for all other plots.</summary>
    public string? rebuildId;

    /// <summary>Whether this is the placeholder of a building that must be rebuilt.</summary>
    public bool isRebuildBuilding;

    /// <summary>
    /// The previous and the next plot of the same building group. <see cref="BuildingStatisticsInfo"/> updates this list.
    /// </summary>
    public MapLandVO? preGroupLand, nextGroupLand;

    // The entries in the tables
    public BuildingMeta? buildingMeta;
    public RebuildMeta? rebuildMeta;
    public EventtableMeta? eventTableMeta;
    public EventCoverMeta? eventCoverMeta;
    public CoverMeta? initialCoverMeta, coverMeta;

    // Resources, soldiers and work
    public Dictionary<int, long>? towerResNumDic;
    public long towerLastCollectTime, towerlastPlayerCollectTime;
    public int ReinforceArmyCount;
    public Dictionary<string, int>? collectSoldiers;
    public ILDictionary<int, float> resourcesSync = new();
    public long resourceSyncTime;
    public double foodCostSpeed, waterCostSpeed;
    public int buildingProduceCurrency = -1, resType, resDisplayType;
    public NpcWorkVO? npcWork;

    // The cover
    public string? initialCoverId, coverId;
    public bool isRandomCover;

    /// <summary>The stage of clearing the cover, as in <see cref="CoverCleanState"/>.</summary>
    public int cleanLandState;

    public int coverProducePerSec;
    public float coverWorkTime, coverCollectRemain, lastTimeCoverCollectRemain, coverCollectTotal;

    // The menu, the bubble and the scaffold
    public bool menuAddNewIcon, menuBlocked, upgradeVoDirty, forceShowMonsterCoverBubble;
    public bool upgradeScaffoldEnable = true;
    public int bubbleType = -1;
    public HeroHallBubbleType cityBuyHeroBubbleStatus;

    /// <summary>Whether the bubble may be shown. False while the building is selected.</summary>
    public bool attachUIEnabled = true;

    private bool _addOutLine, _connectivity;
    private long _lastResCollectTime;

    public bool addOutLine
    {
        get => _addOutLine;
        set => SetBoolAndAddChange(value, ref _addOutLine, MapLandVOField.ON_OUTLINE_STATE_CHANGE);
    }

    /// <summary>Whether the plot is connected to the roads.</summary>
    public bool connectivity
    {
        get => _connectivity;
        set => SetBoolAndAddChange(value, ref _connectivity, MapLandVOField.BUILDING_CONNECTIVITY_CHANGE);
    }

    public long lastResCollectTime
    {
        get => _lastResCollectTime;
        set => SetLongAndAddChange(value, ref _lastResCollectTime, MapLandVOField.COLLECT_STATE);
    }

    /// <summary>The resources that can be collected at the plot, by resource ID.</summary>
    public ILDictionary<int, float> resources { get; } = new();

    /// <summary>The type of work of each worker at the plot.</summary>
    public ILDictionary<string, int> workVOs { get; } = new();

    public long lastBuildingCollectNum { get; set; }
    public byte roadStyle { get; set; }
    public int collectedRes { get; set; }

    public bool bubbleHasNewFeature
    {
        get => MapLandUtil.GetBuildingNewFeature(cityId, groupId);
        set => MapLandUtil.SetBuildingNewFeature(cityId, groupId, value ? 1 : 0);
    }

    /// <summary>Disposes of the plot. Some fields keep their values, so a plot must not be reused.</summary>
    public override void DoDispose()
    {
        base.DoDispose();
        towerResNumDic?.Clear();
        collectSoldiers?.Clear();
        towerResNumDic = null;
        collectSoldiers = null;
        npcWork = null;
        resources.Clear();
        workVOs.Clear();
        preGroupLand = nextGroupLand = null;
        buildingMeta = null;
        rebuildMeta = null;
        eventTableMeta = null;
        eventCoverMeta = null;
        initialCoverMeta = coverMeta = null;
        groupId = rebuildId = initialCoverId = coverId = spriteName = flagPath = monsterId = null;
        buildingId = buildingProduceCurrency = bubbleType = areaState = -1;
        towerLastCollectTime = towerlastPlayerCollectTime = _lastResCollectTime = scienceGroupId = 0;
        level = landType = resType = eventType = cleanLandState = coverProducePerSec = collectedRes = roadStyle = 0;
        foodCostSpeed = waterCostSpeed = coverWorkTime = coverCollectRemain = lastTimeCoverCollectRemain = coverCollectTotal = 0;
        _addOutLine = _connectivity = menuAddNewIcon = menuBlocked = unlocked = unRepaired = isRandomCover = false;
        upgradeVoDirty = forceShowMonsterCoverBubble = isRebuildBuilding = false;
        attachUIEnabled = upgradeScaffoldEnable = true;
        cityBuyHeroBubbleStatus = HeroHallBubbleType.None;
    }
}
