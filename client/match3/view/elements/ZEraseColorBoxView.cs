using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a box that can only be opened by its own color.</summary>
public class ZEraseColorBoxView : ZEraseElementView
{
    // The pictures of each color, beginning with level 1.
    public SpriteRenderer[] blues = [], yellows = [], whites = [], greens = [], reds = [], purples = [];

    private SpriteRenderer? _shownRenderer;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        SpriteRenderer[][] colors = [blues, yellows, whites, greens, reds, purples];
        foreach (var levels in colors)
            foreach (var picture in levels)
                picture.SceneObject.SetActive(false);
        _shownRenderer = null;
        if (!int.TryParse(element.param, out int color) || color < 1 || color > colors.Length) return;
        var own = colors[color - 1];
        if (element.MaxLevel < 1 || element.MaxLevel > own.Length) return;
        _shownRenderer = own[element.MaxLevel - 1];
        _shownRenderer.SceneObject.SetActive(true);
        _shownRenderer.SortingOrder = ZEraseDefine.GetOrderLayerByOldLayer(element.layer);
    }

    public override void SetSortingOrder(int order)
    {
        if (_shownRenderer != null) _shownRenderer.SortingOrder = order;
    }

    public override int GetSortingOrder() => _shownRenderer != null ? _shownRenderer.SortingOrder : 0;
}
