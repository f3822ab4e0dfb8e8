using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>How large a thing on the map is drawn between two distances of the camera.</summary>
[Authored]
public class MapNodeItemScaleConfig
{
    public float minimumScale, maximumScale, minimumDistance, maximumDistance;
}
