namespace Cinderhold;

/// <summary>The dense fog above a locked area.</summary>
public class OpaqueFogObject(FogMeshType meshType, FogMatType transparentMatType) : LayeredFogObject(ObjectName, false)
{
    internal const string ObjectName = "OpaqueFog";

    /// <summary>Not used, since this fog is never drawn transparent.</summary>
    public FogMatType TransparentMatType { get; } = transparentMatType;

    public override void Load()
    {
        base.Load();
        AfterLoaded();
    }

    public override void FadeIn()
    {
        base.FadeIn();
        Appear();
    }

    public void SetMaterialToOpaque() => SetMaterial(FogMatType.OpaqueFog);

    /// <summary>Does nothing, since the shader removes unlocked areas from the opaque material.</summary>
    public void SetMateialToTransparent()
    {
    }

    protected override void OnFadeInComplete() => SetMaterialToOpaque();

    protected virtual void AfterLoaded()
    {
        SetMesh(meshType);
        SetMaterialToOpaque();
        RefreshUnlockMark();
    }
}
