using Cinderhold;
using ZAD.Framework.Map;

/// <summary>Scrap, a tree or a ruin on the town's land.</summary>
public sealed class CoverPlot : TownPlot
{
    // The map tells plots of one display type apart by their ids, and ruins share the type of buildings.
    private const long FirstId = 1_000_000;

    public CoverPlot(TownCover cover)
    {
        Cover = cover;
        var meta = CoverMeta.Get(cover.Id)!;
        Land.coverMeta = Land.initialCoverMeta = meta;
        Land.coverId = Land.initialCoverId = meta.id;
        Land.assetPath = ModelOf(cover);
        Land.isRebuildBuilding = IsRuin;
        Land.AddCondition(new PlotPart(MapEntityComponentType.CLEAN_BUBBLE, ClearMarkView.Template, new ClearMarkView(this),
            () => Land.cleanLandState == CoverCleanState.CLEAN_PREPARE), true);
        RefreshOn(MapLandVOField.WORK_STATE, MapEntityComponentType.CLEAN_BUBBLE);
        var type = IsRuin ? MapObjectDisplayType.DEFAULT_BUILDING : MapObjectDisplayType.DEFAULT_CITY_COVER;
        Put(cover.X, cover.Y, cover.Size, type, null, FirstId + cover.Id);
    }

    public TownCover Cover { get; }
    public bool IsRuin => Cover.Becomes != null;
    public override float Height => Land.assetPath!.StartsWith("cover_tree") ? 3.7f : 2;

    /// <summary>A request to clear it is under way.</summary>
    public bool IsBeingCleared
    {
        get => Land.cleanLandState == CoverCleanState.CLEANING;
        set
        {
            SetState(value ? CoverCleanState.CLEANING : CoverCleanState.NONE);
            LookAtCost();
        }
    }

    public static string ModelOf(TownCover cover)
    {
        var meta = CoverMeta.Get(cover.Id)!;
        return cover.Becomes != null ? RebuildMeta.Get(meta.rebuildId)!.oldModel! : EventtableMeta.Get(meta.value)!.model!;
    }

    /// <summary>It bears a mark while the player can pay for its clearing.</summary>
    public void LookAtCost()
    {
        if (!IsBeingCleared) SetState(TownModel.Rules.WhyNotClear(Cover) == null ? CoverCleanState.CLEAN_PREPARE : CoverCleanState.NONE);
    }

    public void SetWon(bool isWon)
    {
        if (Land.unlocked == isWon) return;
        Land.unlocked = isWon;
        Land.AddChange(MapLandVOField.ON_AREA_STATE_CHANGED);
    }

    private void SetState(int state)
    {
        if (Land.cleanLandState == state) return;
        Land.cleanLandState = state;
        Land.AddChange(MapLandVOField.WORK_STATE);
    }
}
