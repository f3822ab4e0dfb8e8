using System;

namespace ZGame;

public static partial class GameUtils
{
    /// <summary>The member with that name or number. A text that names no member is an error.</summary>
    public static T ParseEnum<T>(string text, bool ignoreCase = false) where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase, out T value) && Enum.IsDefined(value)
            ? value
            : throw new FormatException($"'{text}' is not a {typeof(T).Name}");
}
