/*
 * Sends five pooled objects at a time from a source to a target, in a style chosen by name, and
 * counts those that arrive. Build registers the styles and creates inactive templates for the
 * coin, the speck and the sparks. Steps and the two buttons all go through Fly, which picks a
 * driver, gathers the parameters, chooses start and end, and hands everything to the effect
 * manager. The driver's callbacks then raise the sum and return the objects to their pool. Close
 * clears the static state of drivers, manager and pool.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using ParticleEffect;

namespace Cinderhold.Scenes;

/// <summary>Shows rewards that fly to their counter in every style.</summary>
public sealed class FlightsScene : VisualScene
{
    /// <summary>
    /// Given in the coordinates of the screen, at the height where Build puts the chest.
    /// </summary>
    private static readonly Vector3 _source = new(0, -500, 0);

    /// <summary>
    /// These are nested: the purse is a child of the counter and the counter a child of the shelf,
    /// so moving the shelf moves the target of a flight.
    /// </summary>
    private Transform _shelf = null!, _counter = null!, _purse = null!;
    private Label _sum = null!, _name = null!;
    /// <summary>The speck is a hundredth of the size of a coin, for a style that enlarges objects by a factor of two hundred.</summary>
    private SceneObject _coin = null!, _speck = null!;
    private SceneObject _sparks = null!;
    /// <summary>
    /// Runs on through all flights of the scene, whatever their style.
    /// </summary>
    private int _coins;

    public override string About => "coins fly from a chest to their counter, which beats, and all other ways to fly";

    /// <summary>
    /// The first three steps watch a single flight: 0.55, 0.35 and 0.3 add up to the 1.2 that Fly
    /// passes to Emit. The others each start their own.
    /// </summary>
    public override IEnumerable<SceneStep> Steps =>
    [
        new("burst", () => Fly("EmitFlyTo"), 0.55f), new("fly", static () => { }, 0.35f), new("arrive", static () => { }, 0.3f),
        new("straight", () => Fly("ComUIStraightFlyTo"), 0.7f),
        new("expand", () => Fly("ExpandFlyToAAndShrinkToB", ("middlePos", new Vector3(0, 0, 0)), ("expandTime", 0.4f)), 0.4f),
        new("fall", () => Fly("FallDown"), 0.6f), new("flow", () => Fly("FlowDown"), 0.6f),
        new("punch", () => Fly("PunchAndShrink", ("stayTime", 0.6f)), 0.25f),
        new("collect", () => Fly("CollectResourceParticleAnimation", ("useLocal", true), ("radius", 300f), ("randomHeight", 60f)), 1.4f),
        new("scatter", () => Fly("EmitAndFlyToScene", ("useLocal", true), ("radius", 260f), ("height", 0f), ("randomHeight", 60f)), 0.7f),
        new("pop up", () => Fly("ExpandOnCenter"), 0.7f),
        new("fade", () => Fly("GoUpAndFade"), 0.5f), new("shake", () => Fly("UIShakeAndFade", ("shakeTime", 0.8f), ("fadeTime", 0.8f)), 0.4f),
    ];

    public override void Build()
    {
        _ = new InterfaceStage();
        var manager = ParticleEffectManager.instance;
        // Styles have to be registered before Fly asks for them. It does so with names such as
        // EmitFlyTo, which differ from the class names here.
        foreach (var style in new IParticleAnimation[]
        {
            new EmitFlyToUIParticleAnimation(), new EmitAndFlyToUIParticleAnimation(), new EmitFlyToPunchUIParticleAnimation(),
            new NewEmitAndFlyToUIParticleAnimation(),
            new StraightFlyToUIParticleAnimation(), new ComplexStraightFlyToUIParticleAnimation(), new ExpandFlyToAAndShrinkToBUIParticleAnimation(),
            new FallDownUIParticleAnimation(), new FlowDownUIParticleAnimation(), new PunchAndShrinkUIParticleAnimation(), new GoUpAndFadeUIParticleAnimation(),
            new GoUpAndShrinkUIParticleAnimation(), new ShakeAndFadeUIParticleAnimation(),
            new PunchJumpAndFadeUIParticleAnimation(), new ExpandAndShrinkUIParticleAnimation(),
            new CollectResourceParticleAnimation(), new EmitAndFlyToSceneParticleAnimation(), new ExpandOnCenterAndFlyUIParticleAnimation(),
        }) manager.RegisterAnimation(style);

        var screen = InterfaceStage.Screen;
        _shelf = UiKit.Add(screen, "shelf").Transform;
        _counter = InterfaceStage.Sprite(_shelf, "slot", 330, 780, 320, 120, 1).Transform;
        _purse = InterfaceStage.Sprite(_counter, "icon-coin", -110, 0, 84, 84, 2).Transform;
        _sum = UiKit.Label(_counter, "0", 20, 0, 48, 3);
        InterfaceStage.Picture(screen, "art/obstacles/lantern-chest-1", 0, _source.Y, 260, 260, 1);
        _name = UiKit.Label(screen, "", 0, 640, 40);
        float y = -760;
        InterfaceStage.Button(screen, -240, y, 400, "Coins", () => Fly("EmitFlyTo"));
        InterfaceStage.Button(screen, 240, y, 400, "Rain", () => Fly("FallDown"));
        _coin = InterfaceStage.Sprite(screen, "icon-coin", 0, 0, 96, 96, 20).SceneObject;
        _coin.SetActive(false);
        _sparks = MakeSparks(screen);
        // The root keeps a scale of one, and only the icon inside is reduced. Enlarged two hundred
        // times, its 96 units come to 96 * 0.01 * 200 = 192.
        _speck = new SceneObject("speck", active: false) { Layer = _coin.Layer };
        _speck.Transform.SetParent(screen, keepWorldPlacement: false);
        InterfaceStage.Sprite(_speck.Transform, "icon-coin", 0, 0, 96, 96, 20).Transform.LocalScale = new Vector3(0.01f);
    }

    /// <summary>
    /// Drivers are cleared first, while the objects they work on still exist, and the interface
    /// closes last.
    /// </summary>
    public override void Close()
    {
        BaseAnimationDriver.ClearAll();
        ParticleEffectManager.ResetStatic();
        Drowsel.Util.SceneObjectPool2.ResetStatic();
        InterfaceStage.Close();
    }

    /// <summary>
    /// Starts one flight. The extra pairs become the parameters of the style, and a key given twice
    /// would throw.
    /// </summary>
    private void Fly(string style, params (string Key, object Value)[] more)
    {
        _name.text = style;
        var driver = style == "CollectResourceParticleAnimation" ? FollowCounter() : new UIEndPosWithHeartbeatDriver(_counter);
        // Both callbacks are attached before Emit gets the driver's methods, so that no arrival is
        // missed. The sum rises once for each completed object, and all are recycled together at
        // the end.
        driver.onStepComplete += _ => _sum.text = (++_coins).ToString();
        driver.onAllComplete += ParticleAllocator.Recyle;
        var parameters = more.ToDictionary(pair => pair.Key, pair => pair.Value);
        // A driver with a moving target also supplies a delegate through which the style can ask
        // for the current end position.
        if (driver is EffectCameraDynamicEndPosDriver following)
            parameters["requestEndPos"] = new ParticleEffectManager.RequestEndPosDelegate(following.RequestEndPos);
        var coins = ParticleAllocator.Allocator(style == "ExpandOnCenter" ? _speck : _coin, 5);
        // Some styles expect positions in the world, others in the interface.
        var inWorld = InterfaceStage.Screen.TransformPoint(_source);
        // With the shelf at rest this is (330 - 110, 780) = (220, 780) on the screen.
        var purse = InterfaceStage.Screen.InverseTransformPoint(_purse.Position);
        // The default case covers the styles that fly from the chest to the purse in screen
        // coordinates. The falling styles end at the chest instead, and the fading one rises 400
        // above it.
        var (start, end) = style switch
        {
            "EmitFlyTo" => (inWorld, _purse.Position),
            "ExpandOnCenter" => (InterfaceStage.Screen.Position, purse),
            "ComUIStraightFlyTo" or "PunchAndShrink" => (inWorld, purse),
            "FallDown" or "FlowDown" => (new Vector3(0, 700, 0), _source),
            "GoUpAndFade" => (_source, _source + new Vector3(0, 400, 0)),
            _ => (_source, purse),
        };
        driver.animationHandler = ParticleEffectManager.instance.Emit(style, coins, start, end, 1.2f,
            driver.OnStepComplete, driver.OnAllComplete, parameters, driver.OnStart);
    }

    /// <summary>Creates the driver for a flight with a moving target. Particles appear at the counter at each arrival.</summary>
    private EffectCameraDynamicEndPosDriver FollowCounter()
    {
        // The shelf moves down for 1.2 seconds and back for another 1.2, so the target is in
        // motion during the whole flight and ends where it began.
        _shelf.TweenLocalY(-260, 1.2f).WithLoops(2, LoopKind.Yoyo);
        var sparks = ParticleAllocator.Allocator(_sparks)!;
        // As a child of the purse, the sparks follow it while the shelf moves.
        sparks.Transform.SetParent(_purse, keepWorldPlacement: false);
        var camera = UIManager.instance!.uiCamera;
        return new EffectCameraDynamicEndPosDriver(_purse, camera, camera, sparks.GetComponent<PoolParticleLifeController>(), 0.5f);
    }

    /// <summary>
    /// Creates the template for the sparks. It is inactive before the particle system is added, so
    /// nothing plays while it is set up, and only pooled copies are shown. At a rate of 60, a
    /// duration of 0.4 gives about 24 particles.
    /// </summary>
    private static SceneObject MakeSparks(Transform parent)
    {
        var holder = UiKit.Add(parent, "sparks");
        holder.SetActive(false);
        var sparks = holder.AddComponent<ParticleSystem>();
        sparks.Duration = 0.4f;
        sparks.Rate = 60;
        sparks.Lifetime = 0.5f;
        sparks.Speed = 300;
        sparks.Size = 40;
        (sparks.StartColor, sparks.SortingOrder) = (UiKit.Glow, 4000);
        sparks.Sprites = [BuiltInAssets.Load<SpriteAtlas>("Match3/SpriteAtlas/Effects")!.GetSprite("ember")];
        holder.AddComponent<PoolParticleLifeController>().particle = sparks;
        return holder;
    }
}
