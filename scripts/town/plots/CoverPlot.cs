using System;
using Cinderhold;
using ZAD.Framework.Map;

/// <summary>An obstacle on the town's land: scrap, a tree or a ruin.</summary>
public sealed class CoverPlot : TownPlot
{
    // The offset of the ids of obstacles. Ruins have the same display type as buildings, and the map tells plots of one type apart
    // by their ids.
    private const long FirstId = 1_000_000;

    // In tiles.
    private const int NearFog = 4;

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

    private bool IsAsked => TownPlots.Asked is { } asked && (asked.Becomes != null
        ? asked.Becomes == Cover.Becomes
        : Array.Exists(Goods.Kinds, kind => asked.Reward[kind] > 0 && Cover.Reward[kind] > 0));

    private bool IsNearFog =>
        !TownModel.Rules.IsWon(Cover.X - NearFog, Cover.Y) || !TownModel.Rules.IsWon(Cover.X + NearFog, Cover.Y)
        || !TownModel.Rules.IsWon(Cover.X, Cover.Y - NearFog) || !TownModel.Rules.IsWon(Cover.X, Cover.Y + NearFog);

    public override float Height => Land.assetPath!.StartsWith("cover_tree") ? 3.7f : 2;

    /// <summary>Whether a request to clear the plot is in progress.</summary>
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

    /// <summary>
    /// Shows a mark on the plot while the player can pay for clearing it, if the plot is near the fog or the banner asks for its kind.
    /// Elsewhere in the town, the marks would cover the buildings.
    /// </summary>
    public void LookAtCost()
    {
        if (IsBeingCleared) return;
        bool isMarked = (IsNearFog || IsAsked) && TownModel.Rules.WhyNotClear(Cover) == null;
        SetState(isMarked ? CoverCleanState.CLEAN_PREPARE : CoverCleanState.NONE);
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
