using System.Numerics;
using Cinderhold.Engine;
using GameBase;

namespace Cinderhold.Scenes;

/// <summary>Shows components that create, show, hide and destroy objects after a while.</summary>
public sealed class VisitorsScene : ComponentGrid
{
    public override string About => "objects that appear and disappear after a while";

    protected override void AddPlaces()
    {
        AddVisitors();
        AddGuests();
        AddToggled();
        AddPooled();
    }

    private void AddVisitors()
    {
        var place = Place("DelayShow", "AutoHide", "AutoDestroy");
        Picture(place, "art/pieces/leaf", -1, 0, 0.7f).AddComponent<DelayShow>().delayTime = 0.8f;
        Picture(place, "art/pieces/flame", 0, 0, 0.7f).AddComponent<AutoHide>().delay = 0.8f;
        Picture(place, "art/pieces/skull", 1, 0, 0.7f).AddComponent<AutoDestroy>().lifeTime = 0.8f;
    }

    private void AddGuests()
    {
        var place = Place("RuntimeObjectCreator", "DelayShowTargetSceneObject");
        place.AddComponent<RuntimeObjectCreator>().template = Picture(place, "art/pieces/leaf", -0.7f, 0, active: false);
        var late = new SceneObject("late", active: false);
        late.Transform.SetParent(place, keepWorldPlacement: false);
        var delay = late.AddComponent<DelayShowTargetSceneObject>();
        (delay.go, delay.delayTime) = (Picture(place, "art/pieces/moth", 0.7f, 0), 0.8f);
        late.SetActive(true);
    }

    private void AddToggled()
    {
        var shown = Picture(Place("ToggleRenderer"), "art/pieces/bell", 0, 0).GetComponent<SpriteRenderer>();
        var toggle = shown!.AddComponent<ToggleRenderer>();
        toggle.target = shown;
        Later(toggle.Toggle);
    }

    /// <summary>Adds two shields from a pool. One of them goes back, and the pool gives it out again in another place.</summary>
    private void AddPooled()
    {
        var place = Place("DataAssetObjectPool", "ObjectPoolManager");
        var shield = Picture(place, "art/pieces/shield", 0, 0, 0.7f, active: false);
        var target = new ObjectPoolTarget { template = shield, preallocateAmount = 2 };
        var pools = new DataAssetObjectPool { _serilizableObject = [new() { _name = "shields", _serilizableObject = target }] };
        pools.Init(place, sortInSubParents: false);
        var pool = ObjectPoolManager.Get("shields")!;
        var first = pool.Spawn(new Vector3(-1, 0, 0));
        pool.Spawn();
        Later(() =>
        {
            pool.Despawn(first);
            pool.Spawn(new Vector3(1, 0, 0));
        });
    }
}
