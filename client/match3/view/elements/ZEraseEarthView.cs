using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a clod of earth that crumbles with each hit.</summary>
public class ZEraseEarthView : ZEraseElementView
{
    public SpriteRenderer? Icon;

    /// <summary>The pictures, beginning with level 1.</summary>
    public Sprite[] IconSprites = [];

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (element is not ZEraseEarthElement || Icon == null) return;
        Icon.SortingOrder = ZEraseDefine.GetOrderLayerByOldLayer(element.layer);
        RefreshIcon();
    }

    public void RefreshIcon()
    {
        if (Icon == null) return;
        int level = _element.CurrentLevel;
        Icon.SceneObject.SetActive(level >= 1);
        if (level >= 1 && level <= IconSprites.Length) Icon.Sprite = IconSprites[level - 1];
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Icon != null) Icon.SortingLayerName = "Element";
    }
}
