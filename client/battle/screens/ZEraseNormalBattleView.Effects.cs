using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// What flies to the screen, and how it answers.
public partial class ZEraseNormalBattleView
{
    private const string CollectFxName = "FX_ts_A_MG";
    private const int CollectFxCount = 5;

    public Transform targetNode = null!;
    private readonly List<SceneObject> fxList = [];

    /// <summary>Makes the effects for arriving pieces, which wait out of sight.</summary>
    private void InitFxList()
    {
        for (int i = fxList.Count; i < CollectFxCount; i++)
            _controller!.predefinedAnim.FxWithPosDuration(CollectFxName, Vector2.Zero, 2, 0, onBegin: made =>
            {
                made.Transform.Position = Vector3.Zero;
                made.SetActive(false);
                fxList.Add(made);
            }, parent: targetNode, reGet: true, isAutoRecycle: false);
    }

    private void GetFxPlay(Transform node)
    {
        const float seconds = 0.6f;
        var free = fxList.Find(made => made != null && !made.ActiveSelf);
        if (free?.GetComponent<ZGameFx>() is not { } fx) return;
        Tweens.Sequence().WithLink(free)
            .AppendCallback(() =>
            {
                free.Transform.Position = node.Position;
                free.SetActive(true);
                fx.PlayAll();
            })
            .AppendInterval(seconds)
            .AppendCallback(() =>
            {
                free.Transform.Position = Vector3.Zero;
                fx.StopAll();
                free.SetActive(false);
            });
    }

    /// <summary>However many pieces arrive at once, the node answers once.</summary>
    private void PlayCollectAnimFx(Transform node)
    {
        Tweens.Kill(node);
        TweenSequence? answer = null;
        answer = Tweens.Sequence().AppendInterval(1).WithTarget(node).WithLink(node.SceneObject).OnUpdate(() =>
        {
            answer!.Kill();
            GetFxPlay(node);
            node.GetComponent<ClipPlayer>()?.Play();
        });
    }

    private static void PlayShineDisplacement(ZEraseElement element, ZEraseFlow flow) =>
        (flow.prefinedAnim as ZPredefinedAnim)?.PlayShineToPosition(element, 0);

    /// <summary>Takes away what still flew when the last battle ended.</summary>
    private void ResetUIFxShow()
    {
        foreach (var flying in FlyTargetContainer.Children)
        {
            flying.GetComponent<ZEraseFlyElementUi>()?.Recycle();
            flying.SceneObject.Destroy();
        }
        foreach (var hammer in Hummer.Children) hammer.SceneObject.Destroy();
    }
}
