/*
 * Checks the length first and calls the subclass's CheckValidation only for a text that fits, so
 * the length message takes precedence.
 */
using System;

namespace Cinderhold;

/// <summary>The base of the validators. It checks the length of a text; subclasses add further checks.</summary>
public abstract class BaseInputValidator : IInputValidator
{
    public abstract string type { get; }
    public abstract string defaultTip { get; }
    public virtual int minChar => 1;
    public virtual int maxChar => int.MaxValue;

    public virtual char OnValidate(string text, int charIndex, char addedChar) => throw new NotImplementedException();

    public virtual bool IsValid(string? str, out string? error)
    {
        int length = ValidationUtil.GetLanguageLength(str);
        // Both limits are inclusive: a length equal to minChar or maxChar passes.
        error = length < minChar ? Language.GetContent("public567", minChar.ToString())
            : length > maxChar ? Language.GetContent("public568", maxChar.ToString())
            : null;
        // CheckValidation sets the error anew; if it is skipped, the length message remains.
        return error == null && CheckValidation(str, out error);
    }

    public abstract bool CheckValidation(string? str, out string? error);
}
