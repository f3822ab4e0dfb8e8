using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows above a cell which special pieces can be generated there.</summary>
public class ZEraseSpecialCreatorView : Component
{
    /// <summary>The renderers for one, two and three pictures.</summary>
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

    /// <summary>Activates the renderers for this number of pictures and returns them.</summary>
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

    /// <summary>Returns the rotation of a picture in degrees. Some pictures look better when they are tilted.</summary>
    public static float GetResRotate(ZElementName nm) => nm is ZElementName.BOMB or ZElementName.COLOR_ERASE or ZElementName.SQUARE_ERASE ? 35 : 0;
}
