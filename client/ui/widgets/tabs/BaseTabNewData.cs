namespace Cinderhold;

/// <summary>The caption and icon of one tab.</summary>
public class BaseTabNewData
{
    public string? Text { get; set; }
    public string? Icon { get; set; }
}
