using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The game's text field. Besides the functions of an <see cref="InputField"/>, it can store its text in the settings and use an
/// on-screen keyboard.
/// </summary>
public class BastideUIInput : InputField
{
    public enum KeyboardType { Default, ASCIICapable, NumbersAndPunctuation, URL, NumberPad, PhonePad, NamePhonePad, EmailAddress }

    /// <summary>Not used, but set by templates. The on-screen keyboard has no settings.</summary>
    public KeyboardType keyboardType;

    public bool hideInput;

    /// <summary>The key in the stored settings; empty to not store the text. Passwords are never stored.</summary>
    public string savedAs = "";

    /// <summary>The initial text, in which "\n" stands for a line break.</summary>
    [Authored] private string mValue = "";

    private string mCached = "";
    private bool mLoadSavedValue = true, mWaitForKeyboard, mEllipsis, _isOnKeyboard;
    private int mSelectTime = -1, mSelectMe = -1;

    public static new BastideUIInput? current => InputField.current as BastideUIInput;
    public static new BastideUIInput? selection => InputField.selection as BastideUIInput;

    public string text { get => value; set => this.value = value; }
    public bool selected { get => isSelected; set => isSelected = value; }
    public bool inputShouldBeHidden => false;

    protected override bool HasTextCursor => !_isOnKeyboard;

    private static AndroidKeyboard Keyboard => AndroidKeyboard.instance;
    // The key is part of the template, which may have been downloaded. A template must not be able to display the stored login.
    private bool IsStored => !string.IsNullOrEmpty(savedAs) && inputType != InputType.Password && !ScriptReach.IsOwnSetting(savedAs);
    private string StartingText => mValue.Replace("\\n", "\n");

    public char Validate(string text, int pos, char ch) => Filter(validation, text, pos, ch);

    public override void Set(string? text, bool notify = true)
    {
        var before = value;
        base.Set(text, notify);
        if (_isOnKeyboard && mCached != value) Keyboard.Text = mCached = value;
        if (value == before) return;
        mLoadSavedValue = false;
        if (!isSelected) SaveValue();
    }

    public override void Insert(string text)
    {
        var pieces = text.Split('\b');
        for (var i = 0; i < pieces.Length; i++)
        {
            if (i > 0) DoBackspace();
            if (pieces[i] != "" || pieces.Length == 1) base.Insert(pieces[i]);
        }
    }

    public override void Submit()
    {
        base.Submit();
        if (IsRunning) SaveValue();
    }

    public void SaveValue()
    {
        if (!IsStored) return;
        if (value == "") StoredSettings.Delete(savedAs);
        else StoredSettings.Set(savedAs, value);
    }

    public void LoadValue()
    {
        if (IsStored) value = StoredSettings.GetText(savedAs, StartingText);
    }

    public void OnKey(Key key)
    {
        // Escape and Tab remove the focus. The key navigation component on the same object also receives Tab and selects the next
        // field.
        if (key is Key.Tab or Key.Escape) RemoveFocus();
    }

    protected override void OnPreparing(Label shown)
    {
        if (shown.alignment == LabelAlignment.Justified)
            D.warn("Input fields using labels with justified alignment are not supported at this time");
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (!mLoadSavedValue) return;
        if (IsStored) LoadValue();
        else if (mValue != "") value = StartingText;
    }

    protected override void OnSelect(bool selected)
    {
        if (selected == isSelected) return;
        if (selected) mSelectTime = mSelectMe = Time.FrameCount;
        else LeaveKeyboard();
        if (label != null && selected) (mEllipsis, label.overflowEllipsis) = (label.overflowEllipsis, false);
        else if (label != null) label.overflowEllipsis = mEllipsis;
        base.OnSelect(selected);
    }

    protected override void OnFrame()
    {
        if (!isSelected) return;
        if (mSelectMe != -1 && mSelectTime != Time.FrameCount)
        {
            mSelectMe = -1;
            mWaitForKeyboard = PlatformManager.IsAndroid || PlatformManager.IsIOS;
            if (mWaitForKeyboard) Keyboard.Open();
        }
        // A desktop keyboard never reports that it is open, so the text is then typed directly into the field.
        if (mWaitForKeyboard && Keyboard.IsOpen)
        {
            (mWaitForKeyboard, _isOnKeyboard) = (false, true);
            Keyboard.Text = mCached = value;
            UpdateLabel();
        }
        if (_isOnKeyboard) PollKeyboard();
        else base.OnFrame();
    }

    private void PollKeyboard()
    {
        if (Keyboard.IsDone || !Keyboard.IsOpen)
        {
            if (!Keyboard.IsCanceled) Submit();
            RemoveFocus();
        }
        else if (Keyboard.Text is var typed && typed != mCached) value = mCached = typed;
    }

    private void LeaveKeyboard()
    {
        if ((_isOnKeyboard || mWaitForKeyboard) && Keyboard.IsOpen) Keyboard.Close();
        _isOnKeyboard = false;
        mWaitForKeyboard = false;
        mSelectMe = -1;
        mCached = "";
    }
}
