/*
 * Passes a figure's attack events to the AimedParticles that DoAwake makes from its particle
 * system; while there is none, the calls do nothing.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A figure that shoots particles.</summary>
public class RangedBattleElementInfo : BattleElementInfo
{
    public ParticleSystem? bullet;

    private AimedParticles? _shots;

    public void ResetInfo() => _shots?.Hide();
    public void OnFire() => _shots?.Fire();
    public void OnEnterAttack(int stateIndex) => _shots?.Aim(stateIndex);
    public void OnExitAttack() => _shots?.Hide();

    protected override void DoAwake() => _shots = AimedParticles.Of(bullet);
}
