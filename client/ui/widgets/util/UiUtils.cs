using System;
using System.Collections;
using System.Globalization;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>More small services around widgets. Templates may carry it, but all of it is static.</summary>
public partial class UiUtils : Component
{
    public const float tweenTime = 0.26f;

    private static readonly string[] _constNumber = [.. Enumerable.Range(0, 31).Select(number => number.ToString(CultureInfo.InvariantCulture))];

    public static WidgetRoot root => WidgetRoot.list[0];

    /// <summary>The screen in units of the interface.</summary>
    public static int screenHeight => (int)MathF.Ceiling((float)root.ShownHeight / Screen.Height * Screen.Height);
    public static int screenWidth => (int)MathF.Ceiling((float)root.ShownHeight / Screen.Height * Screen.Width);

    /// <summary>Destroys all children at once.</summary>
    public static void Clear(Transform transform)
    {
        foreach (var child in (Transform[])[.. transform.Children])
        {
            child.SetParent(null);
            child.SceneObject.DestroyNow();
        }
    }

    /// <summary>Steps for a routine: the table is put in order at the end of the frame.</summary>
    public static IEnumerator Resposition(Table table)
    {
        yield return new WaitEndOfFrame();
        table.Reposition();
    }

    public static void disabledButton(Button? button) => disabledButton(button, Color.Gray);

    /// <summary>A button with a sprite for this state is not tinted as well.</summary>
    public static void disabledButton(Button? button, Color disabledColor)
    {
        if (button == null) return;
        button.disabledColor = string.IsNullOrEmpty(button.SpriteWhenOff) ? disabledColor : Color.White;
        Switch(button, ButtonState.Disabled);
    }

    public static void enabledButton(Button? button)
    {
        if (button != null) Switch(button, ButtonState.Normal);
    }

    /// <summary>How often a press that was held so long has counted by now: ever faster.</summary>
    public static int GetPressCount(double pressTime)
    {
        const double first = 0.5, faster = 0.95, fastest = 0.001;
        int count = 1;
        for (double wait; pressTime > (wait = Math.Max(first * Math.Pow(faster, count), fastest)); count++) pressTime -= wait;
        return count;
    }

    /// <summary>Numbers up to 30 come without making a text.</summary>
    public static string ConstNumber(int number) =>
        number is >= 0 and <= 30 ? _constNumber[number] : number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Visits all descendants that have a component, each before those below it.</summary>
    public static void TraverseChild<T>(Transform root, Action<T> callback) where T : class
    {
        foreach (var child in root.Children.ToArray())
        {
            if (child.GetComponent<T>() is { } found) callback(found);
            TraverseChild(child, callback);
        }
    }

    private static void Switch(Button button, ButtonState state)
    {
        button.SetState(state, true);
        if (button.GetComponent<BoxCollider>() is { } box) box.Enabled = state == ButtonState.Normal;
    }
}
