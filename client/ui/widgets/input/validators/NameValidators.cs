/*
 * Player and city names share the checks in FindNameFault and then differ in one point: a city
 * name may not contain a space. Favourite names are checked against a list of allowed characters
 * instead.
 */
namespace Cinderhold;

// Validators for the names of players, towns and places.

public class PlayerNameInputValidator() : BuiltInValidator("PlayerName", 5, 12, "public370")
{
    protected override string? FindFault(string text) =>
        FindNameFault(text) ?? (ValidationUtil.HaveInvalidCharOmmitSpaceForPlayerName(text) ? "public374" : null);

    /// <summary>
    /// The test for "" must come first, because IsNumber throws at index 0 of an empty text.
    /// "7Keep" gives public377, "Lord12" public375.
    /// </summary>
    internal static string? FindNameFault(string text) =>
        text != "" && char.IsNumber(text, 0) ? "public377" : ValidationUtil.IsOriginalName(text) ? "public375" : null;
}

public class CityNameInputValidator() : BuiltInValidator("CityName", 4, 12, "public911")
{
    protected override string? FindFault(string text) =>
        PlayerNameInputValidator.FindNameFault(text) ?? (ValidationUtil.HaveInvalidChar(text) ? "public374" : null);
}

public class FavouriteNameInputValidator() : BuiltInValidator("FavouriteName", 1, 30, "public108")
{
    protected override string? FindFault(string text) => ValidationUtil.OnlyHaveUnicodeNumSpace(text) ? null : "alliance289";
}
