using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

/// <summary>Creates the input of mouse and keyboard for typical actions of a player, frame by frame.</summary>
internal static class Hand
{
    public static InputFrame Resting() => new() { Pointer = Input.PointerPosition };

    public static IEnumerable<InputFrame> Rest(float seconds)
    {
        for (double end = Time.UnscaledNow + seconds; Time.UnscaledNow < end;) yield return Resting();
    }

    public static IEnumerable<InputFrame> Click(Vector2 place, float heldSeconds = 0)
    {
        yield return new() { Pointer = place };
        double end = Time.UnscaledNow + heldSeconds;
        do yield return new() { Pointer = place, PointerDown = true };
        while (Time.UnscaledNow < end);
        yield return new() { Pointer = place };
    }

    /// <summary>The pointer rests before the button is released, so that no list continues to scroll.</summary>
    public static IEnumerable<InputFrame> Drag(Vector2 from, Vector2 to, int frames)
    {
        yield return new() { Pointer = from };
        for (int i = 0; i <= frames * 3 / 2; i++)
            yield return new() { Pointer = Vector2.Lerp(from, to, float.Min(1, i / (float)frames)), PointerDown = true };
        yield return new() { Pointer = to };
    }

    public static IEnumerable<InputFrame> Wheel(Vector2 place, int notches) =>
        Enumerable.Range(0, int.Abs(notches)).Select(_ => new InputFrame { Pointer = place, Wheel = int.Sign(notches) });

    public static IEnumerable<InputFrame> Type(string text) => [new() { Pointer = Input.PointerPosition, TypedText = text }, Resting()];

    /// <summary>Holds all keys but the last, and presses the last one.</summary>
    public static IEnumerable<InputFrame> Press(Key[] keys)
    {
        var frame = Resting();
        frame.ModifiersDown.UnionWith(keys[..^1]);
        frame.KeysPressed.Add(keys[^1]);
        return [frame, Resting()];
    }
}
