/*
 * Times frames of a screen with many widgets and sets them against a frame that must build its
 * geometry again. Run creates the scene with Build, then passes small actions to Ratio and Bytes.
 * Each action changes one thing and steps the game loop by one frame, so the change and the frame
 * are measured together. The actions share _views and _other, which Build must have filled before.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Benchmarks;

/// <summary>Measures a screen with 2,000 widgets: buttons with labels, on twenty scrolling panels.</summary>
public sealed class Widgets : Bench
{
    /// <summary>
    /// 20 panels with 50 buttons make 1,000 buttons, and each has a texture and a label: 2,000
    /// widgets.
    /// </summary>
    private const int Panels = 20, Buttons = 50;
    private const float Frame = 1 / 60f;

    private readonly List<ScrollView> _views = [];
    private SceneObject _other = null!;

    public override string About => "a screen of 2,000 widgets that stands still, scrolls, and changes";

    public override void Run()
    {
        Build();
        // These frames do the work that Build left behind, so that it does not count as part of a
        // still frame.
        GameLoop.Step(Frame);
        GameLoop.Step(Frame);

        AtMost("a still frame, to building its geometry", Ratio(Still, Rebuild), 0.05);
        AtMost("bytes of a still frame", Bytes(Still), 0, " B");
        AtMost("the same while something else moves", Ratio(Move, Rebuild), 0.05);
        AtMost("a frame that scrolls, to building its geometry", Ratio(Scroll, Rebuild), 0.15);
        AtMost("bytes of a frame that scrolls", Bytes(Scroll), 0, " B");
        AtMost("a frame with 20 new texts, to building its geometry", Ratio(Count, Rebuild), 0.25);
        GameLoop.Reset();
    }

    private static void Still() => GameLoop.Step(Frame);

    private void Move()
    {
        _other.Transform.LocalPosition += Vector3.UnitX;
        GameLoop.Step(Frame);
    }

    private void Rebuild()
    {
        // Marking all panels makes this the most expensive frame, by which the others are divided.
        foreach (var view in _views) view.panel.SetDirty();
        GameLoop.Step(Frame);
    }

    private void Scroll()
    {
        // The sign changes with each call: the views move by -7, then by 7. After two calls they
        // are back in place, however many rounds run.
        _step = -_step;
        foreach (var view in _views) view.MoveRelative(new Vector3(0, _step, 0));
        GameLoop.Step(Frame);
    }
    private float _step = 7;

    private void Count()
    {
        _count++;
        // Child 0 is the first button of the view, so one label per panel changes. The counter
        // alternates the text, so each call sets one that differs from the last: 1 gives "11:59",
        // 2 gives "12:00".
        foreach (var view in _views) view.Transform.GetChild(0).GetComponentInChildren<Label>()!.text = _count % 2 == 0 ? "12:00" : "11:59";
        GameLoop.Step(Frame);
    }
    private int _count;

    private void Build()
    {
        GameLoop.Reset();
        var root = new SceneObject("root").AddComponent<WidgetRoot>();
        _other = new SceneObject("zombie");
        var texture = new Texture2D(64, 64);
        for (int i = 0; i < Panels; i++)
        {
            var view = Add(root.Transform, 0, 0).AddComponent<ScrollView>();
            (view.panel.depth, view.panel.ClipMode) = (i, PanelClipping.FadedEdges);
            _views.Add(view);
            for (int j = 0; j < Buttons; j++)
            {
                var face = Add(view.Transform, 0, -j * 60).AddComponent<TextureWidget>();
                face.mainTexture = texture;
                face.type = SpriteType.NineSlice;
                face.border = new Vector4(16);
                face.SetDimensions(300, 56);
                var label = Add(face.Transform, 0, 0).AddComponent<Label>();
                label.depth = 1;
                label.fontSize = 32;
                label.overflowMethod = LabelOverflow.Grow;
                label.effectStyle = LabelEffect.Shadow;
                label.text = $"Button {j}";
            }
        }
    }

    private static SceneObject Add(Transform parent, float x, float y)
    {
        var made = new SceneObject("widget");
        // The parent comes first, because the position set next is relative to it.
        made.Transform.SetParent(parent, keepWorldPlacement: false);
        made.Transform.LocalPosition = new Vector3(x, y, 0);
        return made;
    }
}
