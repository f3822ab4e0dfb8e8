using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ParticleEffect;

/// <summary>Animates goods that fly from a place on the map to their counters.</summary>
public static class GoodsFlight
{
    private const int Pieces = 5;
    private const float Seconds = 0.7f, SecondsBetweenKinds = 0.25f;

    public static string IconOf(int kind) => kind switch
    {
        Goods.Food => "food",
        Goods.Water => "water",
        Goods.Wood => "wood",
        _ => "iron",
    };

    public static void Start(Goods goods, Vector3 from)
    {
        // The resources start one after the other. They take nearly the same path, so the last would otherwise hide the others.
        int kinds = 0;
        foreach (int kind in Goods.Kinds)
            if (goods[kind] > 0) Timers.Start(() => Start(kind, from), SecondsBetweenKinds * kinds++);
    }

    public static void Start(int kind, Vector3 from)
    {
        AudioFacade.PlayOnce("town_goods");
        var counter = TownCounters.CounterOf(kind);
        if (counter == null) return;
        var pieces =
            ParticleAllocator.Allocator("UI/Town/FlyingGoods", Pieces, piece => piece.GetComponent<SpriteWidget>()!.spriteName = IconOf(kind));
        var driver = new UIEndPosWithHeartbeatDriver(counter);
        driver.onAllComplete += (_, arrived) => ParticleAllocator.Recyle(arrived);
        var start = CameraUtil.GetScreenPos(MapView.Camera, UIManager.instance!.uiCamera, from);
        driver.animationHandler = ParticleEffectManager.instance.Emit(
            "EmitFlyTo", pieces, start, counter.Position, Seconds, driver.OnStepComplete, driver.OnAllComplete, null, driver.OnStart);
    }
}
