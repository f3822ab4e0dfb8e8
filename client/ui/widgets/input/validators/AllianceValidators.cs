namespace Cinderhold;

// Validators for the names of an alliance and of its ranks.

public class AllianceAliasInputValidator() : BuiltInValidator("AllianceAlias", 3, 4, "alliance105");

public class AllianceNameInputValidator() : BuiltInValidator("AllianceName", 5, 20, "alliance107");

public class AllianceRankNameInputValidator() : BuiltInValidator("AllianceRankName", 3, 10, "alliance185")
{
    protected override string? FindFault(string text) => ValidationUtil.OnlyHaveUnicodeNumSpace(text) ? null : "alliance289";
}
