/*
 * Draws tinted squares and signs over the cells of the edited board. The controller passes a cell
 * and a type; SetItemBoosterView creates the square on first use, keeps it in the map of its kind
 * and afterwards just recolors or hides it. Each kind has its own map and its own root, so the
 * Display methods can switch a whole kind at once. InitMarkers must run before the first square is
 * set, because it creates the maps. ShowElement and HideElement treat signs alike, which _signs
 * keeps by coordinate.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

// Colored squares over cells with a weight of their own, and signs for the elements that a battle does not show.
public partial class ZEditorEraseMapBoard
{
    private const float MarkerAlpha = 0.4f;

    private ZMapUtil<SpriteRenderer?> _itemBoosterViews = null!, _cellWeightViews = null!, _collectionWeightViews = null!;
    private ZMapUtil<SpriteRenderer?> _giftBoxWeightViews = null!, _introCellViews = null!;
    /// <summary>
    /// At most one sign per coordinate, shared by RANDOM and AIR. Signs are disabled rather than
    /// removed, so ShowElement can reuse them.
    /// </summary>
    private readonly Dictionary<ZCoordinate, SpriteRenderer> _signs = [];
    private Sprite? _whiteSprite;

    /// <summary>
    /// Created on first use, then shared by the squares and the label plates, which put their
    /// colors on the renderer. At one pixel per unit the sprite is CELL_SIZE units wide, so it
    /// covers one cell at scale 1.
    /// </summary>
    private Sprite WhiteSprite
    {
        get
        {
            if (_whiteSprite != null) return _whiteSprite;
            var texture = new Texture2D(ZEraseDefine.CELL_SIZE, ZEraseDefine.CELL_SIZE);
            texture.Fill(Color.White);
            texture.Apply();
            return _whiteSprite = new Sprite(texture, pixelsPerUnit: 1);
        }
    }

    /// <param name="type">0 for none, 1 for green, any other for red.</param>
    public void SetItemBoosterView(ZMapUtil<SpriteRenderer?> views, Transform parent, ZCoordinate co, int type)
    {
        if (!co.IsInBox(_width, _height)) return;
        if (views.Get(co.x, co.y) is not { } marker)
        {
            marker = Child("Booster", parent, new Vector3(Coordinate2Pos(co), 0)).AddComponent<SpriteRenderer>();
            marker.Sprite = WhiteSprite;
            marker.SortingLayerName = "Effect";
            marker.SortingOrder = 1000;
            views.Set(co.x, co.y, marker);
        }
        // Type 0 hides the square but keeps it for reuse; the red it gets on the next line is then
        // not seen.
        marker.Enabled = type != 0;
        marker.Color = (type == 1 ? Color.Green : Color.Red).WithAlpha(MarkerAlpha);
    }

    public void SetItemBoosterType(ZCoordinate co, int type) => SetItemBoosterView(_itemBoosterViews, _itemBoosterRoot, co, type);
    public void SetCellWeightType(ZCoordinate co, int type) => SetItemBoosterView(_cellWeightViews, _cellWeightRoot, co, type);
    public void SetCollectionWeightType(ZCoordinate co, int type) =>
        SetItemBoosterView(_collectionWeightViews, _collectionWeightRoot, co, type);
    public void SetGiftBoxWeightType(ZCoordinate co, int type) => SetItemBoosterView(_giftBoxWeightViews, _giftBoxWeightRoot, co, type);
    /// <summary>
    /// True becomes type 2, which gives red; false becomes 0, which hides the square.
    /// </summary>
    public void SetIntroCell(ZCoordinate co, bool value) => SetItemBoosterView(_introCellViews, _introCellRoot, co, value ? 2 : 0);

    /// <summary>
    /// Switches the root and leaves the Enabled state of the single squares as it is, so they
    /// reappear unchanged.
    /// </summary>
    public void SetItemBoosterDisplay(bool value) => _itemBoosterRoot.SceneObject.SetActive(value);
    public void SetCellWeightDisplay(bool value) => _cellWeightRoot.SceneObject.SetActive(value);
    public void SetCollectionWeightDisplay(bool value) => _collectionWeightRoot.SceneObject.SetActive(value);
    public void SetGiftBoxWeightDisplay(bool value) => _giftBoxWeightRoot.SceneObject.SetActive(value);
    public void SetIntroWeightDisplay(bool value) => _introCellRoot.SceneObject.SetActive(value);

    /// <summary>
    /// Shows an element. Random pieces and gaps have no view and get a marker, since their cells would otherwise look empty.
    /// </summary>
    public void ShowElement(ZEraseElement element)
    {
        CreateElement(element);
        if (!HasSign(element)) return;
        var co = element.coordinate;
        if (!_signs.TryGetValue(co, out var sign))
        {
            sign = _signs[co] = Child("sign", _editorRoot, new Vector3(Coordinate2Pos(co), 0)).AddComponent<SpriteRenderer>();
            (sign.SortingLayerName, sign.Color) = ("Element", Color.White.WithAlpha(0.8f));
            sign.SortingOrder = ZEraseDefine.GetOrderLayerByOldLayer(ZElementLayer.OBJECT);
        }
        (sign.Sprite, sign.Enabled) = (EditorLook.Icon(element.name.ToString()), true);
    }

    /// <summary>Returns the view of an element to its pool.</summary>
    public void HideElement(ZEraseElement element)
    {
        // The reference is cleared after the release, so the element does not go on using a view
        // that is back in the pool.
        if (element.view != null) element.view.Release(cache: true);
        element.view = null;
        // The sign is found by coordinate, not by element. When one element replaces another, hide
        // the old one before showing the new one, or a new RANDOM would lose the sign it shares
        // with the old.
        if (HasSign(element) && _signs.TryGetValue(element.coordinate, out var sign)) sign.Enabled = false;
    }

    /// <summary>
    /// Hides the base method instead of overriding it, so the base version has to be called
    /// explicitly.
    /// </summary>
    protected new void OnObjectDestroyed()
    {
        base.OnObjectDestroyed();
        // Reads the field, since the property would create a sprite just to destroy it.
        if (_whiteSprite == null) return;
        _whiteSprite.Texture.Destroy();
        _whiteSprite.Destroy();
    }

    private static bool HasSign(ZEraseElement element) => element.name is ZElementName.RANDOM or ZElementName.AIR;

    private void InitMarkers()
    {
        // Gives a new map per call; with a shared one the kinds would overwrite each other's
        // squares.
        ZMapUtil<SpriteRenderer?> None() => new(_width, _height, null);
        _itemBoosterViews = None();
        _cellWeightViews = None();
        _collectionWeightViews = None();
        (_giftBoxWeightViews, _introCellViews) = (None(), None());
    }
}
