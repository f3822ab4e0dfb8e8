using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The asset with the settings of the map camera.</summary>
public class CameraConfigData : DataAsset
{
    public CameraConfig config = new();
}
