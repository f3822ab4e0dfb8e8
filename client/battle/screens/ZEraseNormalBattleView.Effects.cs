using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The effects for pieces that fly to the screen's displays.
public partial class ZEraseNormalBattleView
{
    private const string CollectFxName = "FX_ts_A_MG";
    private const int CollectFxCount = 5;

    public Transform targetNode = null!;
    private readonly List<SceneObject> fxList = [];

    /// <summary>Creates the hidden effects for arriving pieces.</summary>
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

    /// <summary>Plays the reaction of a display. If several pieces arrive at the same time, it is played only once.</summary>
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

    /// <summary>Removes the pieces that were still flying when the last battle ended.</summary>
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
