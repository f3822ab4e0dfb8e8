/*
 * Each validator gives its name, lengths and tip to BuiltInValidator and overrides FindFault,
 * which returns the key of an error or null. The base class turns null into an empty string before
 * the call and looks up the key after it. Some validators keep data of their last check or a field
 * to compare with, and this is shared by all who use the same instance.
 */
using System.Linq;
using System.Text.RegularExpressions;
using Cinderhold.Engine;

namespace Cinderhold;

// Validators for the fields of a community account.

public class EmailAddressInputValidator() : BuiltInValidator("EmailAddress", 1, int.MaxValue, "emailAddressTips01")
{
    protected override string? FindFault(string text) => ValidationUtil.IsEmailAddress(text) ? null : "emailAddressTips02";
}

public class VeskPasswordValidator() : BuiltInValidator("VeskPassword", 8, 20, "inputPasswordTips01")
{
    public int errorNum;

    /// <summary>
    /// IsVeskPassword sets errorNum before the switch reads it, and the first broken rule wins.
    /// "abc12" is too short and gives 1; "aaa12345" has a fitting length but three equal letters
    /// and gives 2; the last case is 3.
    /// </summary>
    protected override string? FindFault(string text) => ValidationUtil.IsVeskPassword(text, out errorNum)
        ? null
        : errorNum switch { 1 => "inputPasswordTips02", 2 => "inputPasswordTips03", _ => "inputPasswordTips04" };
}

public class ConfirmPasswordValidator() : BuiltInValidator("ConfirmPassword", 8, 20, Tip)
{
    private const string Tip = "请确认密码，缺多语言";

    private InputField? _compareInput;

    /// <summary>
    /// Tip is the text itself and not a language key, so this skips the look-up in the base class.
    /// </summary>
    public override string defaultTip => Tip;

    public void SetCompareTarget(InputField? input) => _compareInput = input;

    /// <summary>
    /// Without a target every text passes.
    /// </summary>
    protected override string? FindFault(string text) =>
        _compareInput != null && _compareInput.value != text ? "两次输入的密码不同，缺多语言" : null;
}

public class VeskFirstLastNameValidator() : BuiltInValidator("VeskFirstLastName", 2, 100, "请输入，少多语言")
{
    protected override string? FindFault(string text) => ValidationUtil.LeggalFirstAndLastName(text) ? null : "inputtips002";
}

public class VeskCommunityNameValidator() : BuiltInValidator("VeskCommunityName", 3, 25, "communityNameTips01")
{
    protected override string? FindFault(string text) => ValidationUtil.LeggalCommunityName(text) ? null : "communityNameTips02";
}

/// <summary>
/// The greatest length exceeds LongestLimit in ValidationComponent, which then sets a character
/// limit of 0.
/// </summary>
public class VeskBirthdayInputValidator() : BuiltInValidator("VeskBirthday", 1, int.MaxValue, "birthdaySettingTips01")
{
    /// <summary>The parts of the last text that was checked.</summary>
    public string[] strs = [];

    protected override string? FindFault(string text)
    {
        strs = text.Split('-');
        // "2001-5-17" passes with three parts of digits, while "2001-5" fails with two.
        return strs.Length >= 3 && strs.Take(3).All(static part => Regex.IsMatch(part, "^[0-9]*$")) ? null : "birthdaySettingTips02";
    }
}

public class VeskCountryValidator() : BuiltInValidator("VeskCountry", 1, int.MaxValue, "countrySettingTips01")
{
    protected override string? FindFault(string text) => text == "" ? "countrySettingTips01" : null;
}
