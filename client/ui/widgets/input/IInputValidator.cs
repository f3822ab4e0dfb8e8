namespace Cinderhold;

/// <summary>Validates the text in an input field.</summary>
public interface IInputValidator
{
    /// <summary>The name under which the validator is registered.</summary>
    string type { get; }

    /// <summary>The tip that is shown while the text is valid.</summary>
    string defaultTip { get; }

    int minChar { get; }
    int maxChar { get; }

    char OnValidate(string text, int charIndex, char addedChar);
    bool IsValid(string? str, out string? error);
}
