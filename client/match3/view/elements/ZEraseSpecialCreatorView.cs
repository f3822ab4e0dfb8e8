using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows above a cell which special pieces come in there.</summary>
public class ZEraseSpecialCreatorView : Component
{
    /// <summary>The pictures when there are one, two or three.</summary>
    public SpriteRenderer[] items1 = [], items2 = [], items3 = [];
    public SceneObject? itemRoot;

    public void Init(IEnumerable<ZElementName> eles)
    {
        ZElementName[] specials = [.. eles.Where(name => ZTableManager.Instance.GetM3ElementByID(name) is { } row && row.Group != ZElementGroup.NORMAL)];
        if (SetupDisplay(specials.Length) is not { } items) return;
        for (int i = 0; i < items.Length && i < specials.Length; i++)
        {
            items[i].Sprite = ZEraseManager.Instance.GetElementResource(specials[i]);
            items[i].Transform.Rotate(new(0, 0, GetResRotate(specials[i])));
        }
    }

    /// <summary>Shows so many pictures, and gives them.</summary>
    public SpriteRenderer[]? SetupDisplay(int count)
    {
        if (itemRoot != null)
            foreach (var item in itemRoot.GetComponentsInChildren<SpriteRenderer>(includeInactive: true))
                item.SceneObject.SetActive(false);
        if (count <= 0) return null;
        var items = count switch { 1 => items1, 2 => items2, _ => items3 };
        foreach (var item in items) item.SceneObject.SetActive(true);
        return items;
    }

    /// <summary>These look better when they lie askew.</summary>
    public static float GetResRotate(ZElementName nm) => nm is ZElementName.BOMB or ZElementName.COLOR_ERASE or ZElementName.SQUARE_ERASE ? 35 : 0;
}
