/*
 * Provides the stage for scenes that show small components side by side. Build sets up the loader,
 * the camera and a common parent, and then lets the subclass fill the grid through AddPlaces.
 * There the subclass calls Place for each group, puts pictures or sparks into it, and registers
 * with Later what should happen in the second step. The other two steps do nothing themselves, so
 * that one sees what the components do before and after the calls.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>A scene of small components. Each group of them has a place of its own in two columns, above the components' names.</summary>
public abstract class ComponentGrid : VisualScene
{
    private const int Columns = 2;

    /// <summary>
    /// Filled through Later while the scene is built. The second step makes the calls in the order
    /// in which they were added.
    /// </summary>
    private readonly List<Action> _calls = [];
    private Transform _top = null!;
    /// <summary>
    /// The number of places made so far, which is also the index of the next one.
    /// </summary>
    private int _places;

    public override IEnumerable<SceneStep> Steps =>
    [
        new("they begin", static () => { }, 0.4f),
        new("all that wait for a call", () => _calls.ForEach(static call => call()), 0.2f),
        new("later", static () => { }, 1.4f),
    ];

    protected Camera Camera { get; private set; } = null!;

    /// <summary>
    /// Sealed, so that subclasses add their content in AddPlaces. That runs last, because places
    /// need _top and some components need Camera.
    /// </summary>
    public sealed override void Build()
    {
        GameAssets.Use();
        new SceneObject("loader").AddComponent<GameAssets.Loader>();
        Camera = new SceneObject("Camera").AddComponent<Camera>();
        Camera.Transform.Position = new Vector3(0, 0, -10);
        Camera.IsMain = true;
        Camera.Orthographic = true;
        Camera.OrthographicSize = 5.4f;
        Camera.BackgroundColor = UiKit.Night;
        _top = new SceneObject("top").Transform;
        AddPlaces();
    }

    protected abstract void AddPlaces();

    /// <summary>Creates the next place in the grid.</summary>
    /// <param name="names">The components that it shows.</param>
    protected Transform Place(params string[] names)
    {
        var place = new SceneObject(names[0]).Transform;
        place.SetParent(_top);
        // The remainder gives the column and the integer division the row. Place 0 is at (-1.5,
        // 3.9), place 1 at (1.5, 3.9) and place 2 at (-1.5, 0.6).
        place.Position = new Vector3((_places % Columns - 0.5f) * 3, 3.9f - _places / Columns * 3.3f, 0);
        _places++;

        var label = new SceneObject("names").AddComponent<TextRenderer>();
        // Attached to _top and not to the place, so a component that moves or turns the place
        // leaves the names where they are.
        label.Transform.SetParent(_top);
        label.Transform.Position = place.Position - new Vector3(0, 1.2f, 0);
        label.Text = string.Join('\n', names);
        label.Size = 0.16f;
        label.Color = UiKit.Mist;
        // Anchored at the top, so that further names extend downward, away from the piece.
        label.Anchor = TextAnchor.UpperCenter;
        return place;
    }

    /// <summary>Adds something that the second step does.</summary>
    protected void Later(Action call) => _calls.Add(call);

    protected static Sprite[] Pieces => [Piece("shield"), Piece("bell"), Piece("skull"), Piece("leaf"), Piece("flame"), Piece("moth")];

    protected static Sprite Piece(string name) => BuiltInAssets.Load<Sprite>("art/pieces/" + name)!;

    /// <summary>
    /// The size is the height that the picture should have, whatever the sprite measures: a sprite
    /// 2 units high with size 0.7 is scaled by 0.35 on all axes. Pass false for active to add and
    /// set further components before they start; the caller must then activate the object.
    /// </summary>
    protected static SceneObject Picture(Transform parent, string art, float x, float y, float size = 1, bool active = true)
    {
        var picture = new SceneObject(art, active: false);
        picture.Transform.SetParent(parent, keepWorldPlacement: false);
        var renderer = picture.AddComponent<SpriteRenderer>();
        renderer.Sprite = BuiltInAssets.Load<Sprite>(art);
        picture.Transform.LocalPosition = new Vector3(x, y, 0);
        picture.Transform.LocalScale = new Vector3(size / renderer.Sprite!.LocalRect.Height);
        picture.SetActive(active);
        return picture;
    }

    /// <summary>
    /// Made inactive and activated at the end, so that the settings are in place when it starts.
    /// With playsAtOnce false it is active but waits for a call to play.
    /// </summary>
    protected static ParticleSystem Sparks(Transform parent, float x, bool playsAtOnce = true)
    {
        var sparks = new SceneObject("sparks", active: false).AddComponent<ParticleSystem>();
        sparks.Transform.SetParent(parent, keepWorldPlacement: false);
        sparks.Transform.LocalPosition = new Vector3(x, 0, 0);
        sparks.PlayAutomatically = playsAtOnce;
        sparks.Loop = true;
        sparks.Rate = 20;
        sparks.Lifetime = 1;
        sparks.Speed = 0.6f;
        sparks.Size = 0.3f;
        sparks.Sprites = [BuiltInAssets.Load<Sprite>("art/effects/ember")];
        sparks.SceneObject.SetActive(true);
        return sparks;
    }
}
