using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A flat figure that shoots particles. Unlike other flat figures, its animator begins anew when it is shown again.</summary>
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
