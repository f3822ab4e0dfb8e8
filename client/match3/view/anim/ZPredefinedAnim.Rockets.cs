using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Animations of big rockets, which collect pieces and then fly off the board.
public partial class ZPredefinedAnim
{
    /// <summary>Animates a piece that flies into a big rocket. With the last piece, the rocket takes off.</summary>
    public override IEraseAnim? RocketCollectFlyAnim(ZEraseRocketElement e, CommonCollectFlyAnimData animData, bool isErase)
    {
        if (e.view is not ZEraseRocketView view) return null;
        var sequence = Tweens.Sequence()
            .AppendCallback(() =>
            {
                // The rules know only the rocket's middle. The duration of the flight, for which they wait, stays as they have it.
                if (view.posNum != null)
                    animData.ToLocalPos = _mapBoard.World2Local(view.posNum.Position) + new Vector3(Config.ROCKET_COLLECT_END_OFFSET, 0);
                CommonCollectFlyAnim(animData);
            })
            .AppendInterval(animData.GetFlyDuration())
            .AppendCallback(() =>
            {
                view.CountChanged();
                var sparks = view.GetUnPlayingFx();
                if (sparks == null) return;
                sparks.SceneObject.SetActive(true);
                sparks.Play();
            });
        if (!isErase) return Anim(sequence.AppendCallback(view.PlayRocketCollectAnim));

        const int flyingOrder = 998, standingOrder = 800;
        SortingGroup? group = null;
        return Anim(sequence
            .AppendInterval(Config.ROCKET_COLLECT_END_DELAY)
            .AppendCallback(view.PlayRocketUpAnim)
            .AppendInterval(Config.ROCKET_FLY_DELAY)
            .AppendCallback(() =>
            {
                group = view.GetComponent<SortingGroup>() ?? view.AddComponent<SortingGroup>();
                group.SortingOrder = flyingOrder;
                var away = view.GetEraseFlyPos();
                view.Transform.DOLocalMove(away, Vector2.Distance(animData.FromLocalPos.XY(), away) / Config.ROCKET_FLY_SPEED);
                if (view.fxWeiyan == null) return;
                view.fxWeiyan.SetActive(true);
                view.fxWeiyan.GetComponent<ParticleSystem>()?.Play();
            })
            .AppendInterval(Config.ROCKET_FLY_ACTIVE_DELAY)
            .AppendCallback(() =>
            {
                view.SceneObject.SetActive(false);
                group!.SortingOrder = standingOrder;
                ReleaseElementView(e, true);
            }));
    }
}
