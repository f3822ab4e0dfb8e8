namespace Cinderhold;

/// <summary>How a thing on the map grows with the camera's distance.</summary>
public class MapNodeItemScaleConfig
{
    public float minimumScale, maximumScale, minimumDistance, maximumDistance;
}
