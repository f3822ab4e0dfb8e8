/*
 * Sets up the objects that a widget scene draws with and offers factories for the widgets
 * themselves. The constructor builds a root, a camera for the UI layer and a panel, then loads the
 * atlas; a scene hangs its widgets on Panel. The factories build on one another: Add makes and
 * parents an object, Sprite and Label put a widget on it, and Button, Field and Bar combine those.
 * Factories that draw sprites need an instance, because the atlas is loaded in the constructor.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Common parts for scenes about widgets: the atlas, the colors, and short methods to create widgets.</summary>
internal sealed class UiKit
{
    public static readonly Color
        Ink = Color.FromHex(0x1D1529), Deep = Color.FromHex(0x0F2830), Night = Color.FromHex(0x17343D), Mist = Color.FromHex(0x8FC4B8),
        Bone = Color.FromHex(0xFFF1CF), Glow = Color.FromHex(0xFFC65A), Cold = Color.FromHex(0x4FE0C8);

    private readonly WidgetAtlas _atlas;

    public UiKit()
    {
        int ui = Layers.Number("UI");
        var root = new SceneObject("UIRoot") { Layer = ui };
        Root = root.AddComponent<WidgetRoot>();
        var camera = new SceneObject("UICamera") { Layer = ui };
        camera.Transform.SetParent(root.Transform, keepWorldPlacement: false);
        Camera = camera.AddComponent<Camera>();
        Camera.Orthographic = true;
        Camera.OrthographicSize = 1;
        Camera.NearClip = -10;
        Camera.FarClip = 10;
        (Camera.CullingMask, Camera.BackgroundColor) = (1 << ui, Night);
        camera.AddComponent<WidgetInput>();
        // Fit uses Root and Camera, so both must be set by now. It is called once by hand, since
        // the event only brings later changes of size.
        Fit();
        Screen.Resized += Fit;
        _atlas = BuiltInAssets.Load<WidgetAtlas>("UI/Atlas/KitAtlas")!;
        Panel = AddPanel(root.Transform, "Screen", 0);
    }

    public WidgetRoot Root { get; }
    public Camera Camera { get; }
    /// <summary>The panel that covers the whole window.</summary>
    public Panel Panel { get; }

    public static Panel AddPanel(Transform parent, string name, int depth)
    {
        var panel = Add(parent, name).AddComponent<Panel>();
        panel.depth = depth;
        return panel;
    }

    public static SceneObject Add(Transform parent, string name, float x = 0, float y = 0)
    {
        var made = new SceneObject(name);
        WidgetMath.AddChildWithoutCreate(parent.SceneObject, made);
        made.Transform.LocalPosition = new Vector3(x, y, 0);
        return made;
    }

    /// <summary>
    /// The name is both the sprite in the atlas and the name of the object, which WidgetsScene
    /// reads back to tell which picture is in the middle.
    /// </summary>
    public SpriteWidget Sprite(Transform parent, string name, float x, float y, int width, int height, int depth = 0)
    {
        var sprite = Add(parent, name, x, y).AddComponent<SpriteWidget>();
        sprite.atlas = _atlas;
        sprite.spriteName = name;
        sprite.depth = depth;
        // The border belongs to the sprite in the atlas, so it is read after atlas and name are
        // set. A sprite with a border is drawn in nine parts, so that its corners keep their shape
        // when it is stretched.
        if (sprite.border != Vector4.Zero) sprite.type = SpriteType.NineSlice;
        sprite.SetDimensions(width, height);
        return sprite;
    }

    /// <summary>Creates a label in the color "bone" with a shadow in "ink".</summary>
    public static Label Label(Transform parent, string text, float x, float y, int size, int depth = 10, WidgetPivot pivot = WidgetPivot.Center)
    {
        var label = Add(parent, "label", x, y).AddComponent<Label>();
        label.PivotInPlace = pivot;
        label.fontSize = size;
        label.depth = depth;
        label.color = Bone;
        label.overflowMethod = LabelOverflow.Grow;
        label.effectStyle = LabelEffect.Shadow;
        label.effectColor = Ink;
        // The shadow grows with the font in whole units: size 28 gives 1.96, so 2, and size 64
        // gives 4.48, so 4.
        label.effectDistance = new Vector2(0, MathF.Round(size * 0.07f));
        if (size >= 44) label.fontStyle = FontStyle.Bold;
        label.text = text;
        return label;
    }

    /// <summary>Creates a button with a label. Its collider has the size of the picture.</summary>
    public Button Button(Transform parent, string text, float x, float y, int width, int height, Action? onClick = null,
        int depth = 2, string sprite = "button-normal")
    {
        var face = Sprite(parent, sprite, x, y, width, height, depth);
        MakeTouchable(face);
        var button = face.AddComponent<Button>();
        (button.disabledColor, button.pressed) = (Color.White, Color.White);
        // The other pictures and the shift belong to the standard button; another sprite, such as
        // close-button, keeps its picture and place when pressed.
        if (sprite == "button-normal")
        {
            button.SpriteWhenPressed = "button-pressed";
            button.SpriteWhenOff = "button-grey";
            button.ShiftWhenPressed = new Vector3(0, -8, 0);
        }
        if (onClick != null) button.onClick.Add(new EventDelegate(() => onClick()));
        if (text != "") Label(face.Transform, text, 0, 6, 44, depth + 1);
        return button;
    }

    /// <summary>Creates a small label in a subdued color.</summary>
    public static Label Note(Transform parent, string text, float x, float y)
    {
        var note = Label(parent, text, x, y, 28);
        (note.color, note.effectStyle) = (Mist, LabelEffect.None);
        return note;
    }

    /// <summary>Creates a text field.</summary>
    public InputField Field(Transform parent, string placeholder, float x, float y, int width, int height)
    {
        var box = Sprite(parent, "input", x, y, width, height, 2);
        MakeTouchable(box);
        // The label that shows the placeholder is also the one handed to the field for its text.
        // It therefore gets a set width, 32 units short of the box on each side, and cuts off what
        // does not fit.
        var text = Label(box.Transform, placeholder, 0, 0, 36, 3);
        text.overflowMethod = LabelOverflow.Cut;
        text.maxLineCount = 1;
        text.alignment = LabelAlignment.Left;
        (text.color, text.effectStyle) = (Mist, LabelEffect.None);
        text.SetDimensions(width - 64, 52);
        var field = box.AddComponent<InputField>();
        (field.label, field.activeTextColor) = (text, Bone);
        return field;
    }

    /// <summary>Creates a scroll view.</summary>
    public ScrollView List(Transform parent, float x, float y, int width, int height, ScrollMovement movement)
    {
        var view = Add(parent, "list", x, y).AddComponent<ScrollView>();
        (view.movement, view.panel.depth) = (movement, 1);
        view.panel.ClipMode = PanelClipping.FadedEdges;
        // The view comes with a panel of its own, which clips to this area: centered on the
        // object, with the given width and height.
        view.panel.ViewArea = new Vector4(0, 0, width, height);
        view.panel.EdgeFade = new Vector2(4, 4);
        return view;
    }

    /// <summary>Creates a bar with its background.</summary>
    public T Bar<T>(Transform parent, string fill, float x, float y, int width, int height) where T : ProgressBar, new()
    {
        var trough = Sprite(parent, "progress-trough", x, y, width, height, 2);
        var bar = trough.AddComponent<T>();
        bar.Fill = Sprite(trough.Transform, fill, 0, 0, width - 24, height - 24, 3);
        bar.Trough = trough;
        return bar;
    }

    /// <summary>
    /// Expects the widget to have its size, since the collider is fitted at once. Later changes,
    /// such as those from anchors or growing text, are followed.
    /// </summary>
    public static void MakeTouchable(Widget widget)
    {
        widget.AddComponent<BoxCollider>();
        widget.ColliderFollowsSize = true;
        widget.ResizeCollider();
    }

    /// <summary>In a wide window the interface is a column with portrait proportions.</summary>
    private void Fit()
    {
        const float upright = 9f / 16;
        float aspect = (float)Screen.Width / Screen.Height;
        (Root.ShowsWholeWidth, Root.ShowsWholeHeight) = (aspect <= upright, aspect > upright);
        // A 16:9 window has an aspect of 1.78, so the column takes 0.5625 / 1.78 = 0.32 of its
        // width and begins at 0.34. A window of 9:16 or narrower is used whole, with part 1.
        float part = aspect > upright ? upright / aspect : 1;
        Camera.ViewportRect = new Rect((1 - part) / 2, 0, part, 1);
    }
}
