using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Assets;
using Xunit;

namespace Cinderhold.Tests.Widgets;

public sealed class PictureTests : IDisposable
{
    private readonly Interface _interface = new();
    private readonly Texture2D _sheet = new(64, 32);

    public void Dispose() => _interface.Dispose();

    private WidgetAtlas Atlas(params ReadOnlySpan<Sprite> sprites)
    {
        var atlas = new SceneObject("atlas").AddComponent<WidgetAtlas>();
        atlas.sprites = new SpriteAtlas(sprites.ToArray());
        return atlas;
    }

    private SpriteWidget Sprite(WidgetAtlas atlas, string name, int width, int height, SpriteType type)
    {
        var sprite = _interface.Widget<SpriteWidget>(0, 0, width, height);
        sprite.atlas = atlas;
        sprite.spriteName = name;
        sprite.type = type;
        return sprite;
    }

    /// <summary>Returns the rectangles that a widget has drawn, as left, bottom, right and top.</summary>
    private List<Vector4> Pieces(Widget widget)
    {
        _interface.Step();
        return [.. widget.Quads.vertices.Chunk(4).Select(quad => new Vector4(quad[0].X, quad[0].Y, quad[2].X, quad[2].Y))];
    }

    [Fact]
    public void A_sliced_sprite_keeps_its_corners()
    {
        // The sprite has twice the interface's resolution, so a border of 8 pixels is 4 units wide.
        var atlas = Atlas(new Sprite(_sheet, new Rect(0, 0, 32, 32), default, 200, new Vector4(8)) { Name = "frame" });
        var frame = Sprite(atlas, "frame", 100, 50, SpriteType.NineSlice);
        var pieces = Pieces(frame);
        Assert.Equal(9, pieces.Count);
        Assert.Equal(new Vector4(-50, -25, -46, -21), pieces[0]);
        Assert.Equal(new Vector4(46, 21, 50, 25), pieces[^1]);
        Assert.Equal((8, 8), (frame.minWidth, frame.minHeight));
        frame.type = SpriteType.Stretched;
        frame.MakePixelPerfect();
        Assert.Equal((16, 16), (frame.width, frame.height));
    }

    [Fact]
    public void A_tiled_sprite_is_cut_at_the_edge()
    {
        var atlas = Atlas(new Sprite(_sheet, new Rect(0, 0, 32, 32), default) { Name = "tile" });
        var pieces = Pieces(Sprite(atlas, "tile", 80, 32, SpriteType.Repeated));
        Assert.Equal([(32, 32), (32, 32), (16, 32)], pieces.Select(piece => (piece.Z - piece.X, piece.W - piece.Y)));
    }

    /// <summary>The cases list which points are visible of a rectangle from (-50, -50) to (50, 50).</summary>
    [Theory]
    [InlineData(FillDirection.Horizontal, 0.3f, false, "left", "middle right")]
    [InlineData(FillDirection.Horizontal, 0.3f, true, "right", "left middle")]
    [InlineData(FillDirection.Vertical, 0.3f, false, "lower", "upper middle")]
    [InlineData(FillDirection.Circle, 0.5f, false, "right", "left")] // clockwise from above
    [InlineData(FillDirection.Circle, 0.5f, true, "left", "right")]
    [InlineData(FillDirection.HalfCircle, 0.5f, false, "left", "right")]
    [InlineData(FillDirection.QuarterCircle, 0.5f, false, "upper left", "right lower")]
    [InlineData(FillDirection.Circle, 0, false, "", "left right upper lower middle")]
    [InlineData(FillDirection.Circle, 1, false, "left right upper lower middle", "")]
    public void A_filled_sprite_shows_a_part(FillDirection direction, float amount, bool invert, string seen, string hidden)
    {
        var atlas = Atlas(new Sprite(_sheet, new Rect(0, 0, 32, 32), default) { Name = "pie" });
        var pie = Sprite(atlas, "pie", 100, 100, SpriteType.Partial);
        pie.FillShape = direction;
        pie.FilledShare = amount;
        pie.invert = invert;
        _interface.Step();
        var quads = pie.Quads.vertices.Chunk(4).ToArray();
        Assert.All(Places(seen), place => Assert.Contains(quads, quad => Holds(quad, place)));
        Assert.All(Places(hidden), place => Assert.DoesNotContain(quads, quad => Holds(quad, place)));

        static IEnumerable<Vector3> Places(string names) => names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static name => name switch
        {
            "left" => new Vector3(-40, -1, 0),
            "right" => new Vector3(40, -1, 0),
            "upper" => new Vector3(1, 40, 0),
            "lower" => new Vector3(1, -40, 0),
            _ => new Vector3(1, 2, 0),
        });

