using Cinderhold;

namespace ZGame;

public static partial class GameUtils
{
    /// <summary>A number as the language of the match-3 battles writes it.</summary>
    public static string ToLocalizedString(int number, string format) =>
        number.ToString(format, ZSingleton.Singleton<ZLocalizationManager>.Instance.CurrentCulture);
}
