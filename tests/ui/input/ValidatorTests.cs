using System;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class ValidatorTests
{
    [Theory]
    [InlineData(typeof(PlayerNameInputValidator), "", "public567")]
    [InlineData(typeof(PlayerNameInputValidator), "守夜人守夜人", null)]
    [InlineData(typeof(PlayerNameInputValidator), "守夜人守夜人守", "public568")]
    [InlineData(typeof(PlayerNameInputValidator), "Lord123", "public375")]
    [InlineData(typeof(PlayerNameInputValidator), "Ⅷ[Lord", "public377")]
    [InlineData(typeof(PlayerNameInputValidator), "Old Tom", null)]
    [InlineData(typeof(PlayerNameInputValidator), "[b]Tom", "public374")]
    [InlineData(typeof(PlayerNameRule), "Zoe\u0301 𠮷", null)]
    [InlineData(typeof(PlayerNameRule), "Isa Grey ", null)] // more may follow
    [InlineData(typeof(PlayerNameRule), "Isa  Grey", "public374")]
    [InlineData(typeof(PlayerNameRule), "Isa (Grey)", "public374")]
    [InlineData(typeof(PlayerNameRule), "Isa \u0301Grey", "public374")] // a mark without a letter
    [InlineData(typeof(PlayerNameRule), "Herald\u3164", "public374")]
    [InlineData(typeof(PlayerNameRule), "Herald\u115F", "public374")]
    [InlineData(typeof(PlayerNameRule), "Herald\uFFA0", "public374")]
    [InlineData(typeof(PlayerNameRule), "Herald\u034F", "public374")]
    [InlineData(typeof(PlayerNameRule), "Herald\u2800", "public374")]
    [InlineData(typeof(PlayerNameRule), "Herald\uFE0F", "public374")]
    [InlineData(typeof(PlayerNameRule), "Herald\U000E0061", "public374")]
    [InlineData(typeof(PlayerNameRule), "Herald\U000E0100", "public374")]
    [InlineData(typeof(PlayerNameRule), "Herald\uD800", "public374")]
    [InlineData(typeof(CityNameInputValidator), "Old Tom", "public374")]
    [InlineData(typeof(AllianceRankNameInputValidator), "一等 R1", null)]
    [InlineData(typeof(FavouriteNameInputValidator), "a!", "alliance289")]
    [InlineData(typeof(MailSendTitleInputValidator), "a\\b", "emailWrite014")]
    [InlineData(typeof(EmailAddressInputValidator), "a.b@c.de", null)]
    [InlineData(typeof(EmailAddressInputValidator), "a@b", "emailAddressTips02")]
    [InlineData(typeof(VeskPasswordValidator), "abcd1234", null)]
    [InlineData(typeof(VeskPasswordValidator), "abcdefgh", "inputPasswordTips02")]
    [InlineData(typeof(VeskPasswordValidator), "aaab1234", "inputPasswordTips03")]
    [InlineData(typeof(VeskPasswordValidator), "abc&1234", "inputPasswordTips04")]
    [InlineData(typeof(VeskCommunityNameValidator), "!!!a-_", null)]
    [InlineData(typeof(VeskCommunityNameValidator), "abc!", "communityNameTips02")]
    [InlineData(typeof(VeskBirthdayInputValidator), "1990-1-", null)]
    [InlineData(typeof(VeskBirthdayInputValidator), "1990/01/01", "birthdaySettingTips02")]
    [InlineData(typeof(StringYESInputValidator), "yes", null)]
    public void A_validator_names_the_first_fault(Type kind, string text, string? expected)
    {
        Language.ResetStatic();
        var isValid = ((IInputValidator)Activator.CreateInstance(kind)!).IsValid(text, out var error);
        Assert.Equal((expected == null, expected), (isValid, error));
    }
}
