/*
 * Builds one panel with three demonstrations, each started by a step or by the button that calls
 * the same method. AddPlot draws a dotted curve for each ease and stores a runner, which Run sends
 * along the curve again and again. PayOut sends coins from the left slot to the purse, where Take
 * counts them. Hit plays an animation and a burst on the stage between them. Build must come
 * first, as it fills the fields that the others use, and Close resets the asset classes that the
 * stage has set up.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows every easing function as a curve with an object moving along it, coins that fly into a purse, and a figure and particles
/// between two widgets.
/// </summary>
public sealed class MotionScene : VisualScene
{
    private const int Columns = 6, CellWidth = 164, CellHeight = 152, PlotWidth = 124, PlotHeight = 64, Dots = 16;
    private const float Seconds = 1.6f;

    /// <summary>
    /// Filled by AddPlot and read by Run, which needs the ease again to move each runner along its
    /// own curve.
    /// </summary>
    private readonly List<(Transform Runner, Ease Ease)> _runners = [];
    private UiKit _kit = null!;
    private Transform _top = null!;
    private SpriteWidget _chest = null!, _purse = null!;
    private Label _sum = null!;
    private SkeletonUIRenderer _zombie = null!;
    private SceneObject _burst = null!;
    /// <summary>
    /// Counts arrivals over the life of the scene, so a second payout continues the sum.
    /// </summary>
    private int _coins;

    public override string About => "all eases side by side, a sequence, and a figure and a burst between two widgets";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("runs", Run, 0.6f),
        new("pays out", PayOut, 0.75f),
        new("hits", Hit, 0.2f),
    ];

    public override void Build()
    {
        _kit = new UiKit();
        var frame = _kit.Sprite(_kit.Panel.Transform, "panel", 0, 0, 1048, 1800);
        frame.SetAnchor(_kit.Panel.SceneObject, 16, 16, -16, -72);
        _top = UiKit.Add(frame.Transform, "top").AddComponent<Widget>().Transform;
        _top.GetComponent<Widget>()!.SetAnchor(frame.SceneObject, 0, 24, 1, -2, 1, -24, 1, 0);
        _kit.Sprite(_top, "title-bar", 0, 0, 620, 128, 4);
        UiKit.Label(_top, "Motion", 0, 2, 48);

        int place = 0;
        // After the loop, place is the number of plots, from which the height of the grid is
        // computed next.
        foreach (var ease in Enum.GetValues<Ease>()) AddPlot(ease, place++);

        // Rounds the number of rows up, so that a partly filled row also gets its space. With 13
        // plots, (13 + 5) / 6 gives 3 rows, and below is -128 - 3 * 152 = -584.
        float below = -128 - (place + Columns - 1) / Columns * CellHeight;
        _chest = _kit.Sprite(_top, "slot", -400, below - 290, 168, 168, 2);
        _kit.Sprite(_chest.Transform, "icon-coin", 0, 0, 120, 120, 3);
        _purse = _kit.Sprite(_top, "slot", 400, below - 290, 168, 168, 2);
        _sum = UiKit.Label(_purse.Transform, "0", 0, 0, 56);
        BuildStage(UiKit.Add(_top, "stage", 0, below - 290).Transform);
        _kit.Button(_top, "Run", -330, below - 620, 300, 112, Run);
        _kit.Button(_top, "Pay out", 0, below - 620, 300, 112, PayOut);
        _kit.Button(_top, "Hit", 330, below - 620, 300, 112, Hit);
        Run();
    }

    /// <summary>Adds, from back to front, a wall, the figure, the particles and a fence.</summary>
    private void BuildStage(Transform stage)
    {
        // Prepares the bundle list before the template of the figure is loaded from it.
        GameAssets.Use();
        _kit.Sprite(stage, "panel-plum", 0, 0, 560, 470, 2);
        _zombie = ((SceneObject)ResourceFacade.instance.LoadTemplate("Skeleton/new_monster_body_normal_suolianpangzi", false)!)
            .GetComponent<SkeletonUIRenderer>()!;
        WidgetMath.AddChildWithoutCreate(stage.SceneObject, _zombie.SceneObject);
        (_zombie.Transform.LocalPosition, _zombie.Transform.LocalScale) = (new Vector3(0, -190, 0), new Vector3(120));
        // The figure and the particles are not sprites of the panel, so each gets a placeholder
        // widget with a depth. The wall has 2, the figure 3, the particles 4 and the fence 5;
        // these numbers must keep rising for the layering to hold.
        _zombie.placeWidget = AddPlace<UIPlaceHolderWidget>(stage, 3);
        _zombie.SetAnimation(0, "walk", true);

        _burst = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("Match3/Effects/Parts/Burst")!, AddPlace<UIParticleWidget>(stage, 4).Transform);
        _burst.Transform.LocalPosition = new Vector3(0, -60, 0);
        // The effect was made for the board, whose sorting layers do not exist here.
        foreach (var particles in _burst.GetComponentsInChildren<ParticleSystem>()) (particles.SortingLayerName, particles.SortingOrder) = ("Default", 0);
        _kit.Sprite(stage, "button-brown", 0, -170, 600, 110, 5);
    }

    private static T AddPlace<T>(Transform stage, int depth) where T : Widget, new()
    {
        var place = UiKit.Add(stage, "place").AddComponent<T>();
        place.depth = depth;
        return place;
    }

    /// <summary>
    /// Uses the same track, 0, as the walk, and plays without a loop.
    /// </summary>
    private void Hit()
    {
        _zombie.SetAnimation(0, "hit", false);
        foreach (var particles in _burst.GetComponentsInChildren<ParticleSystem>()) particles.Play();
    }

    public override void Close() => GameAssets.Forget();

    private void AddPlot(Ease ease, int place)
    {
        // Place 8 is column 2 of row 1, so x = (2 - 2.5) * 164 = -82 and y = -150 - 152 = -302.
        // Dividing by 2f keeps the half that centres an even number of columns.
        float x = (place % Columns - (Columns - 1) / 2f) * CellWidth, y = -150 - place / Columns * CellHeight;
        var plot = UiKit.Add(_top, ease.ToString(), x, y - PlotHeight / 2f).Transform;
        // Includes both ends, so 17 dots mark 16 equal parts. An ease that overshoots puts dots
        // outside the height of the plot.
        for (int i = 0; i <= Dots; i++)
        {
            float t = (float)i / Dots;
            var dot = _kit.Sprite(plot, "white", (t - 0.5f) * PlotWidth, (ValueAt(ease, t) - 0.5f) * PlotHeight, 5, 5, 2);
            dot.color = UiKit.Mist;
        }
        UiKit.Note(plot, ease.ToString(), 0, -PlotHeight / 2f - 34).fontSize = 22;
        _runners.Add((_kit.Sprite(plot, "flame", 0, 0, 36, 36, 3).Transform, ease));
    }

    /// <summary>
    /// Eases from Flash onwards in the enum take 3 as their parameter. Run chooses in the same way;
    /// if the two differed, the runners would leave their dots.
    /// </summary>
    private static float ValueAt(Ease ease, float t) => Easing.Part(ease, t, ease >= Ease.Flash ? 3 : Easing.DefaultOvershoot);

    private void Run()
    {
        foreach (var (runner, ease) in _runners)
        {
            // The tweens loop forever, so without this each new run would add a pair that pulls at
            // the same runner.
            Tweens.Kill(runner);
            runner.LocalPosition = new Vector3(-PlotWidth / 2f, -PlotHeight / 2f, 0);
            // Time runs evenly along x while y follows the ease, so the runner traces the dotted
            // curve. Both tweens need the same duration to stay together.
            runner.TweenLocalX(PlotWidth / 2f, Seconds).WithEase(Ease.Linear).WithLoops(-1);
            runner.TweenLocalY(PlotHeight / 2f, Seconds).WithEase(ease, ease >= Ease.Flash ? 3 : Easing.DefaultOvershoot).WithLoops(-1);
        }
    }

    /// <summary>Lets coins jump out of the slot and fly to the purse on a curve. The purse pulses at each arrival.</summary>
    private void PayOut()
    {
        _chest.Transform.TweenPunchScale(new Vector3(0.2f), 0.4f);
        // Coins and purse have the same parent, so their local positions can be compared directly.
        var goal = _purse.Transform.LocalPosition;
        for (int i = 0; i < 8; i++)
        {
            var coin = _kit.Sprite(_top, "icon-coin", _chest.Transform.LocalPosition.X, _chest.Transform.LocalPosition.Y, 64, 64, 20);
            coin.Transform.LocalScale = Vector3.Zero;
            // Spreads the coins on a circle of radius 130, 0.8 radians apart. Coin 0 goes straight
            // up, and coin 7, at 5.6 radians, stops short of a full turn.
            var aside = coin.Transform.LocalPosition + new Vector3(MathF.SinCos(i * 0.8f).Sin, MathF.SinCos(i * 0.8f).Cos, 0) * 130;
            // Each coin grows while it jumps aside, waits, then turns while it flies. The wait
            // grows by 0.06 seconds per coin, so coin 0 lands after 0.75 seconds, and coin 7 after
            // 0.25 + 0.42 + 0.5 = 1.17.
            Tweens.Sequence()
                .Append(coin.Transform.TweenScale(1, 0.25f).WithEase(Ease.OutBack))
                .Join(coin.Transform.TweenLocalPosition(aside, 0.25f))
                .AppendInterval(0.06f * i)
                .Append(coin.Transform.TweenLocalPath(TweenPath.Bezier([aside + new Vector3(120, 260, 0), goal + new Vector3(-80, 320, 0), goal]),
                    0.5f).WithEase(Ease.InQuad))
                .Join(coin.Transform.TweenTurn(new Vector3(0, 0, -360), 0.5f))
                .AppendCallback(() => Take(coin))
                .WithLink(coin);
        }
    }

    private void Take(Widget coin)
    {
        coin.SceneObject.Destroy();
        // Each coin is worth 5, so one payout of eight coins adds 40.
        _sum.text = (++_coins * 5).ToString(CultureInfo.InvariantCulture);
        // Coins land 0.06 seconds apart but a pulse lasts 0.1, so pulses overlap. Completing the
        // old one brings the purse back to its normal scale; otherwise the new pulse would start
        // from, and return to, an enlarged one.
        Tweens.Kill(_purse.Transform, complete: true);
        _purse.Transform.TweenScale(1.15f, 0.05f).WithLoops(2, LoopKind.Yoyo);
    }
}
