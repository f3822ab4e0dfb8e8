/*
 * Lays out one atlas at a time as a grid of ten columns, with a label under each sprite. Build and
 * the steps all go through Show, which destroys the holder object of the previous call and puts
 * what it adds under a new one, so atlases don't pile up.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows all sprites of the larger atlases as packed.</summary>
public sealed class ArtScene : VisualScene
{
    private const int Columns = 10;
    private const float Cell = 1.08f, Top = 9.2f;

    private SceneObject? _shown;

    public override string About => "all sprites of the atlases, with their names";

    public override void Build()
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.Orthographic = true;
        camera.OrthographicSize = 9.6f;
        camera.BackgroundColor = Color.FromHex(0x1F4650);
        Show("Match3/SpriteAtlas/Elements");
    }

    public override IEnumerable<SceneStep> Steps =>
    [
        new("pieces and first obstacles", () => Show("Match3/SpriteAtlas/Elements")),
        new("other obstacles and finds", () => Show("Match3/SpriteAtlas/Elements2")),
        new("effects", () => Show("Match3/SpriteAtlas/Effects")),
        new("interface", () => Show("Common")),
    ];

    private void Show(string path)
    {
        if (_shown != null) _shown.DestroyNow();
        _shown = new SceneObject("sprites");
        if (Find(path) is not { } atlas) throw new InvalidOperationException($"the packed content has no atlas {path}");
        // Ordinal sorting by name keeps each sprite's cell the same, whatever order the atlas
        // lists them in.
        foreach (var (number, sprite) in atlas.Sprites.OrderBy(sprite => sprite.Name, StringComparer.Ordinal).Index())
        {
            // Integer division gives the row before it is scaled. Sprite 0 lands at (-4.86, 8.66),
            // and sprite 10 starts the second row at (-4.86, 7.472).
            var place = new Vector3((number % Columns - (Columns - 1) / 2f) * Cell, Top - number / Columns * Cell * 1.1f - Cell / 2, 0);
            var renderer = Add<SpriteRenderer>(place);
            renderer.Sprite = sprite;
            // The longer side becomes 0.9, which leaves a gap in a cell of 1.08.
            renderer.Transform.LocalScale = new Vector3(0.9f / MathF.Max(sprite.LocalRect.Width, sprite.LocalRect.Height));
            // Centers the sprite in its cell even if its pivot is off center; the offset shrinks
            // with the scale.
            renderer.Transform.Position -= sprite.Bounds.Center * renderer.Transform.LocalScale.X;
            var label = Add<TextRenderer>(place - new Vector3(0, Cell * 0.52f, 0));
            label.Text = sprite.Name;
            // Names of up to 13 letters get the full 0.13; one of 20 letters gets 0.085.
            label.Size = MathF.Min(0.13f, 1.7f / sprite.Name.Length);
            label.Color = Color.FromHex(0x8FC4B8);
            label.SortingOrder = 1;
        }
    }

    private static SpriteAtlas? Find(string name) =>
        BuiltInAssets.Load<SpriteAtlas>(name) is { } atlas ? atlas
        : AssetBundle.Load(Path.Combine(Folders.Packaged, $"Bundles/{name}.spriteatlas"), 18)?.LoadAsset<SpriteAtlas>(name);

    private T Add<T>(Vector3 place) where T : Component, new()
    {
        var added = new SceneObject(typeof(T).Name).AddComponent<T>();
        // Needs _shown, so Show must create the holder first.
        added.Transform.SetParent(_shown!.Transform);
        added.Transform.Position = place;
        return added;
    }
}
