/*
 * Builds a world with its own camera, two round pictures that act as buttons, and three covers
 * over them: a popup with a blurred still, a full picture, and a dark layer with holes. All three
 * covers are created inactive, and Steps shows them one after another. The popup and the picture
 * are each ended and hidden before the next cover appears, while the dark layer is the last and
 * stays. Build has to finish first, since the steps work only on the objects it stored.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows backgrounds of screens: a blurred picture of the world, and the dark mask of a tutorial with holes.</summary>
public sealed class BackgroundsScene : VisualScene
{
    private BlurBgComponent _blur = null!;
    private CommonBgComponent _cover = null!;
    private SceneObject _popup = null!, _dark = null!;
    private DrawScreenMultiMaskCommand _holes = null!;
    /// <summary>
    /// The order counts: the lesson cuts a Rect_Circle hole for the coin at index 0 and a Circle
    /// hole for the heart at index 1.
    /// </summary>
    private readonly List<SceneObject> _buttons = [];

    public override string About => "a blurred still of the world under a popup, a picture in place of the world, and a dark screen with holes";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("world", static () => { }),
        new("popup over the blurred world", () =>
        {
            // The object is activated before its background starts, and the next step reverses
            // this: the background ends while the object is still active.
            _popup.SetActive(true);
            _blur.StartShowBackground();
        }),
        new("the world again", () =>
        {
            _blur.EndShowBackground();
            _popup.SetActive(false);
        }),
        new("a screen that covers the world", () =>
        {
            _cover.SceneObject.SetActive(true);
            _cover.StartShowBackground();
        }),
        new("uncovered", () =>
        {
            _cover.EndShowBackground();
            _cover.SceneObject.SetActive(false);
        }),
        new("a lesson", () =>
        {
            _dark.SetActive(true);
            // Old shapes are cleared first, so that running the step again does not add the same
            // holes twice. The buffer is marked as dirty only once both shapes are in it.
            _holes.ClearBuffer();
            _holes.AddMaskCommandFromGO(_buttons[0], BlackTextureMaskType.Rect_Circle, 1);
            _holes.AddMaskCommandFromGO(_buttons[1], BlackTextureMaskType.Circle, 1);
            _holes.SetDirty();
        }),
    ];

    public override void Build()
    {
        // The stage is created for its effects alone. The code below reaches the interface through
        // static members.
        _ = new InterfaceStage();
        var world = new SceneObject("LogicMainCamera").AddComponent<Camera>();
        world.Transform.SetParent(new SceneObject("CameraContainer").Transform);
        world.Transform.Position = new Vector3(0, -1, -10);
        world.Orthographic = true;
        world.OrthographicSize = 9;
        world.BackgroundColor = UiKit.Night;
        // Every bit is set except that of the interface layer, so this camera leaves out widgets.
        // For a layer number of 5, only bit 5 would be zero.
        world.CullingMask = ~(1 << Layers.Number("UI"));
        _ = ResourceFacade.instance.LoadTemplate("Town/Hamlet", false);

        var screen = InterfaceStage.Screen;
        _buttons.Add(Picture(screen, "art/ui/icon-coin", -250, -700, 300, 2));
        _buttons.Add(Picture(screen, "art/ui/icon-heart", 250, -700, 300, 2));

        _popup = UiKit.Add(UIManager.instance!.popLayer!.Transform, "popup");
        _popup.SetActive(false);
        // The size of 100 is only a start, as the next line stretches the still over the whole
        // interface. Its depth of 10 keeps it behind the panel at 11 and the label at 12.
        var still = Picture(_popup.Transform, "art/ui/white", 0, 0, 100, 10).GetComponent<TextureWidget>()!;
        still.SetDimensions(UIManager.instance!.uiWidth, UIManager.instance.uiHeight);
        _blur = _popup.AddComponent<BlurBgComponent>();
        (_blur.uiTex, _blur.material) = (still, BuiltInAssets.Load<Material>("UI/PopupBlur"));
        InterfaceStage.Sprite(_popup.Transform, "panel", 0, 0, 800, 600, 11);
        UiKit.Label(_popup.Transform, "The world rests", 0, 0, 48, 12);

        var covering = UiKit.Add(UIManager.instance.popLayer!.Transform, "cover");
        // The cover stays inactive while its component gets the picture and the title, so both are
        // set before a step first activates it.
        covering.SetActive(false);
        _cover = covering.AddComponent<CommonBgComponent>();
        _cover.uiTex = Picture(covering.Transform, "art/backdrops/hold-at-dusk", 0, 0, 1920, 10).GetComponent<TextureWidget>();
        _cover.title = UiKit.Label(covering.Transform, "A screen of its own", 0, 600, 48, 12);

        _dark = Picture(screen, "art/ui/white", 0, 0, 100, 30);
        _dark.SetActive(false);
        var cover = _dark.GetComponent<TextureWidget>()!;
        cover.SetDimensions(UIManager.instance.uiWidth, UIManager.instance.uiHeight);
        (cover.material, cover.color) = (BuiltInAssets.Load<Material>("UI/LessonDark"), new Color(0, 0, 0, 0.7f));
        // The holder starts inactive, so that the renderer, material and profile are in place when
        // it is activated at the end.
        _holes = new SceneObject("holes", active: false).AddComponent<DrawScreenMultiMaskCommand>();
        _holes.AddComponent<SpriteRenderer>();
        (_holes.m_materialBuffer, _holes.m_multiMaskProfile) =
            (BuiltInAssets.Load<Material>("UI/ScreenShape"), BuiltInAssets.Load<ShapeMaskProfile>("UI/ShapeMasks"));
        _holes.SceneObject.SetActive(true);
    }

    public override void Close() => InterfaceStage.Close();

    /// <summary>
    /// Creates a square picture and finds its object as the last child of the parent. This works
    /// only as long as the new picture is appended directly to that parent.
    /// </summary>
    private static SceneObject Picture(Transform parent, string art, float x, float y, int size, int depth)
    {
        InterfaceStage.Picture(parent, art, x, y, size, size, depth);
        return parent.GetChild(parent.ChildCount - 1).SceneObject;
    }
}
