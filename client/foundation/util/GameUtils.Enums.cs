using System;

namespace ZGame;

public static partial class GameUtils
{
    /// <summary>Finds an enum member by its name or number. Any other text is an error.</summary>
    public static T ParseEnum<T>(string text, bool ignoreCase = false) where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase, out T value) && Enum.IsDefined(value)
            ? value
            : throw new FormatException($"'{text}' is not a {typeof(T).Name}");
}
