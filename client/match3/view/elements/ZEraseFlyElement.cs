using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Displays an icon that flies over the board, and its shadow. The object itself moves along the path; the icon rises above it and
/// falls back.
/// </summary>
public class ZEraseFlyElement : Component
{
    public SpriteRenderer? mainIcon;
    public SpriteRenderer? shadowIcon;
    public SceneObject[] Trailing = [];

    public void SetElement(ZEraseElement e)
    {
        Sprite? picture;
        if (e.name == ZElementName.TOWEL)
        {
            picture = ZEraseManager.Instance.GetElementSprite(FlyIcons.Colored(e));
            int layer = ZEraseDefine.GetOrderLayerByOldLayer(ZElementLayer.OBJECT);
            int place = Math.Clamp(FlyIcons.ColorOf(e), 1, ZEraseDefine.towelColors.Length) - 1;
            SetSortingOrder("Element", layer + ZEraseDefine.towelColors[place]);
            this.Delay(0.15f, () => SetSortingOrder("GameUI", 1000));
        }
        else
        {
            picture = FlyIcons.Special(e.group) is { } special ? ZEraseManager.Instance.GetElementSprite(special)
                : ZEraseManager.Instance.GetElementResource(e.name);
            SetSortingOrder("GameUI", 1500);
        }
        Show(picture);
    }

    public void SetSortingOrder(string layer, int order)
    {
        if (mainIcon != null) (mainIcon.SortingLayerName, mainIcon.SortingOrder) = (layer, order);
        if (shadowIcon != null) (shadowIcon.SortingLayerName, shadowIcon.SortingOrder) = (layer, order - 1);
    }

    public void SetTrailingActive(bool active)
    {
        foreach (var trail in Trailing)
            if (trail != null)
                trail.SetActive(active);
    }

    /// <summary>Lets the icon rise and fall along the configured height curve.</summary>
    /// <param name="rotate">True to tilt the icon while it rises, and to straighten it before it lands.</param>
    public void TargetFlyUpWithDuration(float duration, float height, ZEraseMapBoard mapBoard, bool rotate)
    {
        var curve = ZEraseConfig.segConfig.flyTargetHeightCurve;
        Rise(duration, t =>
        {
            float rise = (curve?.Evaluate(t) ?? 0) * height;
            Place(rise, 1 + rise / 256, 1 - rise / 750);
            if (!rotate) return;
            const float lean = -5;
            var angles = new Vector3(0, 0, t < 0.3f ? lean * t / 0.3f : lean * (1 - Math.Clamp((t - 0.6f) / 0.4f, 0, 1)));
            if (mainIcon != null) mainIcon.Transform.LocalEulerAngles = angles;
            if (shadowIcon != null) shadowIcon.Transform.LocalEulerAngles = angles;
        });
    }

    /// <summary>Lets the icon rise and fall like a thrown object, with its highest point in the middle of the flight.</summary>
    public void FlyUpWithDuration(float duration, float height, ZEraseMapBoard mapBoard) => Rise(duration, t =>
    {
        float rise = 4 * height * t * (1 - t);
        Place(rise, 1 + rise / 1000, 1 - rise / 1500);
    });

    public void HideSprite() => Show(null);

    private void Rise(float duration, Action<float> place) => Tweens.Between(0f, 1f, duration, place).WithTarget(SceneObject);

    private void Place(float height, float scale, float shadowScale)
    {
        if (mainIcon != null)
        {
            mainIcon.Transform.LocalScale = new Vector3(scale, scale, 1);
            mainIcon.Transform.LocalPosition = new Vector3(0, height, 0);
        }
        if (shadowIcon != null) shadowIcon.Transform.LocalScale = new Vector3(shadowScale, shadowScale, 1);
    }

    private void Show(Sprite? picture)
    {
        if (mainIcon != null) mainIcon.Sprite = picture;
        if (shadowIcon != null) shadowIcon.Sprite = picture;
    }
}
