using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Marks a picture in a template; it does nothing by itself.</summary>
public class ZRawImageConverter : Component
{
}
