using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A data asset that names an attribute of a city skin.</summary>
public class SkinPropertyBase : EngineObject
{
    public string? propName;
}
