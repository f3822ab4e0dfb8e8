using System;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;
using static Cinderhold.TimeUtil.TimeStyle;

namespace Cinderhold.Tests.Ui;

public sealed class NumberLabelTests : IDisposable
{
    private readonly World _world = new();
    private readonly UIStringBuilderNoWrapLabel _label = new SceneObject().AddComponent<UIStringBuilderNoWrapLabel>();
    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(7, 2, "07")]
    [InlineData(123, 2, "123")]
    [InlineData(0, 2, "00")]
    [InlineData(0, 0, "")]
    [InlineData(-45, 3, "045")]
    [InlineData(int.MinValue, 0, "2147483648")]
    public void Numbers_are_written_with_zeros_and_no_sign(int number, int width, string expected) =>
        Assert.Equal(expected, _label.SetIntNumber(number, width).mText);

    [Theory]
    [InlineData(48, 123, 0)]
    [InlineData(45, 123, 8)] // the zeros alone would fit
    [InlineData(45, 0, 6)]
    public void A_number_without_room_leaves_the_text_as_it_was(int before, int number, int width)
    {
        string text = new('x', before);
        _label.SetString(text);
        Assert.Throws<ArgumentOutOfRangeException>(() => _label.AppendIntNumber(number, width));
        Assert.Equal(text, _label.mText);
    }

    [Theory]
    [InlineData(HHMMSS, "27:46:40")]
    [InlineData(HHMM, "27:46")]
    [InlineData(MMSS, "1666:40")]
    [InlineData(SS, "100000")]
    [InlineData(YYYYMMDD, "100000.0005")]
    public void A_countdown_is_added_and_shown(TimeUtil.TimeStyle style, string expected)
    {
        _label.SetString("> ");
        TimeUtil.ParseMillisecondToStringBuilderLabel(_label, 100_000_005, style);
        Assert.Equal("> " + expected, _label.processedText);
    }

    [Fact]
    public void A_countdown_that_says_the_same_makes_no_garbage()
    {
        void Tick()
        {
            _label.Clear(false);
            TimeUtil.ParseMillisecondToStringBuilderLabel(_label, 3_600_000, HHMMSS);
        }

        Tick();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++) Tick();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Throws<ArgumentOutOfRangeException>(() => _label.SetString(new string('x', 51)));
    }
}
