/*
 * Lays out a tall panel of text samples, each group built by its own method at a fixed distance
 * below the panel's top edge. Build loads the emoji, makes the _top strip that holds the samples,
 * and only then calls those methods. Add gives a label a set area and a rule for text that does
 * not fit. A touch on the message reports its link through _told.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows labels with colors, links, emoji, Chinese text, and all ways to fit text into an area.</summary>
public sealed class TextScene : VisualScene
{
    private const string Long = "The dead walk at dusk. Whoever keeps the fire keeps the town. 黄昏时分，亡者行走；守住火种的人，便守住了城。";

    private UiKit _kit = null!;
    private Transform _top = null!;
    private Label _told = null!;
    private InputField _field = null!;

    public override string About => "mark-up, emoji, Chinese and wrapping; links can be touched, and the field takes several lines";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("selects", () =>
        {
            // Characters 14 up to 42 are "the wall holds, and the bell" in the value that Build
            // sets, so a change to that text moves the selection.
            _field.isSelected = true;
            (_field.selectionStart, _field.selectionEnd) = (14, 42);
        }, 0.2f),
    ];

    public override void Build()
    {
        _kit = new UiKit();
        var emoji = DefaultEmojiProvider.instance;
        emoji.mAtlasPath = "UI/Atlas/EmojiAtlas";
        emoji.LoadEmojis();

        var panel = _kit.Sprite(_kit.Panel.Transform, "panel", 0, 0, 1048, 1800);
        panel.SetAnchor(_kit.Panel.SceneObject, 16, 16, -16, -72);
        var top = UiKit.Add(panel.Transform, "top").AddComponent<Widget>();
        // This strip is 2 units high and hangs on the panel's top edge, so offsets from it hold
        // when the panel's height follows the window.
        top.SetAnchor(panel.SceneObject, 0, 24, 1, -2, 1, -24, 1, 0);
        _top = top.Transform;
        _kit.Sprite(_top, "title-bar", 0, 0, 620, 128, 4);
        UiKit.Label(_top, "Text 文字", 0, 2, 48);

        AddMessage(-196);
        AddOverflow(-560);
        AddAlignment(-860);
        AddSizes(-990);
        AddStory(-1076);
        _field = _kit.Field(_top, "Write a letter…", 0, -1624, 984, 240);
        // Field makes a box for one line. Zero lifts that limit, and the label is then pinned by
        // its top left corner and enlarged, so that lines can fill the box downwards.
        _field.label!.maxLineCount = 0;
        _field.label.PivotInPlace = WidgetPivot.TopLeft;
        _field.onReturnKey = ReturnKey.NewLine;
        _field.label.Transform.LocalPosition = new Vector3(-460, 90, 0);
        _field.label.SetDimensions(920, 190);
        _field.value = "Dear Ashgate, the wall holds, and the bell still rings every night. 城墙尚在，钟声未停。\nSend wood!";
    }

    /// <summary>
    /// Starts from UiKit's label, which grows with its text and has a shadow, and replaces both
    /// settings. The text comes last, when the area and the overflow are settled.
    /// </summary>
    private Label Add(string text, float x, float y, int width, int height, LabelOverflow overflow, int size = 36)
    {
        var label = UiKit.Label(_top, "", x, y, size, pivot: WidgetPivot.TopLeft);
        label.color = Color.White;
        label.effectStyle = LabelEffect.None;
        label.overflowMethod = overflow;
        label.SetDimensions(width, height);
        label.text = text;
        return label;
    }

    private void AddMessage(float y)
    {
        var bubble = _kit.Sprite(_top, "input", 0, y, 100, 100, 2);
        var message =
            Add("[FFC65A]Bryn[-]: meet me at [url=map*12*40][u][4FE0C8]X:12 Y:40[-][/u][/url], bring [FF8A2B]embers[-] [#000][#012] and " +
                "[FFF1CF80]no noise[-]! " +
            "守望者说：今晚有雾 [#003]，别忘了带上盾牌 [#001]。", -452, y + 60, 904, 100, LabelOverflow.GrowDown);
        message.color = UiKit.Bone;
        // The bubble follows the label, which grows downwards with its text, so the 100 by 100 it
        // was created with does not matter.
        bubble.SetAnchor(message.SceneObject, -40, -32, 40, 32);
        UiKit.MakeTouchable(message);
        // _told is assigned after this line, which works because the handler reads it at the
        // touch. A touch beside the link shows "link: none".
        EventListener.Get(message.SceneObject).onClick += _ => _told.text = $"link: {message.GetUrlAtPosition(WidgetInput.HitPoint) ?? "none"}";
        _told = UiKit.Note(_top, "touch the link", 0, y - 166);
    }

    private void AddOverflow(float y)
    {
        (string Name, LabelOverflow Mode, bool Dots)[] ways =
            [("shrunk", LabelOverflow.Shrink, false), ("cut off", LabelOverflow.Cut, false), ("with dots", LabelOverflow.Cut, true)];
        for (int i = 0; i < ways.Length; i++)
        {
            // x is the left edge of a slot: 312 wide plus a gap of 24 makes the step of 336, from
            // -492 to 180.
            float x = -492 + i * 336;
            _kit.Sprite(_top, "slot", x + 156, y + 20, 312, 264, 1);
            var label = Add(Long, x + 28, y + 128, 256, 216, ways[i].Mode, 32);
            (label.overflowEllipsis, label.color) = (ways[i].Dots, UiKit.Bone);
            UiKit.Note(_top, ways[i].Name, x + 156, y - 142);
        }
    }

    private void AddAlignment(float y)
    {
        LabelAlignment[] ways = [LabelAlignment.Left, LabelAlignment.Center, LabelAlignment.Right, LabelAlignment.Justified];
        for (int i = 0; i < ways.Length; i++)
        {
            var label = Add("Hold the wall and never let the fire go out", -484 + i * 254, y + 80, 206, 160, LabelOverflow.Cut, 28);
            (label.alignment, label.color) = (ways[i], UiKit.Mist);
        }
    }

    private void AddStory(float y)
    {
        var story = Add("When the last winter began, the people of Ashgate carried their fires together and built a wall around them. " +
            "那年冬天来得太早，人们把各家的火聚在一起，围着它筑起了城墙。火不灭，城不倒。\n" +
            "Nobody sleeps on the wall. The watch sings, so that the dead hear that somebody is there, and the bell counts the hours until dawn.",
            -460, y - 36, 920, 100, LabelOverflow.GrowDown);
        story.color = UiKit.Bone;
        _kit.Sprite(_top, "input", 0, 0, 100, 100, 1).SetAnchor(story.SceneObject, -32, -28, 32, 32);
    }

    private void AddSizes(float y)
    {
        float x = -484;
        foreach (int size in (int[])[28, 36, 44, 56, 64])
        {
            var label = UiKit.Label(_top, $"{size} 字", x, y, size, pivot: WidgetPivot.Left);
            // Labels from UiKit grow to fit their text, so the width is known here and the next
            // size starts 44 units further on.
            x += label.width + 44;
        }
    }
}
