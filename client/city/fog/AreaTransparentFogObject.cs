namespace Cinderhold;

/// <summary>Thin fog over an area. It has no material while the fog is drawn merged.</summary>
public class AreaTransparentFogObject(FogMeshType meshType, FogMatType transparentMatType) : LayeredFogObject("AreaTransparent", false)
{
    /// <summary>Kept for callers; the fog is drawn with <see cref="FogMatType.AreaTransparentFog"/>.</summary>
    public FogMatType TransparentMatType { get; } = transparentMatType;

    public override void Load()
    {
        base.Load();
        AfterLoaded();
    }

    protected virtual void AfterLoaded()
    {
        SetMesh(meshType);
        SetMaterial(FogMatType.AreaTransparentFog);
    }
}
