using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>A soldier at the gate. When one of the dead comes near, he steps forward, attacks it and returns to his post.</summary>
public sealed class GateSoldier : IDisposable
{
    private const float Reach = 0.032f, SecondsBetweenLooks = 1.5f, FightSeconds = 3.4f, ReturnSeconds = 2, CheerSeconds = 3.6f;

    private readonly SceneObject _post;
    private readonly SoldierComponent _soldier;
    private readonly WallBand _foes;

    /// <param name="cheers">Whether the soldier cheers at first, because an area was just won.</param>
    public GateSoldier(Transform root, Vector2 tile, WallBand foes, bool cheers)
    {
        _post = MapProps.Put("CityPrefab/Figures/MapSoldier", root, TownGrid.ToWorld(tile.X, tile.Y));
        _soldier = _post.GetComponentInChildren<SoldierComponent>()!;
        _foes = foes;
        Stand();
        if (cheers) _soldier.Victory(false);
        After(cheers ? CheerSeconds : EngineRandom.Range(1f, 3f), Watch);
    }

    public void Dispose() => MapProps.Remove(_post);

    private void After(float seconds, Action next) => Tweens.Call(seconds, next).WithLink(_post);

    private void Stand()
    {
        _soldier.LookAt(0);
        _soldier.OldAnimator!.Play("idle-2");
    }

    private void Watch()
    {
        var post = _post.Transform.Position;
        if (_foes.NearestTo(post) is not { } foe || Vector3.Distance(foe, post) > Reach)
        {
            _soldier.OldAnimator!.Play("idle-2");
            After(SecondsBetweenLooks, Watch);
            return;
        }
        // The soldier's angle is measured on the screen, whose x axis is the reverse of the map's.
        float angle = MathF.Atan2(foe.Y - post.Y, post.X - foe.X) * 180 / MathF.PI;
        _soldier.LookAt(angle);
        _soldier.Fire();
        After(FightSeconds, () =>
        {
            _foes.Scatter();
            _soldier.Return(angle + 180);
        });
        After(FightSeconds + ReturnSeconds, Stand);
        After(2 * (FightSeconds + ReturnSeconds), Watch);
    }
}
