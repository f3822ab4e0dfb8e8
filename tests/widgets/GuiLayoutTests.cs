using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;
using static Cinderhold.Scenes.EditorStage;

namespace Cinderhold.Tests.Widgets;

public sealed class GuiLayoutTests : IDisposable
{
    private readonly World _world = new();

    private sealed class Tool : Component
    {
        public Action Show = null!;

        private void OnDebugGui() => Gui.Run(() =>
        {
            using (GuiLayout.Area(new Rect(100, 100, 400, 200))) Show();
        });
    }

    public void Dispose()
    {
        Input.Reset();
        _world.Dispose();
    }

    private static void Show(Action show)
    {
        new SceneObject("tool").AddComponent<Tool>().Show = show;
        Step();
    }

    [Fact]
    public void What_expands_shares_the_room_that_a_row_has_left()
    {
        Show(() =>
        {
            GuiLayout.Space(16);
            using var row = GuiLayout.Row(size: GuiSize.Stretched);
            GuiLayout.Button("a", size: new GuiSize(92, 40));
            GuiLayout.FlexibleSpace();
            GuiLayout.Button("b", size: new GuiSize(100, 20, ExpandWidth: true));
        });
        Assert.Equal([new Rect(100, 120, 92, 40), new Rect(300, 130, 200, 20)], Gui.Controls.Select(control => control.Place));
    }

    [Fact]
    public void A_click_counts_once_and_only_for_what_is_seen_on_top()
    {
        var (clicks, scroll, isCovered) = ("", Vector2.Zero, false);
        Show(() =>
        {
            using (GuiLayout.ScrollView(ref scroll))
                for (int i = 0; i < 10; i++)
                    if (GuiLayout.Button($"{i}", size: new GuiSize(100, 46)))
                        clicks += i;
            if (!isCovered) return;
            using (Gui.Overlay(new Rect(100, 100, 400, 200)))
                if (Gui.Button(new Rect(100, 100, 400, 200), "over"))
                    (clicks, isCovered) = (clicks + "x", false);
        });
        var clipped = Find("5").Place.Center;
        Drag(clipped with { Y = Screen.Height - clipped.Y }, clipped with { Y = Screen.Height - clipped.Y });
        Click("9");
        isCovered = true;
        Click("8");
        Click("8");
        Assert.Equal("9x8", clicks);
    }

    [Theory]
    [InlineData("new", "new|b")] // the click selects all
    [InlineData("End ! Home Delete", "ld!|b")]
    [InlineData("Right Left Backspace", "od|b")]
    [InlineData("Escape x", "old|b")]
    [InlineData("Tab x", "old|x")]
    public void A_field_takes_the_keys_while_it_has_the_focus(string keys, string expected)
    {
        string first = "old", second = "b";
        Show(() => (first, second) = (GuiLayout.TextField(first, "first"), GuiLayout.TextField(second, "second")));
        Click("first");
        foreach (string word in keys.Split(' '))
            Step(Enum.TryParse(word, out Key key) ? new InputFrame { KeysPressed = { key } } : new InputFrame { TypedText = word });
        Assert.Equal(expected, $"{first}|{second}");
    }
}
