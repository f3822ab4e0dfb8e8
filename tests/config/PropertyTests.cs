using System.Collections.Generic;
using Xunit;

namespace Cinderhold.Tests.Config;

public class PropertyTests
{
    private const string Rows = "id\tshowType\tsignal\n101\t2\t1\n102\t2\t2\n103\t5\t1\n104\t0\t1";

    [Theory]
    [InlineData("101:0.05", "+5%", null)]
    [InlineData("102:0.05", "-5%", null)] // more of it is a loss
    [InlineData("103|2|hero7", "+120/h", "hero7")]
    [InlineData("104:12345.9", "+12,345", null)]
    [InlineData("101", null, null)]
    [InlineData("101:x", null, null)]
    [InlineData("999:1", null, null)]
    [InlineData("101:1:2:3", null, null)]
    public void An_attribute_is_read_from_its_cell(string field, string? text, string? target)
    {
        using var built = Built.Table<PropertyMeta>(Rows);
        var property = PropertyUtils.ProcessProperty(field, PropertySource.Building);
        Assert.Equal((text, target), (property?.valueString, property?.targetId));
        PropertyVO.Recycle(property);
    }

    [Theory]
    [InlineData(1.5, PropertyShowType.Number, false, false, "1")]
    [InlineData(-12.7, PropertyShowType.Number, false, false, "-12")]
    [InlineData(1.5, PropertyShowType.Resource, false, false, "+1")]
    [InlineData(12345, PropertyShowType.Resource, true, false, "12,345")]
    [InlineData(2, PropertyShowType.SpeedHour, false, false, "+120/h")]
    [InlineData(2, PropertyShowType.SpeedMinute, true, true, "-2/min")]
    [InlineData(90, PropertyShowType.Time, false, true, "-1 min")]
    [InlineData(90, PropertyShowType.TimeSec, true, false, "90s")]
    [InlineData(90, PropertyShowType.ResourcePerHour, false, false, "+90/h")]
    [InlineData(0, PropertyShowType.Percent, true, false, "0%")]
    [InlineData(0, PropertyShowType.Percent, false, false, "+0%")]
    [InlineData(0.1234, PropertyShowType.Percent, false, false, "+12.34%")]
    [InlineData(0.1, PropertyShowType.DesignatePercent, false, false, "0.1%")]
    [InlineData(0.5, PropertyShowType.None, false, false, "+0.5")]
    [InlineData(-0.5, PropertyShowType.None, true, false, "-0.5")]
    public void A_value_is_written_as_its_attribute_asks(float value, PropertyShowType showType, bool ignorePlus, bool minus, string expected)
    {
        using var texts = Built.Texts(("keyItemName102", "{0} min"));
        Assert.Equal(expected, PropertyUtils.FormatPropertyValue(value, showType, ignorePlus, minus));
    }

    [Fact]
    public void A_reused_value_forgets_how_it_was_written()
    {
        using var built = Built.Table<PropertyMeta>(Rows);
        var property = PropertyVO.Allocate(PropertySource.VIP, 101, null, 2);
        Assert.Equal("+200%", property.valueString);
        property.Reset(PropertySource.VIP, PropertyMeta.Get(103), null, 2);
        Assert.Equal("+120/h", property.valueString);
        property.value = 1;
        Assert.Equal("+60/h", property.valueString);
        PropertyVO.Recycle(property);
        Assert.Same(property, PropertyVO.Allocate());
    }

    [Fact]
    public void A_list_is_filled_anew()
    {
        using var built = Built.Table<PropertyMeta>(Rows);
        List<PropertyVO>? list = null;
        PropertyUtils.ProcessProperties(null, PropertySource.Buff, ref list);
        Assert.Null(list);
        PropertyUtils.ProcessProperties(["101:1", "", "999:1", "102:1"], PropertySource.Buff, ref list);
        Assert.Equal(2, list!.Count);
        PropertyUtils.ProcessProperties([], PropertySource.Buff, ref list);
        Assert.Empty(list!);
    }
}
