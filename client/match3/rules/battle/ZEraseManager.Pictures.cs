using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3;

// Positions and sprites of the elements of a battle.
public partial class ZEraseManager
{
    public static readonly List<string> AtlasNameList = ["Elements", "Elements2", "ElementsGuide"];

    /// <summary>The screen size to which the positions for the tutorial are converted.</summary>
    private static readonly Vector2 ReferenceScreen = new(1080, 1920);

    private readonly Dictionary<string, Sprite> _elementSpriteDic = [];
    private SpriteAtlas?[] _elementAtlas = [];

    public Sprite? GetElementSprite(string? resName)
    {
        if (string.IsNullOrEmpty(resName) || resName == "NULL") return null;
        if (_elementSpriteDic.TryGetValue(resName, out var known)) return known;
        foreach (var atlas in _elementAtlas)
            if (atlas != null && atlas.GetSprite(resName) is { } sprite)
                return _elementSpriteDic[resName] = sprite;
        OutputLogger.Error("can't find element res: " + resName);
        return null;
    }

    public Sprite? GetElementResource(ZElementName name) => GetElementSprite(GetResName(name));
    public Sprite? GetTargetResource(ZLvTarget target) => GetElementSprite(GetResName(target));
    public string? GetResName(ZElementName name) => ZTableManager.Instance.GetM3ElementByID(name)?.Resource;
    public string? GetResName(ZLvTarget target) => ZTableManager.Instance.GetM3GoalByID(target)?.Resource;
    public Sprite? GetElementResourceByCoord(ZCoordinate co) => PieceAt(co) is { } piece ? GetElementResource(piece.name) : null;
    public static string GetElementTemplate(ZEraseElement element) => element.template;

    public SceneObject? GetElementView(ZCoordinate co) => PieceAt(co)?.view is { } view ? view.SceneObject : null;

    /// <summary>
    /// Returns the position of an element relative to the center of the screen, converted to a screen of 1080 x 1920 pixels.
    /// </summary>
    public Vector3 GetElementPosByCoord(ZCoordinate co)
    {
        if (GetElementView(co) is not { } view || ZUICamera.Instance.UICamera is not { } camera) return Vector3.Zero;
        var at = camera.WorldToScreen(view.Transform.Position);
        return new Vector3(
            (at.X - Screen.Width / 2) / (Screen.Width / ReferenceScreen.X),
            (at.Y - Screen.Height / 2) / (Screen.Height / ReferenceScreen.Y), at.Z);
    }

    private ZEraseElement? PieceAt(ZCoordinate co) => eraseController?.eraseMap?.GetCell(co)?.Object;

    private void LoadAtlases()
    {
        _elementAtlas = [.. AtlasNameList.ConvertAll(name => ZResourceManager.Instance.CreateSync<SpriteAtlas>("Match3/SpriteAtlas/" + name, false))];
        // The elements that fly to their goals are widgets, which find their sprites by name.
        foreach (string name in AtlasNameConst.MiniPuzzleTargetAtlas)
            if (ZResourceManager.Instance.CreateSync<SceneObject>("UI/Atlas/" + name, false)?.GetComponent<WidgetAtlas>()?.sprites is { } atlas)
                UIAtlasSpriteInfoCollector.instace.AddSpriteInfo(name, [.. atlas.Sprites.Select(sprite => sprite.Name)]);
    }
}
