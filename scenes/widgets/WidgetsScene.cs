/*
 * Fills one panel from top to bottom with rows of sample widgets and reports touches in a line of
 * text at the end. Build asks Next for the center of a row and passes it to the method that fills
 * it, so the order of those calls is the order on the screen. Callbacks of buttons, field, slider
 * and strip meet in Say. The second step changes the progress bar, the clock and the strip through
 * fields that the Add methods set.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows all kinds of widgets in the style of the game.</summary>
public sealed class WidgetsScene : VisualScene
{
    private const float Gap = 52;

    private UiKit _kit = null!;
    private Transform _top = null!;
    private float _nextY;
    private Label _said = null!;
    private ProgressBar _progress = null!;
    private SpriteWidget _clock = null!;
    private CenterOnChild _center = null!;

    public override string About => "every kind of widget; all can be touched";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("changes", () =>
        {
            (_progress.value, _clock.FilledShare) = (1, 0.85f);
            // Child 4 is the fifth card, the leaf, since the cards are children of the strip in
            // the order in which AddStrip makes them.
            _center.CenterOn(_center.Transform.GetChild(4));
        }, 1),
    ];

    public override void Build()
    {
        _kit = new UiKit();
        var panel = _kit.Sprite(_kit.Panel.Transform, "panel", 0, 0, 1048, 1800);
        panel.SetAnchor(_kit.Panel.SceneObject, 16, 16, -16, -72);
        var top = UiKit.Add(panel.Transform, "top").AddComponent<Widget>();
        top.SetAnchor(panel.SceneObject, 0, 24, 1, -2, 1, -24, 1, 0);
        (_top, _nextY) = (top.Transform, -80);

        _kit.Sprite(_top, "title-bar", 0, 0, 620, 128, 4);
        UiKit.Label(_top, "Widgets 控件", 0, 2, 48);
        _kit.Button(_top, "", 470, -10, 96, 96, () => Say("closed"), 6, "close-button");
        AddButtons(Next(128));
        AddField(Next(112));
        AddBars(Next(72));
        AddSwitches(Next(112));
        AddPictures(Next(160));
        AddContainers(Next(240));
        AddEffects(Next(128));
        AddStrip(Next(184));
        // This label is created last, so nothing may call Say while the rows are being built.
        _said = UiKit.Label(_top, "Touch anything 点一点", 0, Next(36), 36);
        _said.color = UiKit.Mist;
    }

    /// <summary>Returns the center of the next row, below the last one.</summary>
    private float Next(float height)
    {
        // With _nextY at -80, a row of 128 is centered at -144, and the next one starts at -80 -
        // 128 - 52 = -260.
        float middle = _nextY - height / 2;
        _nextY -= height + Gap;
        return middle;
    }

    private void Say(string what) => _said.text = what;

    private void AddButtons(float y)
    {
        _kit.Button(_top, "Build 建造", -334, y, 304, 128, () => Say("Build was pressed"));
        _kit.Button(_top, "Pressed", 0, y, 304, 128).SetState(ButtonState.Pressed, true);
        _kit.Button(_top, "Not yet", 334, y, 304, 128).isEnabled = false;
    }

    private void AddField(float y)
    {
        // The field covers the first two columns of the buttons above, 304 + 30 + 304 = 638, and
        // Send takes the third.
        var field = _kit.Field(_top, "Say something… 说点什么", -167, y, 638, 112);
        field.characterLimit = 60;
        field.onSubmit.Add(new EventDelegate(() => Say($"“{field.value}”")));
        // Send calls Submit and not Say, so that the text is reported by the one onSubmit handler.
        _kit.Button(_top, "Send", 334, y, 304, 112, () => field.Submit());
    }

    private void AddBars(float y)
    {
        _progress = _kit.Bar<ProgressBar>(_top, "progress-fill", -249, y, 474, 64);
        _progress.value = 0.62f;
        var slider = _kit.Bar<Slider>(_top, "progress-fill-cold", 249, y, 474, 64);
        slider.Knob = _kit.Sprite(slider.Transform, "badge", 0, 0, 72, 72, 6).Transform;
        slider.value = 0.4f;
        // The slider sits on the trough's object, so the trough gets the collider and can be
        // touched along its whole length.
        UiKit.MakeTouchable(slider.GetComponent<Widget>()!);
        // Added after the value is set, so that the 0.4 is not reported through Say before Build
        // has made _said.
        slider.onChange.Add(new EventDelegate(() => Say($"The slider is at {slider.value:P0}")));
    }

    private void AddSwitches(float y)
    {
        string[] names = ["Mail", "Gifts", "Club"];
        for (int i = 0; i < names.Length; i++)
        {
            var tab = _kit.Sprite(_top, "tab-off", -380 + i * 228, y, 212, 112, 2);
            var lit = _kit.Sprite(tab.Transform, "tab-on", 0, 0, 212, 112, 3);
            UiKit.Label(tab.Transform, names[i], 0, -4, 36);
            UiKit.MakeTouchable(tab);
            var toggle = tab.AddComponent<Toggle>();
            // Toggles in one group switch each other off, so one tab is lit at a time. The two
            // check boxes below get no group and change independently.
            toggle.group = 1;
            toggle.Mark = lit;
            toggle.IsOnAtFirst = i == 0;
        }
        for (int i = 0; i < 2; i++)
        {
            var slot = _kit.Sprite(_top, "slot", 302 + i * 128, y, 112, 112, 2);
            UiKit.MakeTouchable(slot);
            var toggle = slot.AddComponent<Toggle>();
            (toggle.Mark, toggle.IsOnAtFirst) = (_kit.Sprite(slot.Transform, "icon-check", 0, 0, 72, 72, 3), i == 0);
        }
    }

    private void AddPictures(float y)
    {
        (string Name, string Sprite)[] pictures =
            [("plain", "flame"), ("gray", "flame"), ("bright", "flame"), ("pie", "icon-clock"), ("rising", "flame"),
                ("flipped", "icon-moves"), ("tiled", "icon-coin")];
        for (int i = 0; i < pictures.Length; i++)
        {
            float x = -429 + i * 143;
            var picture = _kit.Sprite(_top, pictures[i].Sprite, x, y + 24, 112, 112, 3);
            UiKit.Note(_top, pictures[i].Name, x, y - 62);
            // The plain picture has no case and stays as Sprite made it, for comparison with the
            // changed flames.
            switch (pictures[i].Name)
            {
                case "gray": picture.disabled = true; break;
                case "bright": picture.effect = SpriteEffect.Highlight; break;
                case "pie":
                    picture.type = SpriteType.Partial;
                    picture.FillShape = FillDirection.Circle;
                    picture.FilledShare = 0.35f;
                    // Kept for the step that fills the pie from 0.35 to 0.85.
                    _clock = picture;
                    break;
                case "rising":
                    picture.type = SpriteType.Partial;
                    picture.FillShape = FillDirection.Vertical;
                    picture.FilledShare = 0.5f;
                    break;
                case "flipped": picture.Mirror = SpriteFlip.LeftRight; break;
                case "tiled":
                    picture.type = SpriteType.Repeated;
                    picture.SetDimensions(128, 96);
                    break;
            }
        }
    }

    private void AddContainers(float y)
    {
        // This is the center of the first cell. Cells of 124 in lines of four put the second line
        // at y - 62, so the two lines lie evenly about y.
        var grid = UiKit.Add(_top, "grid", -428, y + 62).AddComponent<Grid>();
        grid.CellsInLine = 4;
        grid.cellWidth = 124;
        grid.cellHeight = 124;
        foreach (string piece in (string[])["flame", "shield", "bell", "skull", "leaf", "moth", "bomb", "plane"])
            _kit.Sprite(_kit.Sprite(grid.Transform, "slot", 0, 0, 116, 116, 2).Transform, piece, 0, 0, 84, 84, 3);

        var table = UiKit.Add(_top, "table", 486, y).AddComponent<Table>();
        table.ColumnCount = 2;
        table.padding = new Vector2(12, 12);
        table.pivot = WidgetPivot.Right;
        table.cellAlignment = WidgetPivot.Left;
        // The table has two columns, so the texts are read in pairs, a name and its amount, and
        // must stay even in number to fill the last line.
        foreach (string text in (string[])["Wood 木材", "1 200", "Iron 铁", "85", "Embers 余烬", "12 / 40"]) UiKit.Label(table.Transform, text, 0, 0, 36);
    }

    private void AddEffects(float y)
    {
        LabelEffect[] effects = [LabelEffect.None, LabelEffect.Shadow, LabelEffect.Outline, LabelEffect.FullOutline];
        for (int i = 0; i < effects.Length; i++)
        {
            _kit.Sprite(_top, "slot", -375 + i * 250, y, 222, 128, 2);
            var label = UiKit.Label(_top, effects[i].ToString(), -375 + i * 250, y, 44);
            (label.effectStyle, label.effectDistance) = (effects[i], new Vector2(3, 3));
            if (i == 3)
            {
                label.applyGradient = true;
                label.gradientTop = UiKit.Bone;
                label.gradientBottom = UiKit.Glow;
            }
        }
    }

    private void AddStrip(float y)
    {
        var view = _kit.List(_top, 0, y, 984, 184, ScrollMovement.Horizontal);
        var strip = UiKit.Add(view.Transform, "strip").AddComponent<Grid>();
        (strip.cellWidth, strip.pivot) = (184, WidgetPivot.Left);
        foreach (string piece in (string[])["flame", "shield", "bell", "skull", "leaf", "moth", "bomb", "plane", "color-bomb", "row-rocket"])
        {
            var card = _kit.Sprite(strip.Transform, "input", 0, 0, 176, 176, 2);
            _kit.Sprite(card.Transform, piece, 0, 0, 128, 128, 3);
            UiKit.MakeTouchable(card);
            // The card's collider takes the touch, so this component hands a drag on to the view.
            card.AddComponent<DragScrollView>();
        }
        // The cards are all made at 0, 0. The grid has to spread them here, so that the view is
        // reset with them in their final places.
        strip.Reposition();
        _center = strip.AddComponent<CenterOnChild>();
        // Child 0 is the picture, the only child of a card, and UiKit names it after its sprite,
        // so the fifth card gives "In the middle: leaf".
        _center.Centered += card => Say($"In the middle: {card!.Transform.GetChild(0).Name}");
        view.ResetPosition();
    }
}
