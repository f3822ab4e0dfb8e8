namespace Cinderhold;

/// <summary>A validator that is given by its name, its lengths, the key of its tip, and at most one further check.</summary>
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

    /// <summary>The language key of what is wrong with a text; null if nothing is.</summary>
    protected virtual string? FindFault(string text) => null;
}
