/*
 * Builds a panel for one player and copies his state into its labels. The constructor lays out the
 * panel once, and Show has to be called again and again, because it reads the player afresh and
 * nothing here listens for changes. Sending is left to the given action.
 */
using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>The view of one player, with his name, the messages, and a button to send one.</summary>
internal sealed class WirePhone
{
    private const int Lines = 6;

    private readonly WirePlayer _player;
    private readonly Label _state, _said;

    public WirePhone(Transform parent, float y, WirePlayer player, Action say)
    {
        _player = player;
        var panel = InterfaceStage.Sprite(parent, "panel", 0, y, 1000, 700, 2).Transform;
        Text(panel, -230, 290, 480, 60, 44).text = player.Name;
        _state = Text(panel, 230, 290, 480, 60, 32);
        _state.alignment = LabelAlignment.Right;
        InterfaceStage.Sprite(panel, "slot", 0, 40, 940, 410, 3);
        _said = Text(panel, -440, 225, 880, 370, 36);
        _said.pivot = WidgetPivot.TopLeft;
        // With the pivot at the top left, the position names that corner, so the text reaches from
        // (-440, 225) to (440, -145).
        _said.Transform.LocalPosition = new Vector3(-440, 225, 0);
        InterfaceStage.Button(panel, 0, -260, 460, "Say something", say);
    }

    public void Show()
    {
        _state.text = _player.IsIn ? "on the line" : "no line";
        _state.color = Color.FromHex(_player.IsIn ? 0xFFC65Au : 0x8FC4B8u);
        // Only the last six messages are shown, with the oldest of them on top.
        _said.text = string.Join("\n", _player.Heard.TakeLast(Lines).Select(said => $"[FFC65A]{said.Name}:[-] {said.Text}"));
    }

    private static Label Text(Transform panel, float x, float y, int width, int height, int size)
    {
        var label = InterfaceStage.Part("Caption", panel, x, y, " ").GetComponent<Label>()!;
        label.fontSize = size;
        label.alignment = LabelAlignment.Left;
        label.depth = 6;
        label.SetDimensions(width, height);
        return label;
    }
}
