/*
 * Builds a single screen in two halves that show how draw order and clipping treat content that is
 * not a plain widget. In the upper half, particles and a figure get depths between two sprites; in
 * the lower half, particles lie in a panel with faded edges. Build keeps the three objects that
 * Steps changes later, so it has to run first, and each step changes the same objects without
 * undoing the one before.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows particles and figures between widgets, and particles that are clipped by a panel.</summary>
public sealed class AmongWidgetsScene : VisualScene
{
    private UiKit _kit = null!;
    private SkeletonUIRenderer _zombie = null!;
    private UIParticleWidget _sparks = null!;
    private Panel _window = null!;

    public override string About => "sparks and figures between widgets, and within a panel's edges";

    /// <summary>
    /// The second step lifts both depths from 1, which lies between the sprites at 0 and 2, to 4,
    /// which lies above both.
    /// </summary>
    public override IEnumerable<SceneStep> Steps =>
    [
        new("behind the front", static () => { }, 1.2f),
        new("before it", () => (_sparks.depth, _zombie.placeWidget!.depth) = (4, 4), 0.3f),
        new("the window moves", () => _window.Transform.LocalPosition += new Vector3(120, 90, 0), 0.3f),
    ];

    public override void Build()
    {
        GameAssets.Use();
        _kit = new UiKit();
        var top = _kit.Panel.Transform;

        UiKit.Label(top, "Between two widgets", 0, 840, 44);
        _kit.Sprite(top, "slot", 0, 460, 900, 600, 0);
        _kit.Sprite(top, "panel", 0, 300, 760, 200, 2);
        _sparks = UiKit.Add(top, "sparks", -220, 420).AddComponent<UIParticleWidget>();
        _sparks.depth = 1;
        Sparks(_sparks.Transform);
        var place = UiKit.Add(top, "place", 200, 330).AddComponent<UIPlaceHolderWidget>();
        place.depth = 1;
        var figure = (SceneObject)ResourceFacade.instance.LoadTemplate("Skeleton/new_monster_body_normal_suolianpangzi", false)!;
        WidgetMath.AddChildWithoutCreate(place.SceneObject, figure);
        figure.Transform.LocalScale = new Vector3(120);
        _zombie = figure.GetComponent<SkeletonUIRenderer>()!;
        // The figure is ordered through this widget, whose depth the second step changes, so the
        // link has to exist by then.
        _zombie.placeWidget = place;

        UiKit.Label(top, "Within the edges of a panel", 0, 40, 44);
        _kit.Sprite(top, "slot", 0, -400, 900, 760, 0);
        _window = UiKit.AddPanel(top, "window", 5);
        _window.Transform.LocalPosition = new Vector3(0, -400, 0);
        (_window.ClipMode, _window.ViewArea) = (PanelClipping.FadedEdges, new Vector4(0, 0, 500, 400));
        // At 900 by 700 the picture is larger than the 500 by 400 of the view area, so the
        // clipping shows on all sides.
        _kit.Sprite(_window.Transform, "panel", 0, 0, 900, 700, 0);
        var within = UiKit.Add(_window.Transform, "sparks").AddComponent<UIParticleWidget>();
        within.depth = 1;
        Sparks(within.Transform);
    }

    /// <summary>
    /// Adds a looping emitter below the given widget. At 60 particles a second that live for 1.2
    /// seconds, about 72 are alive at once.
    /// </summary>
    private static void Sparks(Transform parent)
    {
        var sparks = UiKit.Add(parent, "fire").AddComponent<ParticleSystem>();
        sparks.Loop = true;
        sparks.Rate = 60;
        sparks.Lifetime = 1.2f;
        sparks.Speed = 260;
        sparks.Size = 70;
        (sparks.Gravity, sparks.StartColor) = (200, UiKit.Glow);
        sparks.SizeOverLife = AnimationCurve.Linear(0, 1, 1, 0);
        sparks.Sprites = [BuiltInAssets.Load<SpriteAtlas>("Match3/SpriteAtlas/Effects")!.GetSprite("ember")];
    }
}
