/*
 * Answers target queries from the cell that CellOf finds; without one, the position is
 * FlyTargetContainer's and the collect check returns true.
 */
using System.Numerics;

namespace Cinderhold;

/// <summary>The screen of a level against zombies.</summary>
public class ZEraseZombieBattleView : ZEraseCornerBattleView
{
    public override Vector3 GetTargetPosition(ZLvTarget target) => (CellOf(target)?.icon.Transform ?? FlyTargetContainer).Position;

    public override bool CheckCollectTarget(ZLvTarget target) => CellOf(target)?.IsFinish() ?? true;

    public override void PlayTargetCollectAnimFx(ZLvTarget target)
    {
    }
}
