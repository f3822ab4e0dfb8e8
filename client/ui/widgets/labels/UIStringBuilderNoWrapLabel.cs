using System;
using System.Globalization;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A label whose text changes often, such as a countdown. The text is built from parts without allocating memory, and displayed in
/// one line when <see cref="ApplyTextChange"/> is called. More than fifty characters cause an error.
/// </summary>
public partial class UIStringBuilderNoWrapLabel : TextWidget
{
    private const int TEXT_CAPACITY = 50;

    private readonly StringBuilder _sb = new(TEXT_CAPACITY, TEXT_CAPACITY);
    private string _sbText = "", _shownText = "";

    // Fifty of these labels may change in every frame, so a string is only created when code reads the text.
    private readonly char[] _shown = new char[TEXT_CAPACITY];
    private int _shownLength;

    public string mText
    {
        get
        {
            // Most countdowns are set in every frame but change only once per second.
            if (!_sb.Equals(_sbText.AsSpan())) _sbText = _sb.ToString();
            return _sbText;
        }
    }

    public string printedText => mText;

    protected override string Shown => Characters.SequenceEqual(_shownText) ? _shownText : _shownText = new string(Characters);
    protected override bool FitsText => false;
    private ReadOnlySpan<char> Characters => _shown.AsSpan(0, _shownLength);

    public UIStringBuilderNoWrapLabel SetChar(char ch) => Emptied().AppendChar(ch);
    public UIStringBuilderNoWrapLabel SetString(string? str) => Emptied().AppendString(str);
    public UIStringBuilderNoWrapLabel SetIntNumber(int num, int fixedWidth) => Emptied().AppendIntNumber(num, fixedWidth);

    public UIStringBuilderNoWrapLabel AppendChar(char ch)
    {
        _sb.Append(ch);
        return this;
    }

    public UIStringBuilderNoWrapLabel AppendString(string? str)
    {
        _sb.Append(str);
        return this;
    }

    /// <summary>Appends the digits of a number, with leading zeros up to the width and without a sign.</summary>
    public UIStringBuilderNoWrapLabel AppendIntNumber(int num, int fixedWidth)
    {
        Span<char> digits = stackalloc char[10];
        uint magnitude = (uint)Math.Abs((long)num);
        magnitude.TryFormat(digits, out int length, default, CultureInfo.InvariantCulture);
        if (num == 0) length = 0; // for the number 0, all digits are padding
        // All places are appended at once, so that a number for which there is no room changes nothing.
        _sb.Append('0', Math.Max(fixedWidth, length));
        for (int i = 1; i <= length; i++) _sb[^i] = digits[length - i];
        return this;
    }

    public void Clear(bool notifyChange)
    {
        _sb.Clear();
        if (notifyChange) ApplyTextChange();
        if (ColliderFollowsSize) ResizeCollider();
    }

    public void ApplyTextChange()
    {
        if (_sb.Equals(Characters)) return;
        TakeCharacters();
        MarkAsChanged();
    }

    protected override ReadOnlySpan<char> TakeCharacters()
    {
        _sb.CopyTo(0, _shown, _shownLength = _sb.Length);
        return Characters;
    }

    private UIStringBuilderNoWrapLabel Emptied()
    {
        _sb.Clear();
        return this;
    }
}
