using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a flap that is open or closed.</summary>
public class ZEraseFlapView : ZEraseElementView
{
    private const float ClosedHeight = 0.1f;

    public SpriteRenderer? spriteRender;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (spriteRender != null)
        {
            spriteRender.SortingLayerName = "Element";
            SetElementImg(element, spriteRender, 0);
        }
        SetActive(element.IsActive);
    }

    public void SetActive(bool active)
    {
        if (spriteRender != null) spriteRender.Transform.LocalScale = new Vector3(1, active ? 1 : ClosedHeight, 1);
    }
}
