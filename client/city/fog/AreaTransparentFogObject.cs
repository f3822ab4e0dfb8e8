namespace Cinderhold;

/// <summary>Thin fog above an area. It has no material if all fog is drawn as one mesh.</summary>
public class AreaTransparentFogObject(FogMeshType meshType, FogMatType transparentMatType) : LayeredFogObject("AreaTransparent", false)
{
    /// <summary>Not used. The fog is drawn with <see cref="FogMatType.AreaTransparentFog"/>.</summary>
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
