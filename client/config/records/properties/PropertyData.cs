namespace Cinderhold;

/// <summary>A line of an attribute list: what it is, and its value as text.</summary>
public class PropertyData(string? name, string? value)
{
    public string? name = name;
    public string? value = value;
}
