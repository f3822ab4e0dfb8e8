using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a piece that consists only of a picture.</summary>
public class ZErasePlainElementView : ZEraseElementView
{
    public SpriteRenderer? icon;

    private string _highLightFxName = "";
    private ZGameFx? _highLightFx;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (icon != null) SetElementImg(element, icon, 0);
    }

    public override void SetSortingOrder(int order)
    {
        if (icon != null) icon.SortingOrder = order;
    }

    public override int GetSortingOrder() => icon != null ? icon.SortingOrder : 0;

    /// <summary>Draws the piece above its neighbors.</summary>
    public void ChangeRootIconLayer(ZElementLayer layer, int offsetLayer) => SetSortingOrder(ZEraseDefine.GetOrderLayerByOldLayer(layer) + offsetLayer);

    public override void PlaySelectAnim() => PlayAnimation("FX_suofang_2");

    /// <summary>Removes the objects that effects have added to the piece.</summary>
    public override void ResetFxState()
    {
        if (root is not { } left) return;
        for (int i = left.ChildCount - 1; i >= 0; i--) left.GetChild(i).SceneObject.DestroyNow();
    }

    /// <summary>Shows a glow in the piece's color. There is no glow for white pieces.</summary>
    public override void PlayHighLightEffect()
    {
        StopHighLightEffect();
        _highLightFxName = _element.name switch
        {
            ZElementName.NORMAL_A => "fx_effect_plainItem_glow_b",
            ZElementName.NORMAL_B => "fx_effect_plainItem_glow_y",
            ZElementName.NORMAL_D => "fx_effect_plainItem_glow_g",
            ZElementName.NORMAL_E => "fx_effect_plainItem_glow_r",
            ZElementName.NORMAL_F => "fx_effect_plainItem_glow_p",
            _ => "",
        };
        if (_highLightFxName != "" && icon != null) _highLightFx = ZEraseElementPool.Instance.GetFx(_highLightFxName, icon.Transform);
    }

    public override void StopHighLightEffect()
    {
        if (_highLightFx != null) ZEraseElementPool.Instance.PutFx(_highLightFxName, _highLightFx);
        (_highLightFx, _highLightFxName) = (null, "");
    }
}
