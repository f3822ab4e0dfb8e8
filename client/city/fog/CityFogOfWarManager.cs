using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds the meshes and materials of the fog.</summary>
public partial class CityFogOfWarManager
{
    public static CityFogOfWarManager instance { get; } = new();

    public Material? GetFogSharedMaterialByType(FogMatType matType) => null;
}
