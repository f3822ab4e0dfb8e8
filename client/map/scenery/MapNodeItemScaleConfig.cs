using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The size of a map object between two distances of the camera.</summary>
[Authored]
public class MapNodeItemScaleConfig
{
    public float minimumScale, maximumScale, minimumDistance, maximumDistance;
}
