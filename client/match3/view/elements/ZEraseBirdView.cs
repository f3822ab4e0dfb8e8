using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a bird on its perch.</summary>
public class ZEraseBirdView : ZEraseIdlingView
{
    /// <summary>The animation clips. The names of the members are the names of the clips.</summary>
    public enum Collection1AnimType
    {
        Motionless = 0,
        Idle = 1,
        LookAround = 2,
        Fly = 3,
        Falling = 4,
        Bounce = 5,
    }

    [Authored]
    public class AnimProbs
    {
        public Collection1AnimType AnimType;
        public float prob;
    }

    public Skeleton? animPlayer;
    public SpriteRenderer? woodSprite;
    public Transform? woodBlockPs;
    public List<AnimProbs> IdleProbs = [];

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        Figure = animPlayer;
        PlayAnim(Collection1AnimType.Idle);
    }

    public void PlayAnim(Collection1AnimType type, bool isLoop = false)
    {
        StopIdlePause();
        if (type == Collection1AnimType.Idle)
        {
            Idle();
            return;
        }
        if (animPlayer != null) animPlayer.Initialize(true);
        Play(type.ToString(), isLoop);
    }

    public override void PlayFallingAnim() => PlayAnim(Collection1AnimType.Bounce);

    public override void PlayFallEndAnim(float speed, bool isCollected)
    {
        base.PlayFallEndAnim(speed, isCollected);
        if (isCollected) return;
        PlayAnim(Collection1AnimType.Bounce);
        AddCompleteCallBack(() => PlayAnim(Collection1AnimType.Idle));
    }

    /// <summary>Plays the animation of the bird leaving its perch.</summary>
    public override void PlayCollectAnim()
    {
        if (woodSprite != null) woodSprite.SceneObject.SetActive(false);
        if (woodBlockPs != null)
        {
            woodBlockPs.SceneObject.SetActive(true);
            woodBlockPs.SceneObject.GetComponent<ParticleSystem>()?.Play();
        }
        PlayAnim(Collection1AnimType.Fly);
    }

    public override void Reset()
    {
        base.Reset();
        if (woodSprite != null) woodSprite.SceneObject.SetActive(true);
        if (woodBlockPs != null) woodBlockPs.SceneObject.SetActive(false);
    }

    public override void SetSortingOrder(string layer, int order)
    {
        foreach (var part in Parts()) part.SortingLayerName = layer;
        SetSortingOrder(order);
    }

    public override void SetSortingOrder(int order)
    {
        foreach (var part in Parts()) part.SortingOrder = order + (part == woodSprite ? 0 : part == FigureRenderer ? 2 : 1);
    }

    public override int GetSortingOrder() => woodSprite != null ? woodSprite.SortingOrder : 0;

    protected override void Idle()
    {
        if (IdleProbs.Count > 0) PlayIdle(Draw(IdleProbs, entry => entry.prob).AnimType.ToString(), () => nameof(Collection1AnimType.Motionless));
    }

    /// <summary>Returns the renderers of the perch, the wood chips and the bird.</summary>
    private List<Renderer> Parts()
    {
        List<Renderer> parts = woodBlockPs != null ? woodBlockPs.SceneObject.GetComponentsInChildren<Renderer>(includeInactive: true) : [];
        if (woodSprite != null) parts.Add(woodSprite);
        if (FigureRenderer is { } figure) parts.Add(figure);
        return parts;
    }
}
