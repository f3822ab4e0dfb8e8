using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The fog on the ground: thick over the locked areas and thin over the next one, with a layer of mist over and around the town.
/// </summary>
public sealed class TownFog
{
    public const float BurnSeconds = 2.6f;

    private const float MistRing = 10, MistLeftOverNext = 0.3f;

    private readonly FogEventProcessor[] _thick = new FogEventProcessor[AreaSet.Count];
    private readonly Transform _thinRoot;
    private FogEventProcessor? _thin;
    private ulong _cleared;
    private int _next = AreaSet.None;
    private CityFogOfWarData? _nextHole;

    /// <summary>
    /// Covers all areas with fog. The thick fog is merged into one mesh only once, so areas are opened later by the shader.
    /// </summary>
    public TownFog(Transform root)
    {
        var corner = TownGrid.ToWorld(0, 0);
        var thickRoot = MapProps.Put("City/FogHolder", root, new Vector3(-1, 1, 0)).Transform.Find("FogRoot")!;
        thickRoot.Position = corner;
        for (int area = 0; area < AreaSet.Count; area++) _thick[area] = Cover(area, thickRoot);

        // The thin fog has a root of its own, because everything below the other root is merged into the thick fog.
        _thinRoot = new SceneObject("ThinFog").Transform;
        _thinRoot.SetParent(root, false);
        _thinRoot.SetPositionAndRotation(corner, Rotation.FromEuler(0, 0, 45));

        var mist = CityFogOfWarMask.instance;
        mist.Initialize(CityConst.CityLogicWidth, CityConst.CityLogicWidth, "Materials/Map/FogBorder", "Materials/Map/FogMist",
            "Materials/Map/FogMistWithLanterns", "", false, false);
        mist.fogSceneObject!.Transform.SetParent(root);
        mist.SetCityXY(MapUtils.selfCityX, MapUtils.selfCityY);
        mist.posValue = TownGrid.Middle(0, 0, CityConst.CityLogicWidth);
        mist.isVisible = true;
    }

    /// <summary>
    /// Removes the fog from the won areas and shows thin fog on the next one. The thin fog of an area that was just won burns away.
    /// </summary>
    public void Show(ulong won, int next)
    {
        // The shader must also remove the thick fog from the next area, because thin fog replaces it.
        ulong open = won | AreaSet.Of(next);
        FogEventProcessor.unlockAreaFlag = open;
        for (int area = 0; area < AreaSet.Count; area++)
        {
            if (AreaSet.Has(open, area) && !CityFogOfWarManager.IsMerged) _thick[area].Disappear();
            if (AreaSet.Has(won & ~_cleared, area)) ClearMist(area, 1);
        }
        _cleared = won;
        // Refreshing any one fog object passes the flag to the shaders.
        _thick[0].RefreshAndLoad();
        if (next == _next) return;

        if (_thin is { } burning)
        {
            burning.PlayAnim(-1);
            Tweens.Call(BurnSeconds, burning.Dispose).WithLink(_thinRoot);
        }
        CityFogOfWarMask.instance.RemoveData(_nextHole, false);
        CityFogOfWarData.Recycle(_nextHole);
        _next = next;
        _nextHole = next == AreaSet.None ? null : ClearMist(next, 1 - MistLeftOverNext);
        _thin = next == AreaSet.None ? null : Thin(next);
    }

    private static FogEventProcessor Cover(int area, Transform root)
    {
        // The outermost areas also cover the edge of the town.
        int column = area % AreaSet.Side, row = area / AreaSet.Side;
        var tiles = Rect.FromSides(EdgeOf(column), EdgeOf(row), EdgeOf(column + 1), EdgeOf(row + 1));
        var config = FogConfigVO.GetFogConfigs();
        config.fogObjectType = FogObjectType.FullAndOpaque;
        config.areaID = area.ToString();
        config.localPosition = CityUtils.CityGridPosToLocalPos(tiles.Center.X, tiles.Center.Y, 0);
        config.localRot = new Vector3(0, 180, 90);
        config.localScale = new Vector3(tiles.Width, tiles.Height, 1) * CityConst.CityTileRealWidth;

        var fog = new FogEventProcessor();
        fog.UpdateProcesser(root, config);
        fog.RefreshAndLoad();
        fog.Appear();
        return fog;
    }

    private static int EdgeOf(int columnOrRow) =>
        columnOrRow == 0 ? 0 : columnOrRow == AreaSet.Side ? CityConst.CityLogicWidth : AreaSet.FirstTile(columnOrRow);

    private static CityFogOfWarData ClearMist(int area, float strength)
    {
        // The extra quarter tile prevents the half size from being rounded down.
        var hole = CityFogOfWarData.GenerateData((AreaSet.Tiles / 2 + 0.25f) * CityConst.CityTileRealWidth, strength, null, false);
        hole.centerX = (int)AreaSet.Middle(area).X;
        hole.centerY = (int)AreaSet.Middle(area).Y;
        hole.cirleRange = MistRing;
        CityFogOfWarMask.instance.AddData(hole, true);
        return hole;
    }

    private FogEventProcessor Thin(int area)
    {
        var middle = AreaSet.Middle(area);
        float shift = CityConst.CityFogOffset.X / CityConst.CityTileRealWidth;
        var fog = new FogEventProcessor();
        fog.RefreshFogConfig(FogObjectType.RevealDisplay, MapUtils.selfCityX, MapUtils.selfCityY, middle.X, middle.Y - shift, _thinRoot,
            AreaSet.Tiles / 2f, BurnSeconds);
        fog.RefreshAndLoad();
        fog.FadeIn();
        return fog;
    }
}
