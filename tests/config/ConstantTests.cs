using System.Linq;
using System.Reflection;
using Xunit;

namespace Cinderhold.Tests.Config;

public class ConstantTests
{
    [Fact]
    public void Stored_names_change_with_the_player()
    {
        var names = typeof(PlayerPrefIdConst).GetProperties(BindingFlags.Public | BindingFlags.Static);
        Assert.Equal(47, names.Length);
        foreach (string? player in new[] { "12345", "678", null })
        {
            PlayerPrefIdConst.ResetUserId(player);
            Assert.All(names, name => Assert.Equal(player + "_" + name.Name, name.GetValue(null)));
        }
        Assert.Same(PlayerPrefIdConst.chatTimes, PlayerPrefIdConst.chatTimes);
        PlayerPrefIdConst.ResetStatic();
    }

    [Theory]
    [InlineData(SystemLanguage.Portuguese, "PT")]
    [InlineData(SystemLanguage.ChineseTraditional, "HK")]
    [InlineData(SystemLanguage.Unknown, "US")]
    [InlineData((SystemLanguage)99, "US")]
    public void A_language_has_a_country(SystemLanguage language, string country) => Assert.Equal(country, CountryManager.ToCountryCode(language));

    [Theory]
    [InlineData(null, false, false)]
    [InlineData("DE", true, false)]
    [InlineData("GB", false, false)]
    [InlineData("US", false, true)]
    [InlineData("CA", false, false)]
    public void The_address_tells_the_region(string? country, bool europe, bool america)
    {
        CountryManager.geoIpcCountry = country;
        Assert.Equal((europe, america), (CountryManager.IsEurope, CountryManager.IsAmerica));
        CountryManager.geoIpcCountry = null;
    }

    [Fact]
    public void Forty_five_countries_have_a_flag()
    {
        Assert.Equal(45, CountryManager.GetNationFlagList().Distinct().Count());
        Assert.Equal((true, false), (CountryManager.IsContainsFlag("UN"), CountryManager.IsContainsFlag("FO")));
    }
}
