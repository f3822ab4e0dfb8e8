using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The asset that holds the map camera's numbers.</summary>
public class CameraConfigData : DataAsset
{
    public CameraConfig config = new();
}
