namespace Cinderhold;

/// <summary>For a step that cannot be undone: the player must type "yes".</summary>
public class StringYESInputValidator : BaseInputValidator
{
    public override string type => "StringYES";
    public override string defaultTip => "tip";
    public override int minChar => 3;
    public override int maxChar => 3;

    public override bool CheckValidation(string? str, out string? error)
    {
        error = null;
        return str?.ToUpperInvariant() == "YES";
    }
}