        // The corners are in clockwise order, so a point inside is to the right of each side.
        static bool Holds(Vector3[] quad, Vector3 place) =>
            Enumerable.Range(0, 4).All(i => Vector3.Cross(quad[(i + 1) % 4] - quad[i], place - quad[i]).Z <= 1e-3f);
    }

    [Fact]
    public void Characters_can_be_pictures()
    {
        var font = new SceneObject("font").AddComponent<BitmapFont>();
        font.atlas = Atlas(
            new Sprite(_sheet, new Rect(0, 0, 10, 20), default) { Name = "gold_1" }, new Sprite(_sheet, new Rect(10, 0, 14, 20), default) { Name = "gold_2" });
        font.prefix = "gold_";
        font.DrawnSize = 20;
        font.LetterGap = 2;
        var label = _interface.Widget<Label>(0, 0, 200, 20);
        label.bitmapFont = font;
        label.fontSize = 40;
        label.overflowMethod = LabelOverflow.Grow;
        label.text = "121";
        var pieces = Pieces(label);
        Assert.Equal([20, 28, 20], pieces.Select(piece => piece.Z - piece.X)); // twice as large as they were drawn
        Assert.Equal([24, 32], pieces.Zip(pieces.Skip(1), static (a, b) => b.X - a.X));
        Assert.Same(_sheet, label.mainTexture);
    }

    [Fact]
    public void Emoji_come_from_the_atlas_that_a_path_names()
    {
        using var content = new PackedContent(
            ("resources/UI/Faces.json", """{ "WidgetAtlas": { "sprites": "UI/FaceArt" } }"""),
            ("resources/UI/FaceArt.atlas.json", """{ "sprites": { "#001": "art/flame", "#002": "art/flame" } }"""),
            ("art/flame.svg", PackedContent.OfGame("art/pieces/flame.svg")));
        Assert.Empty(content.Faults);
        var provider = new DefaultEmojiProvider { mAtlasPath = "UI/Faces" };
        Assert.Null(provider.MatchEmoji("[#001]", 0));
        provider.LoadEmojis();
        Assert.Equal(["[#001]", "[#002]"], provider.GetAllEmojis().Select(emoji => emoji.symbol.sequence).Order());
        Assert.Equal("#002", provider.MatchEmoji("a[#002]", 1)!.symbol.spriteName);
        Assert.Null(provider.MatchEmoji("a[#002]", 0));
        Assert.Null(provider.MatchEmoji("a[#002]", 1, 3)); // it has to fit
        provider.emojiFilter = (_, symbol) => symbol.spriteName != "#002";
        Assert.Null(provider.MatchEmoji("a[#002]", 1));
    }

    [Fact]
    public void Without_a_texture_nothing_is_drawn()
    {
        var widget = _interface.Widget<TextureWidget>(0, 0, 10, 10);
        var copy = EngineObject.Copy(widget, widget.Transform.Parent);
        Assert.Equal((0, 0), (Pieces(widget).Count, Pieces(copy).Count));
        copy.material = new Material("Engine/Widget") { MainTexture = _sheet };
        Assert.Single(Pieces(copy));
    }

    private sealed class MaskWidget : TextureWidget
    {
        private readonly Material _mask = new("Unlit/Transparent Colored_Etc2 Mask");

        public override bool isMask => true;
        public override Material? material { get => _mask; set { } }
    }

    [Fact]
    public void A_mask_hides_what_its_panel_draws_elsewhere_and_nothing_after_it()
    {
        var (mask, widget) = (_interface.Widget<MaskWidget>(0, 0, 10, 10), _interface.Widget<TextureWidget>(0, 0, 10, 10, depth: 1));
        mask.mainTexture = widget.mainTexture = _sheet;
        var recording = (RecordingGraphics)Graphics.Device;
        recording.IsRecording = true;
        recording.Forget();
        _interface.Step();
        recording.IsRecording = false;
        Assert.Equal([MaskInteraction.None, MaskInteraction.VisibleInside, MaskInteraction.None], recording.Calls.Select(call => call.Look.Mask));
        const int Mark = 2, Erase = 1;
        Assert.Equal((Mark, Erase), (recording.Calls[0].Look.Material.GetFloat("_StencilOp"), recording.Calls[2].Look.Material.GetFloat("_StencilOp")));
    }

    [Fact]
    public void A_listener_passes_on_what_its_object_is_told()
    {
        var told = new List<string>();
        var target = _interface.Touchable(0, 0, 100, 100).SceneObject;
        var listener = EventListener.Get(target);
        Assert.Same(listener, EventListener.Get(target));
        listener.onClick = sender => told.Add($"click {sender == target}");
        listener.onPress = (_, state) => told.Add($"press {state}");
        _interface.Tap(0, 0);
        Assert.Equal(["press True", "press False", "click True"], told);
    }
}
