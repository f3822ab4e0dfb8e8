/*
 * Loads one pack of fog meshes and materials on first demand and hands out its entries by enum
 * value. Fog objects made by CreateFogObject come back here for their mesh and material while they
 * load or apply their config. Callers must expect null: it stands for an index outside the pack, a
 * failed load or, for some materials, merged drawing.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Creates fog objects, and stores their shared meshes and materials.</summary>
public class CityFogOfWarManager
{
    private const string PackPath = "Serialized/WorldMap/CityFogPack";
    private const int HighestMergedLod = 300;

    private static CityFogOfWarManager? _instance;

    private bool _initialized;
    private MeshResourceSetPack? _fogMatPack;

    public static CityFogOfWarManager instance => _instance ??= new CityFogOfWarManager();

    public bool initialized => _initialized;

    /// <summary>
    /// Whether all fog is drawn as one mesh, which depends on the shaders' level of detail. Otherwise each fog object is drawn
    /// separately.
    /// </summary>
    public static bool IsMerged => Shader.MaximumLod <= HighestMergedLod;

    public static void ResetStatic() => _instance = null;

    public void Initialize()
    {
        if (_initialized) return;
        // Set before loading, so a nested call returns at once and a failed load is not repeated
        // until Dispose.
        _initialized = true;
        LoadMeshAndMaterial();
        if (FogRenderToRTT.Instance == null) FogRenderToRTT.PublishFullFog();
    }

    public void LoadMeshAndMaterial() =>
        _fogMatPack = ResourceFacade.instance.LoadObject(PackPath, ResourceType.Other, "", false) as MeshResourceSetPack;

    public Mesh? GetFogSharedMeshByType(FogMeshType meshType)
    {
        Initialize();
        // As uint, a negative value becomes huge, so -1 turns into 4294967295 and one comparison
        // rejects both ends.
        return _fogMatPack == null || (uint)meshType >= _fogMatPack.meshes.Length ? null : _fogMatPack.meshes[(int)meshType];
    }

    public Material? GetFogSharedMaterialByType(FogMatType matType)
    {
        // The "or" belongs to the pattern, so both kinds are withheld only in merged mode.
        if (IsMerged && matType is FogMatType.AreaTransparentFog or FogMatType.TransparentBuildingFog) return null;
        Initialize();
        return _fogMatPack == null || (uint)matType >= _fogMatPack.materials.Length ? null : _fogMatPack.materials[(int)matType];
    }

    public IFogObject? CreateFogObject(FogObjectType fogType)
    {
        // This kind has no AbstractFogObject base and sets its type itself.
        if (fogType == FogObjectType.RevealingFog) return new AreaRevealingFogObject();
        AbstractFogObject? fog = fogType switch
        {
            FogObjectType.FullAndOpaque => new OpaqueFogObject(FogMeshType.MainMesh, FogMatType.TransparentFogFadeMat),
            FogObjectType.SingleBorder => new AreaSingleBorderFogObject(),
            FogObjectType.Revealed => new CombinedAreaBorderFogObject(),
            FogObjectType.RevealDisplay => new RevealDisplayFog(),
            FogObjectType.AreaTransparentDisplay => new AreaTransparentFogObject(FogMeshType.MainMesh, FogMatType.TransparentFogFadeMat),
            _ => null,
        };
        if (fog == null) D.error("expected a kind of fog object, got {0}", fogType);
        else fog.type = fogType;
        return fog;
    }

    public void Dispose()
    {
        // The instance stays usable, since the next request for a mesh loads the pack again.
        if (_fogMatPack != null) ResourceFacade.instance.Unload(_fogMatPack);
        (_initialized, _fogMatPack) = (false, null);
    }
}
