using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a garden that grows with each hit.</summary>
public class ZEraseGardenElementView : ZEraseElementView
{
    public Sprite[] gardenIcon = [];
    public SpriteRenderer? curGardenState;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        ChangeGardenIcon(element.MaxLevel);
    }

    public void ChangeGardenIcon(int index)
    {
        if (curGardenState != null && gardenIcon.Length > 0) curGardenState.Sprite = gardenIcon[Math.Clamp(index - 1, 0, gardenIcon.Length - 1)];
    }
}
