/*
 * Represents one row of the building table and joins the shared objects that hold most of its
 * values. UpdatePropertyFrom is the entry point: it reads the record's own fields, enters the
 * record in the static indexes, and obtains the GroupMeta and LevelMetaS objects for its group and
 * level. Most public properties then just forward to those two objects. A record is therefore
 * usable only after UpdatePropertyFrom has run.
 */
using System.Collections.Generic;
using Cinderhold.Engine;
using Selvane.Config;

namespace Cinderhold;

/// <summary>
/// One level of one kind of building. The values shared by all levels are in <see cref="GroupMeta"/>; the costs, conditions and
/// gains are in <see cref="LevelMetaS"/>.
/// </summary>
public partial class BuildingMeta : MetaBase<BuildingMeta>
{
    /// <summary>
    /// This and _levelMeta are null until UpdatePropertyFrom sets them, and the forwarding
    /// properties throw if read before that.
    /// </summary>
    private GroupMeta _groupMeta = null!;
    private LevelMetaS _levelMeta = null!;
    private string _groupId = "";
    /// <summary>
    /// The key is kept and looked up at each read of name, whereas the texts in GroupMeta are
    /// looked up once, when the group is created.
    /// </summary>
    private string? _nameKey;

    /// <summary>The buildings that this level unlocks.</summary>
    public readonly List<NewBuilding> newBuilding = new(30);
    public int harvestNum;
    public int rewardLordExp;
    public int upgradeReward;

    public string groupId => _groupId;

    /// <summary>The name in the current language.</summary>
    public string? name => Language.GetContent(_nameKey);

    public string? desc => _groupMeta.desc;
    public int levelLimit => _groupMeta.levelLimit;
    public BuildingDetailType detailType => _groupMeta.detailType;
    public string? detailDesc => _groupMeta.detailDesc;
    public int category => _groupMeta.category;

    public string? feature => _levelMeta.feature;
    public int level => _levelMeta.level;
    public string levelStr => _levelMeta.levelStr;
    public ILDictionary<string, int>? buildingCondition => _levelMeta.buildingCondition;
    public int upgrade => _levelMeta.upgrade;
    public ILDictionary<int, long> needResourcesMap => _levelMeta.needResourcesMap;
    public List<PropertyVO>? properties => _levelMeta.properties;
    public int needWorker => _levelMeta.needWorker;
    public string? icon => _levelMeta.icon;
    public string? assetPreview => _levelMeta.assetPreview;
    public string? model => _levelMeta.model;
    public string? showPic => _levelMeta.showPic;
    public int size => _levelMeta.size;
    public List<Vector2Int>? defaultBuildPos => _levelMeta.defaultBuildPos;
    public int product => _levelMeta.product;
    public int productLimit => _levelMeta.productLimit;
    public ILDictionary<string, int>? needItemMap => _levelMeta.needItemMap;
    public int power => _levelMeta.power;
    public Dictionary<int, int>? cost => _levelMeta.cost;
    public string? reserves => _levelMeta.reserves;
    public long polularityNeed => _levelMeta.popularityNeed;

    public bool TryGetProperty(string propertyId, string? targetId, out PropertyVO? value) =>
        _levelMeta.TryGetProperty(propertyId, targetId, out value);

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        _nameKey = row.ReadString("name");
        _groupId = row.ReadString("group")!;
        rewardLordExp = row.ReadInt("rewardLordExp");
        upgradeReward = row.ReadInt("upgradeReward");
        // A local is needed here because the level property reads _levelMeta, which is not set
        // yet.
        int level = row.ReadInt("level");

        AddToLevelRange(level);
        AddToMetaSet(level);
        AddUnlocks(row.ReadString("newBuilding"), level);
        _groupMeta = GroupMeta.GetOrAdd(_groupId, row);
        _levelMeta = LevelMetaS.GetOrAdd(id, _groupId, level, row);
        // This call and the next two read buildingCondition, depotType and category through
        // _levelMeta and _groupMeta, so they must stay below both assignments.
        AddReversePreconditions();
        AddToStorehouses();
        AddToCategory();
        harvestNum = row.ReadInt("harvestNum");
    }
}
