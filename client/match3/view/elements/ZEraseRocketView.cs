using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a big rocket, which counts the collected pieces of its color and then flies off.</summary>
public class ZEraseRocketView : ZEraseElementView
{
    public SpriteRenderer? icon;

    /// <summary>The part that is rotated in the direction of the rocket. The counter inside it stays upright.</summary>
    public Transform? rootReal;
    public SceneObject? rootNum;

    /// <summary>The position to which collected pieces fly.</summary>
    public Transform? posNum;
    public SceneObject? fxWeiyan;
    public ClipPlayer? rootAnim;
    public ZEraseNumView? numView;

    /// <summary>The spark effects. There are several, since pieces may arrive at the same time.</summary>
    public List<SceneObject> fxTextList = [];
    public SortingGroup? sortingGroup;

    /// <summary>The panel that draws the counter.</summary>
    public Panel? numPanel;

    public ZEraseRocketElement? rocketElement { get; private set; }

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (element is not ZEraseRocketElement rocket) return;
        rocketElement = rocket;
        if (icon != null) icon.Sprite = ZEraseManager.Instance.GetElementResource(rocket.name);
        foreach (var fx in fxTextList) fx.SetActive(false);
        if (fxWeiyan != null) fxWeiyan.SetActive(false);
        RsetViewRootTrans();
        CountChanged();
    }

    public void RsetViewRootTrans()
    {
        if (rocketElement is not { } rocket) return;
        if (rootReal != null)
        {
            rootReal.LocalEulerAngles = new Vector3(0, 0, rocket.ZRotate);
            rootReal.LocalPosition = new Vector3(rocket.Xoffset, rocket.Yoffset, 0);
        }
        if (rootNum != null) rootNum.Transform.LocalEulerAngles = new Vector3(0, 0, -rocket.ZRotate);
        if (rootAnim != null) (rootAnim.Transform.LocalPosition, rootAnim.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    public void CountChanged()
    {
        if (numView != null && rocketElement != null) numView.SetNum(rocketElement.RocketNum);
    }

    /// <summary>Returns a spark effect that is not playing. If all are playing, the first one is stopped and returned.</summary>
    public ParticleSystem? GetUnPlayingFx()
    {
        ParticleSystem? first = null;
        foreach (var fx in fxTextList)
        {
            if (fx.GetComponent<ParticleSystem>() is not { } sparks) continue;
            if (!fx.ActiveInHierarchy || !sparks.IsPlaying) return sparks;
            first ??= sparks;
        }
        if (first != null) first.Stop();
        return first;
    }

    /// <summary>Returns a point outside the board to which the rocket flies, in board pixels.</summary>
    public Vector2 GetEraseFlyPos()
    {
        if (rocketElement is not { } rocket) return Vector2.One;
        var from = rocket.coordinate.ToMapPosition();
        float far = ZEraseConfig.segConfig.ROCKET_FLY_LENGTH;
        return rocket.Direction switch
        {
            ZDirection.LEFT => new(-far, from.Y),
            ZDirection.RIGHT => new(far, from.Y),
            ZDirection.TOP => new(from.X, far),
            ZDirection.BOTTOM => new(from.X, -far),
            _ => Vector2.One,
        };
    }

    public void PlayRocketCollectAnim()
    {
        if (rootAnim != null) rootAnim.Play("RocketBig_move");
    }

    public void PlayRocketUpAnim()
    {
        if (rootAnim != null) rootAnim.Play("RocketBig_up");
    }

    public override void SetSortingOrder(int order)
    {
        if (sortingGroup == null) return;
        sortingGroup.SortingOrder = order;
        if (numPanel != null) numPanel.startingRenderQueue = order + 1;
    }

    public override int GetSortingOrder() => sortingGroup != null ? sortingGroup.SortingOrder : 0;
}
