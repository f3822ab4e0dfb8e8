using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Scales a shadow with the scale of an object, as if the object rose from the ground.</summary>
public class SpriteShadowWithScale : Component
{
    public Material? mat;
    public Transform? trans;
    public float shadowOffsetSpeed;
    public Vector3 shadowMaxScale;

    private bool _isUpdate;

    private void OnActivated()
    {
        _isUpdate = true;
        if (mat == null) return;
        mat.SetVector(ShadowProperties.Scale, default);
        mat.SetVector(ShadowProperties.Flip, new(1, 1, 1, 0));
    }

    private void OnFrame()
    {
        if (!_isUpdate || mat == null || trans == null) return;
        var scale = trans.LocalScale;
        mat.SetVector(ShadowProperties.Scale, new(scale.X * scale.X * shadowOffsetSpeed, scale.Y * scale.Y * shadowOffsetSpeed, 1, 0));
    }

    private void OnDeactivated() => _isUpdate = false;
}
