using System.Collections.Generic;
using Selvane.Config;

namespace Cinderhold;

/// <summary>A tile of the city that is covered by rubble, by a building to win back, by a monster or by a hero.</summary>
public class CoverMeta : MetaBase<CoverMeta>
{
    private static readonly ILDictionary<string, List<CoverMeta>> _buildingCoverMap = new();
    private static readonly ILDictionary<string, List<CoverMeta>> _regionBuildingCoverMap = new();

    private string? _levelupLimit;
    private Dictionary<string, int>? _preBuilding;
    private PlotLimit? _limit;
    private int _index = -1;

    public int x;
    public int y;
    public string? region;
    public int eventType;
    public string? value;
    public string? plotlimit;
    public string? buildingModel;
    public string? innermapMissionId;
    public string? eventCoverId;
    public int bubbleEvent;
    public string? rebuildId;
    public int captureAnimationType;
    public int triggerLevelId;
    public int bubbleShow = 1;

    public CoverEventType type => (CoverEventType)eventType;

    /// <summary>The number of the tile in the city.</summary>
    public int index
    {
        get
        {
            if (_index == -1) _index = CityUtils.CityGridPosToIndex(x, y);
            return _index;
        }
    }

    /// <summary>What cannot be built on the tile, from "type|value" or a type alone; null for no limit.</summary>
    public PlotLimit? limit => _limit ??= ReadLimit();

    /// <summary>The building groups that must have reached a certain level.</summary>
    public Dictionary<string, int> preBuilding
    {
        get
        {
            if (_preBuilding == null) CommonUtil.ParseToDictionary(_levelupLimit, ',', '|', out _preBuilding);
            return _preBuilding;
        }
    }

    public static List<CoverMeta>? GetBuildingCoversByRegion(string areaId) => _regionBuildingCoverMap[areaId];

    /// <summary>Whether a building on this tile looks like the cover from which it was won back.</summary>
    public static bool IsBuildingUseCoverModel(string buildingId, int buildingIndex, out string? model)
    {
        var cover = _buildingCoverMap[buildingId]?.Find(cover => cover.index == buildingIndex);
        model = cover?.buildingModel;
        return cover != null;
    }

    public static void ResetStatic()
    {
        _buildingCoverMap.Clear();
        _regionBuildingCoverMap.Clear();
    }

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        x = row.ReadInt("x");
        y = row.ReadInt("y");
        region = row.ReadString("region");
        eventType = row.ReadInt("event");
        value = row.ReadString("value");
        plotlimit = row.ReadString("plotlimit");
        buildingModel = row.ReadString("buildingModel");
        innermapMissionId = row.ReadString("innermapMissionId");
        eventCoverId = row.ReadString("eventCoverId");
        bubbleEvent = row.ReadInt("bubbleEvent");
        rebuildId = row.ReadString("rebuild");
        captureAnimationType = row.ReadInt("captureAnimationType");
        triggerLevelId = row.ReadInt("triggerLevelId");
        _levelupLimit = row.ReadString("levelupLimit");
    }

    public override void UpdatePropertyFromPost(IMetaKeyValueCollection? row)
    {
        if (type != CoverEventType.Building) return;
        AddTo(_buildingCoverMap, value);
        if (!string.IsNullOrEmpty(region)) AddTo(_regionBuildingCoverMap, region);
    }

    private void AddTo(ILDictionary<string, List<CoverMeta>> covers, string? key)
    {
        if (!covers.TryGetValue(key!, out var list)) covers.Add(key!, list = []);
        list.Add(this);
    }

    private PlotLimit? ReadLimit()
    {
        if (string.IsNullOrEmpty(plotlimit)) return null;
        if (plotlimit.Split('|') is [var type, var value]) return new PlotLimit { limitType = (PoltLimitType)MetaNumber.ParseInt(type), value = value };
        int only = MetaNumber.ParseInt(plotlimit);
        return only == 0 ? null : new PlotLimit { limitType = (PoltLimitType)only };
    }
}
