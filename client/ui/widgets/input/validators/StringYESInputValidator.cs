namespace Cinderhold;

/// <summary>Accepts only the text "yes", to confirm an action that cannot be undone.</summary>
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
