using System.Globalization;
using System.Linq;
using Cinderhold;

/// <summary>
/// The rule for players' names, by which the profile checks what is typed and the service what is sent. Apart from its general
/// limits, a name consists of letters with their marks, digits and single blanks, none of them invisible: the chat shows only the
/// name, so different names must look different. A blank at the end is allowed, since more may follow; it is not stored.
/// </summary>
public sealed class PlayerNameRule : BaseInputValidator
{
    // These count as letters or as marks, but fonts draw nothing for them.
    private const string Invisible = "\u034F\u115F\u1160\u17B4\u17B5\u180B\u180C\u180D\u180F\u3164\uFFA0";

    private readonly PlayerNameInputValidator _general = new();

    public override string type => _general.type;
    public override string defaultTip => _general.defaultTip;
    public override int minChar => _general.minChar;
    public override int maxChar => _general.maxChar;

    public override bool CheckValidation(string? str, out string? error)
    {
        if (!_general.CheckValidation(str, out error)) return false;
        if (!str!.Any(IsInvisible) && HasOnlyLetters(str!)) return true;
        error = Language.GetContent("public374");
        return false;
    }

    // The ranges at the end are the selectors of variants.
    private static bool IsInvisible(char letter) => Invisible.Contains(letter) || letter is >= '\uFE00' and <= '\uFE0F' or '\uDB40';

    private static bool HasOnlyLetters(string name)
    {
        bool mayMarkFollow = false, mayBlankFollow = false;
        for (int i = 0; i < name.Length; i += char.IsSurrogatePair(name, i) ? 2 : 1)
        {
            bool isBlank = name[i] == ' ', isLetter = char.IsLetter(name, i);
            bool isMark = char.GetUnicodeCategory(name, i) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;
            if (!(isBlank ? mayBlankFollow : isMark ? mayMarkFollow : isLetter || char.IsDigit(name, i))) return false;
            (mayMarkFollow, mayBlankFollow) = (isMark || isLetter, !isBlank);
        }
        return true;
    }
}
