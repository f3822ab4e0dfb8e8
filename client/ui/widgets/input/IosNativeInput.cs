/*
 * Keeps the system's text field in step with the InputField on the same object. OnSelect(true)
 * hides the label, then creates, places and fills the system field; OnFrame moves it with the
 * label and copies its text back. OnkeyboardHide ends the session, but only if OnKeyboardShow has
 * set mIsShow before. The two flags are separate: mIsSelected steers the copying in OnFrame,
 * mIsShow the keyboard notifications.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// On iOS, places the system's text field over the selected input field on the same object. On other platforms it does nothing.
/// </summary>
public class IosNativeInput : Component
{
    public delegate void KeyboardWillShowEvent(float keyboardHeight);
    public delegate void KeyboardWillHideEvent();
    public delegate void KeyboardChangeEvent(float keyboardHeight);

    [NotAuthored] public KeyboardWillShowEvent? mKeyboardWillShowHandler;
    [NotAuthored] public KeyboardWillHideEvent? mKeyboardWillHideHandler;
    [NotAuthored] public KeyboardChangeEvent? mKeyboardChangeHandler;

    private bool mIsShow, mIsSelected;
    private InputField mInput = null!;
    private int mLastKeyboardHeight;

    public void CloseNativeInput() => OnkeyboardHide();
    /// <summary>
    /// Rounded to whole pixels, so that OnFrame can compare two heights exactly.
    /// </summary>
    public int KeyboardHeight() => (int)MathF.Round(TextField.keyboardHeight());
    public void OnKeyboardShow() => mIsShow = PlatformManager.IsIOS;

    public void OnkeyboardHide()
    {
        if (!mIsShow) return;
        // Cleared before the handlers run, so a handler that calls CloseNativeInput again returns
        // at the check above.
        mIsShow = false;
        if (WidgetInput.Focused == SceneObject) WidgetInput.Focused = null;
        mKeyboardWillHideHandler?.Invoke();
        ShowLabel(true);
        if (!TextField.enable) return;
        // The text must be read before the system field is destroyed below.
        mInput.Set(TextField.text());
        TextField.setActive(false);
        TextField.destroy();
    }

    public void OnSelect(bool isSelected)
    {
        if (!PlatformManager.IsIOS) return;
        mIsSelected = isSelected;
        // Deselection only stops the copying in OnFrame. The label and the system field stay as
        // they are until OnkeyboardHide.
        if (!isSelected) return;
        TakeInput();
        ShowLabel(false);
        TextField.init();
        UpdateTextFieldFrame();
        TextField.setText(mInput.value);
        TextField.setActive(true);
    }

    public void UpdateTextFieldFrame()
    {
        if (!PlatformManager.IsIOS || GetComponentInChildren<Label>() is not { } label) return;
        var box = CalculateWidgetScreenBounds(label.Transform);
        TextField.setFrame(box.Min.X, box.Min.Y, box.Size.X, box.Size.Y);
    }

    /// <summary>Returns the bounds of all widgets below an object, in pixels from the upper left corner of the screen.</summary>
    public Bounds CalculateWidgetScreenBounds(Transform content)
    {
        if (WidgetInput.EventCamera is not { } camera) return default;
        Bounds? box = null;
        foreach (var widget in content.GetComponentsInChildren<Widget>(includeInactive: true))
            foreach (var corner in widget.worldCorners)
            {
                var point = camera.WorldToScreen(corner);
                // Turns the vertical axis over for TextField.setFrame: on a screen 1000 high, a
                // point at 200 becomes 800.
                point.Y = Screen.Height - point.Y;
                // The first corner starts an empty box at its own position. Starting from a
                // default box would stretch the result to the origin.
                var grown = box ?? new Bounds(point, Vector3.Zero);
                grown.Encapsulate(point);
                box = grown;
            }
        return box ?? default;
    }

    private void TakeInput()
    {
        mInput = GetComponent<InputField>()!;
        mInput.Enabled = false;
    }

    private void ShowLabel(bool shown)
    {
        if (mInput != null && mInput.label != null && mInput.label.GetComponent<Renderer>() is { } renderer) renderer.Enabled = shown;
    }

    private void OnFrame()
    {
        if (!PlatformManager.IsIOS) return;
        TakeInput();
        if (mIsSelected)
        {
            UpdateTextFieldFrame();
            mInput.Set(TextField.text());
        }
        // Handlers hear of a height only while the keyboard is shown and only when the rounded
        // value differs from the last one reported.
        if (!mIsShow || KeyboardHeight() == mLastKeyboardHeight) return;
        mLastKeyboardHeight = KeyboardHeight();
        mKeyboardChangeHandler?.Invoke(mLastKeyboardHeight);
    }

    private void OnDeactivated() => OnkeyboardHide();

    private void OnObjectDestroyed()
    {
        if (PlatformManager.IsIOS && TextField.enable) TextField.destroy();
    }
}
