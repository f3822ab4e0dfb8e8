using System;
using System.Collections;
using System.Globalization;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Further static helper methods for widgets. The class is a component because templates contain it.</summary>
public partial class UiUtils : Component
{
    public const float tweenTime = 0.26f;

    private static readonly string[] _constNumber = [.. Enumerable.Range(0, 31).Select(number => number.ToString(CultureInfo.InvariantCulture))];

    public static WidgetRoot root => WidgetRoot.list[0];

    /// <summary>The height of the screen in units of the interface.</summary>
    public static int screenHeight => ToUnits(Screen.Height);

    /// <summary>The width of the screen in units of the interface. In a wide window it is the width of the column in the middle.</summary>
    public static int screenWidth => ToUnits(UIManager.instance is { } manager ? manager.uiCamera.PixelWidth : Screen.Width);

    /// <summary>Destroys all children immediately.</summary>
    public static void Clear(Transform transform)
    {
        foreach (var child in (Transform[])[.. transform.Children])
        {
            child.SetParent(null);
            child.SceneObject.DestroyNow();
        }
    }

    /// <summary>Updates the layout of a table at the end of the frame.</summary>
    public static IEnumerator Resposition(Table table)
    {
        yield return new WaitEndOfFrame();
        table.Reposition();
    }

    public static void disabledButton(Button? button) => disabledButton(button, Color.Gray);

    /// <summary>Disables a button and tints it, unless the button has a sprite for its disabled state.</summary>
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

    /// <summary>Returns the number of clicks that a long press counts for. It increases faster the longer the press lasts.</summary>
    public static int GetPressCount(double pressTime)
    {
        int count = 1;
        while (pressTime > SecondsAfter(count))
        {
            pressTime -= SecondsAfter(count);
            count++;
        }
        return count;

        static double SecondsAfter(int click) => Math.Max(0.5 * Math.Pow(0.95, click), 0.001);
    }

    /// <summary>Returns the text of a number. The texts of numbers up to 30 are cached.</summary>
    public static string ConstNumber(int number) =>
        number is >= 0 and <= 30 ? _constNumber[number] : number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Calls the action for all children with a component, parents before their children.</summary>
    public static void TraverseChild<T>(Transform root, Action<T> callback) where T : class
    {
        foreach (var child in root.Children.ToArray())
        {
            if (child.GetComponent<T>() is { } found) callback(found);
            TraverseChild(child, callback);
        }
    }

    private static int ToUnits(int pixels) => (int)MathF.Ceiling(root.UnitsPerPixel * pixels);

    private static void Switch(Button button, ButtonState state)
    {
        button.SetState(state, true);
        if (button.GetComponent<BoxCollider>() is { } box) box.Enabled = state == ButtonState.Normal;
    }
}
