namespace Cinderhold;

/// <summary>An entry of an attribute list with an icon and a level.</summary>
public class IconPropertyData(string? icon, string? name, string? value, int level)
{
    public string? icon = icon;
    public string? name = name;
    public string? value = value;
    public int level = level;
}
