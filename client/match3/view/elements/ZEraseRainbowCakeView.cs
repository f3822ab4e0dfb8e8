using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a cake with a towel on each of its four cells.</summary>
public class ZEraseRainbowCakeView : ZEraseElementView
{
    private const float FxSeconds = 2;

    public SpriteRenderer? rainbowCake;

    /// <summary>The pictures of the towels, beginning with color 1.</summary>
    public Sprite[] totalSprites = [];

    // The renderers and effects of the four cells.
    public SpriteRenderer[] colorSprites = [];
    public ParticleSystem[] effects = [];
    public Transform? towelParent;
    public ClipPlayer? animation;

    private readonly List<int> showColor = [];
    private SpriteRenderer[] sp = [];
    private int[] sortingOrders = [];
    private int childCount;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        int order = ZEraseDefine.GetOrderLayerByOldLayer(element.layer);
        for (int i = 0; i < sp.Length; i++) sp[i].SortingOrder = order + sortingOrders[i];
        if (rainbowCake != null) (rainbowCake.SortingLayerName, rainbowCake.SortingOrder) = ("Element", order);
        showColor.Clear();
        if (element is ZEraseTowelElement towel) InitColor(towel);
    }

    public void InitColor(ZEraseTowelElement towelElement)
    {
        for (int i = 0; i < childCount && i < colorSprites.Length; i++) colorSprites[i].Enabled = false;
        for (int i = 0; i < towelElement.TowelList.Count && i < colorSprites.Length; i++)
        {
            int color = towelElement.TowelList[i];
            if (color > 0 && color <= totalSprites.Length) colorSprites[i].Sprite = totalSprites[color - 1];
            colorSprites[i].Enabled = true;
            showColor.Add(color);
        }
        UpdateColor();
    }

    /// <summary>Hides the towels that have been removed.</summary>
    public void UpdateColor()
    {
        if (_element is not ZEraseTowelElement { param: { Length: > 0 } } towel) return;
        for (int i = 0; i < towel.TowelList.Count && i < colorSprites.Length; i++) colorSprites[i].Enabled = towel.TowelList[i] != -1;
    }

    /// <summary>Returns the index of the first visible towel of a color, or -1.</summary>
    public int FindEraseIndex(int eraseColor)
    {
        for (int i = 0; i < showColor.Count; i++)
            if (showColor[i] == eraseColor && colorSprites[i].Enabled)
                return i;
        return -1;
    }

    public void PlayFx(int eraseColor)
    {
        int index = FindEraseIndex(eraseColor);
        if (index < 0) return;
        if (index < effects.Length) effects[index].Play();
        ZEraseManager.Instance.eraseController?.predefinedAnim.FxWithDuration("fx_cupbroad_" + eraseColor,
            GetIndexCo(_element.coordinate, index), FxSeconds, 0);
    }

    /// <summary>Returns the cell of a towel. The cake's own cell is the lower left one.</summary>
    public static ZCoordinate GetIndexCo(ZCoordinate co, int index) => index switch
    {
        0 => co + ZDirection.TOP,
        1 => co + ZDirection.RIGHT_TOP,
        3 => co + ZDirection.RIGHT,
        _ => co,
    };

    /// <summary>Returns the world position of the first visible towel of a color.</summary>
    public Vector3 GetTowelPostion(int eraseColor) => colorSprites[Math.Max(0, FindEraseIndex(eraseColor))].Transform.Position;

    public void PlayAniamtion(string animationName)
    {
        if (animation != null) animation.Play(animationName);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        sp = [.. SceneObject.GetComponentsInChildren<SpriteRenderer>(includeInactive: true)];
        sortingOrders = Array.ConvertAll(sp, renderer => renderer.SortingOrder);
        childCount = towelParent != null ? towelParent.ChildCount : 0;
    }
}
