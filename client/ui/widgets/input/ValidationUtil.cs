using System;
using System.Linq;
using System.Text.RegularExpressions;

namespace Cinderhold;

/// <summary>Validates names, addresses and passwords.</summary>
public static class ValidationUtil
{
    private const string InvalidInPlayerName = "[]\r\n<>_\\`~!@#$%^&*?'\":;/+-=";

    /// <summary>Whether this is the default name of a new player.</summary>
    public static bool IsOriginalName(string? str) => Has(str, "^Lord[0-9]+$");

    public static bool IsWebHead(string? str) => Has(str, "^head-");
    public static bool IsUrl(string? str) => Has(str, "(?i)^http:|^https:");
    public static bool IsEmailAddress(string? str) => Has(str, @"^\w+([-+.]\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*$");

    public static bool HaveInvalidChar(string? str) => IsEmptyOrHasAny(str, InvalidInPlayerName + " ");
    public static bool HaveInvalidCharOmmitSpace(string? str) => IsEmptyOrHasAny(str, "[]\r\n\\");
    public static bool HaveInvalidCharOmmitSpaceForPlayerName(string? str) => IsEmptyOrHasAny(str, InvalidInPlayerName);

    public static bool OnlyHaveEnglishNumSpace(string? str) => Lacks(str, "[^a-zA-Z0-9 ]");
    public static bool OnlyHaveEnglishNum(string? str) => Lacks(str, "[^a-zA-Z0-9]");
    public static bool OnlyHaveUnicodeNumSpace(string? str) => Lacks(str, @"[^\u4e00-\u9fa5a-zA-Z0-9\s]");
    public static bool OnlyHaveUnicodeNum(string? str) => Lacks(str, @"[^\u4e00-\u9fa5a-zA-Z0-9]");

    public static bool HaveChinese(string? str) => Has(str, @"[\u4e00-\u9fa5]");
    public static bool HaveSpaceInTail(string? str) => Has(str, " +$");
    public static bool LeggalFirstAndLastName(string? str) => Has(str, "^.{2,100}$");

    /// <summary>Checks only the end of the text.</summary>
    public static bool LeggalCommunityName(string? str) => Has(str, "[0-9a-zA-Z-_]{3,25}$");

    /// <param name="errorNum">1: wrong length, or no digit or letter; 2: one letter three times in a row; 3: a forbidden character.</param>
    public static bool IsVeskPassword(string? str, out int errorNum)
    {
        errorNum = !Has(str, @"^(?=.*\d)(?=.*[a-zA-Z]).{8,20}$") ? 1 : Has(str, @"([a-zA-Z])(\1){2,}") ? 2 : Has(str, "['\"&<>]") ? 3 : 0;
        return errorNum == 0;
    }

    /// <summary>Returns the length of a text. Characters outside ASCII count twice.</summary>
    public static int GetLanguageLength(string? str) => str?.Sum(static c => c > 127 ? 2 : 1) ?? 0;

    private static bool Has(string? str, string pattern) =>
        !string.IsNullOrEmpty(str) && Regex.IsMatch(str, pattern, RegexOptions.CultureInvariant);
    private static bool Lacks(string? str, string pattern) => !string.IsNullOrEmpty(str) && !Has(str, pattern);
    private static bool IsEmptyOrHasAny(string? str, string characters) =>
        string.IsNullOrEmpty(str) || str.AsSpan().ContainsAny(characters);
}
