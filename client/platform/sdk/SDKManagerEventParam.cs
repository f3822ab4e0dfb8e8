namespace Cinderhold;

/// <summary>One parameter of an event that scripts report.</summary>
public class SDKManagerEventParam
{
    public string? paramKey;
    public string? paramValue;
}
