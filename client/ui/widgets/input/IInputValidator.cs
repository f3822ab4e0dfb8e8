namespace Cinderhold;

/// <summary>Judges what a player types into a field.</summary>
public interface IInputValidator
{
    /// <summary>The name under which it is found.</summary>
    string type { get; }

    /// <summary>Shown while the text is valid.</summary>
    string defaultTip { get; }

    int minChar { get; }
    int maxChar { get; }

    char OnValidate(string text, int charIndex, char addedChar);
    bool IsValid(string? str, out string? error);
}
