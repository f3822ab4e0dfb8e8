using System.Collections.Generic;

namespace Cinderhold;

// What a plot holds. Most of it is written and read by scripts alone, which choose its units and codes.
public partial class MapLandVO
{
    // What it is
    public long buildingId;
    public string? groupId, spriteName, flagPath, monsterId;
    public int level, landType, eventType;
    public long scienceGroupId;
    public bool unRepaired, isCityHallData;

    /// <summary>The plot lies in an area that was won.</summary>
    public bool unlocked;

    public int areaState = -1, innermapOrder = int.MaxValue;

    /// <summary>The step of a rebuild that the plot belongs to; empty for all other plots.</summary>
    public string? rebuildId;

    /// <summary>A placeholder for a building that is still to be rebuilt.</summary>
    public bool isRebuildBuilding;

    /// <summary>The neighbors in the chain of its building group, which <see cref="BuildingStatisticsInfo"/> keeps.</summary>
    public MapLandVO? preGroupLand, nextGroupLand;

    // Its records in the tables
    public BuildingMeta? buildingMeta;
    public RebuildMeta? rebuildMeta;
    public EventtableMeta? eventTableMeta;
    public EventCoverMeta? eventCoverMeta;
    public CoverMeta? initialCoverMeta, coverMeta;

    // Goods, soldiers and work
    public Dictionary<int, long>? towerResNumDic;
    public long towerLastCollectTime, towerlastPlayerCollectTime;
    public int ReinforceArmyCount;
    public Dictionary<string, int>? collectSoldiers;
    public ILDictionary<int, float> resourcesSync = new();
    public long resourceSyncTime;
    public double foodCostSpeed, waterCostSpeed;
    public int buildingProduceCurrency = -1, resType, resDisplayType;
    public NpcWorkVO? npcWork;

    // Its cover
    public string? initialCoverId, coverId;
    public bool isRandomCover;

    /// <summary>One of <see cref="CoverCleanState"/>.</summary>
    public int cleanLandState;

    public int coverProducePerSec;
    public float coverWorkTime, coverCollectRemain, lastTimeCoverCollectRemain, coverCollectTotal;

    // Its menu, bubble and scaffold
    public bool menuAddNewIcon, menuBlocked, upgradeVoDirty, forceShowMonsterCoverBubble;
    public bool upgradeScaffoldEnable = true;
    public int bubbleType = -1;
    public HeroHallBubbleType cityBuyHeroBubbleStatus;

    /// <summary>The bubble may show; false while the building is selected.</summary>
    public bool attachUIEnabled = true;

    private bool _addOutLine, _connectivity;
    private long _lastResCollectTime;

    public bool addOutLine
    {
        get => _addOutLine;
        set => SetBoolAndAddChange(value, ref _addOutLine, MapLandVOField.ON_OUTLINE_STATE_CHANGE);
    }

    /// <summary>The plot is joined to the roads.</summary>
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

    /// <summary>The goods that wait at the plot, by resource id.</summary>
    public ILDictionary<int, float> resources { get; } = new();

    /// <summary>The work type of each worker at the plot.</summary>
    public ILDictionary<string, int> workVOs { get; } = new();

    public long lastBuildingCollectNum { get; set; }
    public byte roadStyle { get; set; }
    public int collectedRes { get; set; }

    public bool bubbleHasNewFeature
    {
        get => MapLandUtil.GetBuildingNewFeature(cityId, groupId);
        set => MapLandUtil.SetBuildingNewFeature(cityId, groupId, value ? 1 : 0);
    }

    /// <summary>Not every field is reset, so a plot is not used a second time.</summary>
    public override void DoDispose()
    {
        base.DoDispose();
        towerResNumDic?.Clear();
        collectSoldiers?.Clear();
        (towerResNumDic, collectSoldiers, npcWork) = (null, null, null);
        resources.Clear();
        workVOs.Clear();
        preGroupLand = nextGroupLand = null;
        (buildingMeta, rebuildMeta, eventTableMeta, eventCoverMeta) = (null, null, null, null);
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
