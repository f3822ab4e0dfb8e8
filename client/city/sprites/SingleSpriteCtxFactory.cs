/*
 * A factory holds at most one context and takes it from a static pool. Create fills it, and
 * Dispose clears it and puts it back. While the factory keeps its context, repeated calls to
 * Create reuse it, so its change flags compare the new names with the previous ones.
 */
using System.Collections.Generic;
using ZAD.Framework.Map;
using static ZAD.Framework.Map.MapObjectDisplayType;

namespace Cinderhold;

/// <summary>Determines the template of a plot from its asset path and display type. It uses a pooled context.</summary>
public class SingleSpriteCtxFactory : IBldSpriteCtxFactory
{
    internal const string BuildingFolder = "CityBuilding/Buildings/";

    /// <summary>
    /// 200 is the initial capacity, not a limit.
    /// </summary>
    private static readonly Stack<BldSpriteAssetContext> _pool = new(200);

    public BldSpriteAssetContext? CurContext { get; private set; }

    public static BldSpriteAssetContext Allocate() => _pool.TryPop(out var context) ? context : new BldSpriteAssetContext();

    /// <summary>
    /// A context must be recycled only once, or two factories could receive the same one. Dispose
    /// therefore forgets it right away.
    /// </summary>
    public static void Recycle(BldSpriteAssetContext? context)
    {
        if (context == null) return;
        context.Dispose();
        _pool.Push(context);
    }

    public static void ResetStatic() => _pool.Clear();

    public BldSpriteAssetContext? Create(MapDisplayData data)
    {
        // Null makes canShow false in the component that receives it.
        if (data.context is not MapLandVO { assetPath: { } asset } land)
        {
            Dispose();
            return null;
        }

        // A path with a slash is the template itself; a plain name is the sprite, and its template
        // follows from the display type.
        var context = asset.Contains('/') ? Create(land.spriteName, asset) : Create(asset, TemplateOf(asset, data.type));
        (context.addOutLine, context.fallBackPath) = (land.addOutLine, land.fallBackPath);
        return context;
    }

    public BldSpriteAssetContext Create(string? spriteName, string? templateName)
    {
        CurContext ??= Allocate();
        (CurContext.spriteName, CurContext.templateName) = (spriteName, templateName);
        return CurContext;
    }

    public void Dispose()
    {
        Recycle(CurContext);
        CurContext = null;
    }

    private static string? TemplateOf(string asset, byte displayType)
    {
        // An empty pack name counts as missing. A road then has no template and nothing is
        // requested, while a tree "a" uses "CityCover/Cover/a".
        string? packed = CityConst.SpritePackLib.GetValueOrDefault(asset) is { Length: > 0 } name ? name : null;
        return (MapObjectDisplayType)displayType switch
        {
            DEFAULT_BUILDING or CITY_HALL or CITY_FARM => BuildingFolder + asset,
            ROAD when packed != null => "CityRoad/Road/" + packed,
            CITY_TREE or DEFAULT_CITY_COVER => "CityCover/Cover/" + (packed ?? asset),
            _ => null,
        };
    }
}
