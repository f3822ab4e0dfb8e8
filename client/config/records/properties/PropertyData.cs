namespace Cinderhold;

/// <summary>An entry of an attribute list with a name and a value as text.</summary>
public class PropertyData(string? name, string? value)
{
    public string? name = name;
    public string? value = value;
}
