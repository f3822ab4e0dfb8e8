using System.Collections.Generic;
using System.IO;
using Selvane.Config;
using Xunit;

namespace Cinderhold.Tests.Config;

public class LocaleBlobTests
{
    private static readonly Dictionary<string, Dictionary<string, string>> Languages = new()
    {
        ["German"] = new() { ["a"] = new string('ß', 3000), ["b"] = "zwei" }, // longer than what is skipped at once
        ["English"] = new() { ["a"] = "one", ["b"] = "two" },
        ["Latin"] = [],
    };

    [Theory]
    [InlineData("German", "English", "German", 2)]
    [InlineData("English", "German", "English", 2)]
    [InlineData("French", "English", "English", 2)]
    [InlineData("French", "Greek", null, -1)]
    [InlineData("French", null, null, -1)]
    [InlineData(null, "English", "English", 2)]
    [InlineData("Latin", "English", "Latin", 0)]
    public void One_language_is_read_or_its_fallback(string? language, string? fallback, string? found, int count)
    {
        var (name, texts) = ConfigFormatter.DeserializeLocale(Pack(Languages), language, fallback);
        Assert.Equal((found, count), (name, texts?.Count ?? -1));
        if (found is not null) Assert.Equal(Languages[found], texts);
    }

    [Fact]
    public void All_languages_come_back_in_their_order()
    {
        Assert.Equal(Languages, ConfigFormatter.DeserializeLocale(Pack(Languages)));
        Assert.Equal(Languages.Keys, ConfigFormatter.DeserializeLocale(Pack(Languages)).Keys);
        Assert.Empty(ConfigFormatter.DeserializeLocale(Pack([])));
    }

    private static byte[] Pack(Dictionary<string, Dictionary<string, string>> languages)
    {
        var stream = new MemoryStream();
        ConfigFormatter.SerializeLocale(stream, languages);
        return stream.ToArray();
    }
}
