namespace Cinderhold;

/// <summary>
/// A validator that is defined by its name, the allowed lengths, the language key of its tip and an optional further check.
/// </summary>
public abstract class BuiltInValidator(string name, int least, int most, string tipKey) : BaseInputValidator
{
    public override string type => name;
    public override int minChar => least;
    public override int maxChar => most;
    public override string defaultTip => Language.GetContent(tipKey)!;

    public override bool CheckValidation(string? str, out string? error)
    {
        var key = FindFault(str ?? "");
        error = key == null ? null : Language.GetContent(key);
        return key == null;
    }

    /// <summary>Returns the language key of the error in a text, or null if the text is valid.</summary>
    protected virtual string? FindFault(string text) => null;
}
