using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a penguin.</summary>
public class ZErasePenguinView : ZEraseIdlingView
{
    /// <summary>The animation clips, whose names are the names of the members: standing, looking around, landing, jumping.</summary>
    public enum Collection1AnimType
    {
        daiji = 0,
        huanshi = 1,
        xia = 2,
        tiao = 3,
    }

    [Authored]
    public class AnimProbs
    {
        public Collection1AnimType AnimType;
        public float prob;
    }

    private const int FigureOffset = 2;

    public Skeleton? animPlayer;
    public List<AnimProbs> IdleProbs = [];

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        Figure = animPlayer;
        PlayAnim(Collection1AnimType.daiji);
    }

    public void PlayAnim(Collection1AnimType type, bool isLoop = false)
    {
        StopIdlePause();
        if (type == Collection1AnimType.daiji)
        {
            Idle();
            return;
        }
        if (animPlayer != null) animPlayer.ClearTrack(0);
        Play(type.ToString(), isLoop);
    }

    public void PlayJumpAnim() => PlayThenStand(Collection1AnimType.tiao);

    public override void PlaySwapAnim() => PlayJumpAnim();

    public override void PlayFallingAnim() => PlayAnim(Collection1AnimType.xia);

    public override void PlayFallEndAnim(float speed, bool isCollected)
    {
        base.PlayFallEndAnim(speed, isCollected);
        if (!isCollected) PlayThenStand(Collection1AnimType.xia);
    }

    public override void PlayCollectAnim() => PlayAnim(GetTypeByStr(ZEraseConfig.segConfig.PENGUIN_COLLECT_NAME));

    public static Collection1AnimType GetTypeByStr(string? name) => name?.Replace(" ", "") switch
    {
        "xia" => Collection1AnimType.xia,
        "tiao" => Collection1AnimType.tiao,
        "huanshi" => Collection1AnimType.huanshi,
        _ => Collection1AnimType.daiji,
    };

    public override void SetSortingOrder(string layer, int order)
    {
        if (FigureRenderer is { } figure) (figure.SortingLayerName, figure.SortingOrder) = (layer, order + FigureOffset);
    }

    protected override void Idle()
    {
        if (IdleProbs.Count > 0) PlayIdle(Draw(IdleProbs, entry => entry.prob).AnimType.ToString(), () => nameof(Collection1AnimType.daiji));
    }

    private void PlayThenStand(Collection1AnimType type)
    {
        PlayAnim(type);
        AddCompleteCallBack(() => PlayAnim(Collection1AnimType.daiji));
    }
}
