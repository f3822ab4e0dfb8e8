using Cinderhold;

namespace ZGame;

public static partial class GameUtils
{
    /// <summary>Formats a number for the language of the match-3 battles.</summary>
    public static string ToLocalizedString(int number, string format) =>
        number.ToString(format, ZSingleton.Singleton<ZLocalizationManager>.Instance.CurrentCulture);
}
