using System;

namespace Cinderhold;

/// <summary>Accepts every text. It is used if the validator of a field is not registered.</summary>
public class DefaultInputValidator : IInputValidator
{
    public string type => "Default";
    public string defaultTip => "";
    public int minChar => 1;
    public int maxChar => int.MaxValue;

    public char OnValidate(string text, int charIndex, char addedChar) => throw new NotImplementedException();

    public bool IsValid(string? str, out string? error)
    {
        error = null;
        return true;
    }
}
