using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The soft edge of the fog on one side or at one corner of an area.</summary>
public class AreaSingleBorderFogObject() : LayeredFogObject("BorderFog", true)
{
    public override void Load()
    {
        base.Load();
        SetMaterial(FogMatType.TransparentFogEdge);
    }

    public override void ApplayObjectParams()
    {
        base.ApplayObjectParams();
        if (config != null) SetMesh(FogMeshType.BorderMeshDD + config.borderStyle);
    }

    public void SetStyle(int index, Vector3 scale, float rotZ, int style, Vector4 texTrans, Vector3 localPos)
    {
        localPosition = localPos;
        localRotation = Rotation.FromEuler(0, 0, rotZ);
        localScale = scale;
    }
}
