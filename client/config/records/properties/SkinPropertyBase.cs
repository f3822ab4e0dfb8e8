using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A data asset that names an attribute of a city skin.</summary>
public class SkinPropertyBase : DataAsset
{
    public string? propName;
}
