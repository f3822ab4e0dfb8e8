using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The phone's keyboard, which has a text field and a send button. Text inputs read its state in every frame.</summary>
public class AndroidKeyboard : Component
{
    public event Action? onSendButtonClickEvent;

    private const string _className = "com.android.keyboard.AndroidKeyboard";
    private int _keyboardHeight;
    private static AndroidKeyboard? _instance;

    public static AndroidKeyboard instance
    {
        get
        {
            if (_instance == null)
            {
                var holder = new SceneObject("AndroidKeyboard");
                holder.KeepAcrossScenes();
                _instance = holder.AddComponent<AndroidKeyboard>();
            }
            return _instance;
        }
    }

    public static void ResetStatic() => _instance = null;

    public static int standardScreenHeight => Screen.Width > Screen.Height ? 1080 : 1920;

    public void Open() => Call("open");
    public void Close() => Call("close");
    public bool IsDone => Ask<bool>("isDone");
    public bool IsCanceled => Ask<bool>("isCanceled");
    public bool IsOpen => Ask<bool>("isOpen");
    public bool IsVisible => Ask<bool>("isVisible");
    public string Text { get => Ask<string>("getText"); set => Call("setText", value); }

    /// <summary>The height of the keyboard in units of the standard screen.</summary>
    public int KeyboardHeight => _keyboardHeight = (int)((float)Ask<int>("getKeyboardHeight") * standardScreenHeight / Screen.Height);

    public void SetInputAndSendBtnLayout(float leftPadding, float inputAreaWidth, float sendBtnWidth, float rightPadding, float inputAreaHeight) =>
        Call("setInputAndSendBtnLayout", leftPadding, inputAreaWidth, sendBtnWidth, rightPadding, inputAreaHeight);

    public void OnSendButtonClick() => onSendButtonClickEvent?.Invoke();

    private static void Call(string method, params object?[] arguments)
    {
        using var handle = Java.Class(_className);
        handle.Call(method, arguments);
    }

    private static T Ask<T>(string method)
    {
        using var handle = Java.Class(_className);
        return handle.Call<T>(method);
    }
}
