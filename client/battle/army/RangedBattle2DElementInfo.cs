using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A 2D figure that shoots particles. Unlike that of other 2D figures, its animator restarts when the figure is shown again.
/// </summary>
public class RangedBattle2DElementInfo : Battle2DElementInfo
{
    public ParticleSystem? bullet;

    private AimedParticles? _shots;

    public void ResetInfo() => _shots?.Hide();
    public void OnFire() => _shots?.Fire();
    public void OnEnterAttack(int stateIndex) => _shots?.Aim(stateIndex);
    public void OnExitAttack() => _shots?.Hide();

    protected override void DoAwake() => _shots = AimedParticles.Of(bullet);
}
