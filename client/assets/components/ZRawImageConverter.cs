using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Marks a picture in a template. It has no function of its own.</summary>
public class ZRawImageConverter : Component
{
}
