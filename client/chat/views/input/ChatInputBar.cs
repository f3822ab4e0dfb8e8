using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Base class of the two input bars, with the text field, emoji and the on-screen keyboard.</summary>
public abstract class ChatInputBar : Component
{
    private const float SecondsBetweenSendingSteps = 0.5f;
    private const int DesignedWidth = 1334;

    // The joiner, the frame of a key, and the selectors between a black and a colored picture.
    private const string EmojiMarks = "\u200D\u20E3\uFE0E\uFE0F";

    public InputField txtInput = null!;
    public Button btnSend = null!;
    public ChatEmoji chatEmoji = null!;
    public float ChatBarHeight = 90, ChatPanelTop = 86;
    [NotAuthored] public Action? openEmojiHandler, closeEmojiHandler;
    [NotAuthored] public bool isSending;
    private IosNativeInput? iosNativeInput;

    /// <summary>Raised when the on-screen keyboard changes its height, with the height in units of the screens.</summary>
    public event Action<float>? onKeyBoardShowHandler;
    public event Action? onKeyBoardHideHandler;

    public bool ShowAndroidInput { get; set; }

    public bool InputEnabled
    {
        get;
        set
        {
            field = value;
            if (iosNativeInput == null) return;
            if (!value) iosNativeInput.CloseNativeInput();
            iosNativeInput.Enabled = value;
        }
    }

    public bool Hidden
    {
        get;
        set
        {
            field = value;
            UpdateHiddenState();
        }
    }

    public bool HiddenMasterSetting
    {
        get;
        set
        {
            field = value;
            UpdateHiddenState();
        }
    }

    public bool ShowNormalInput
    {
        get;
        set
        {
            if (field == value) return;
            InputEnabled = field = value;
            UiUtils.TraverseChild<Widget>(Transform, widget => widget.SetShown(value));
        }
    } = true;

    public abstract void OnSendMessage();

    public virtual void OnClear() => txtInput.value = "";

    public virtual void OpenEmoji() => openEmojiHandler?.Invoke();

    public void HideChatEmoji() => chatEmoji.Hide();

    /// <summary>Appends the token of an emoji, if it fits.</summary>
    public virtual void ClickEmoji(string spriteName)
    {
        string token = $"[{spriteName}]";
        if (txtInput.characterLimit >= txtInput.value.Length + token.Length) txtInput.value += token;
    }

    public void DoSending(bool isSending)
    {
        this.isSending = isSending;
        if (!isSending) StopSendingSteps();
        else if (!IsCallWaiting(nameof(updateButtonDoing))) CallLater(nameof(updateButtonDoing), 0, SecondsBetweenSendingSteps);
    }

    public void UpdateHiddenState()
    {
        ShowAndroidInput = !Hidden && !HiddenMasterSetting;
        foreach (var child in Transform.Children) child.SetShown(ShowAndroidInput);
    }

    public void Close() => ShowAndroidInput = false;

    /// <summary>Called by the platform's keyboard with its height in pixels.</summary>
    public void KeyboardShow(string height)
    {
        D.warn("KeyboardShow::{0}", height);
        if (float.TryParse(height, CultureInfo.InvariantCulture, out float pixels)) OnKeyboardShow(pixels);
    }

    public void KeyboardHide(string height)
    {
        D.warn("KeyboardHide::{0}", height);
        OnKeyboardHide();
    }

    public void OnKeyboardShow(float keyboardHeight)
    {
        D.warn("OnKeyboardShow::{0}", keyboardHeight);
        onKeyBoardShowHandler?.Invoke(keyboardHeight * UiUtils.screenHeight / Screen.Height);
    }

    public void OnKeyboardHide() => onKeyBoardHideHandler?.Invoke();

    public void InitIOSInput()
    {
        if (iosNativeInput != null || txtInput.GetComponent<IosNativeInput>() is not { } native) return;
        iosNativeInput = native;
        native.mKeyboardWillHideHandler += OnKeyboardHide;
        native.mKeyboardWillShowHandler += OnKeyboardShow;
        native.mKeyboardChangeHandler += OnKeyboardShow;
    }

    public void CloseNativeKeyboard()
    {
        if (iosNativeInput != null) iosNativeInput.CloseNativeInput();
    }

    /// <summary>
    /// Called by the send key of a native text field: clears the input and passes its text to <see cref="TriggerMessageSent"/>.
    /// </summary>
    public void OnSendButtonClicked()
    {
        string? text = TextField.enable ? TextField.text() : txtInput.value;
        if (TextField.enable) TextField.setText("");
        txtInput.value = "";
        btnSend.isEnabled = false;
        if (TextField.enable) txtInput.isSelected = true;
        TriggerMessageSent(text);
    }

    public Vector3 OriLocalPosition() => new(0, ChatBarHeight + ChatPanelTop - DesignedWidth / Screen.Width * Screen.Height, -10);

    public void TriggerMessageSent(string? message)
    {
    }

    public void updateButtonDoing()
    {
    }

    public void InitAndroid()
    {
    }

    public virtual void ShowSoundInput()
    {
    }

    public virtual void HideSoundInput()
    {
    }

    /// <summary>Removes unsupported characters from the input. True if any text is left.</summary>
    protected bool HasTextToSend()
    {
        txtInput.value = string.Concat(ChatManager.FilterEmoji(txtInput.value).Where(letter => !IsRestOfEmoji(letter)));
        return !string.IsNullOrWhiteSpace(txtInput.value);
    }

    protected virtual void StopSendingSteps() => CancelCalls(nameof(updateButtonDoing));

    protected virtual void OnCreated()
    {
        // The platform's keyboard calls the object with this name.
        Name = nameof(ChatBottomView);
        if (!MacroDefinition.ENGINE_EDITOR) CallLater(nameof(InitAndroid), 0.1f);
        chatEmoji.clickEmoji = ClickEmoji;
    }

    // FilterEmoji leaves these marks, and old emoji such as a star, which the font does not have. They would show as boxes.
    private static bool IsRestOfEmoji(char letter) =>
        EmojiMarks.Contains(letter) || char.GetUnicodeCategory(letter) == UnicodeCategory.OtherSymbol && !Font.Default.Has(letter);
}
