using System;
using System.Globalization;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A text that changes often, such as a countdown: it is put together from pieces without garbage, and shown in one line
/// when <see cref="ApplyTextChange"/> is called. More than fifty characters are an error.
/// </summary>
public class UIStringBuilderNoWrapLabel : TextWidget
{
    private const int TEXT_CAPACITY = 50;

    private readonly StringBuilder _sb = new(TEXT_CAPACITY, TEXT_CAPACITY);
    private string _sbText = "", _shown = "";

    public string mText
    {
        get
        {
            // Most countdowns are written anew in every frame and say the same for a second.
            if (!_sb.Equals(_sbText.AsSpan())) _sbText = _sb.ToString();
            return _sbText;
        }
    }

    public string printedText => mText;

    protected override string Shown => _shown;
    protected override bool FitsText => false;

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

    /// <summary>Appends the digits with zeros in front up to the width, and never a sign.</summary>
    public UIStringBuilderNoWrapLabel AppendIntNumber(int num, int fixedWidth)
    {
        Span<char> digits = stackalloc char[10];
        uint magnitude = (uint)Math.Abs((long)num);
        magnitude.TryFormat(digits, out int length, default, CultureInfo.InvariantCulture);
        if (num == 0) length = 0; // all of it is padding
        _sb.Append('0', Math.Max(0, fixedWidth - length)).Append(digits[..length]);
        return this;
    }

    public void Clear(bool notifyChange)
    {
        _sb.Clear();
        if (notifyChange) ApplyTextChange();
    }

    public void ApplyTextChange()
    {
        if (_shown == mText) return;
        _shown = mText;
        MarkAsChanged();
    }

    private UIStringBuilderNoWrapLabel Emptied()
    {
        _sb.Clear();
        return this;
    }
}
