/*
 * Builds a quad for one atlas sprite in the first frame and shows it with the atlas material and a
 * property block that holds the texture. If a component, the atlas or the sprite is missing, no
 * mesh is made and the later steps do nothing.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows a sprite of an interface atlas in the world, one unit high.</summary>
public class SingleUISpriteRenderer : Component
{
    private static readonly Color32[] _cacheColors = new Color32[4];

    public string spriteName = "";
    public WidgetAtlas? atlas;

    private float _alpha = 1;
    /// <summary>
    /// Starts at 100, the step of an alpha of 1, so the new mesh gets no needless color update.
    /// </summary>
    private int _lastStepAlpha = 100;
    private Mesh? _mesh;
    private MeshFilter? _filter;
    private MeshRenderer? _renderer;

    private void OnFirstFrame()
    {
        _filter = GetComponent<MeshFilter>();
        _renderer = GetComponent<MeshRenderer>();
        _alpha = 1;
        if (_filter == null || _renderer == null || atlas == null || atlas.GetSprite(spriteName) is not { } sprite || atlas.texture is not { } texture) return;
        var uv = sprite.UvIn(texture);
        // The cast prevents integer division: a sprite of 64 by 128 gives 0.5 * 0.5 = 0.25, not 0.
        _mesh = CommonUtil.CreateXYPlaneMesh((float)sprite.width / sprite.height * 0.5f, 0.5f,
            uvs: [new(uv.X, uv.Y), new(uv.X, uv.W), new(uv.Z, uv.W), new(uv.Z, uv.Y)]);
        _filter.SharedMesh = _mesh;
        _renderer.SharedMaterial = atlas.SharedMaterial;
        // The material is that of all widgets, and has no texture of its own.
        var picture = new MaterialPropertyBlock();
        picture.SetTexture(ShaderProperty.MainTexture, texture);
        _renderer.SetPropertyBlock(picture);
    }

    private void OnLateFrame()
    {
        if (_alpha < 0) _alpha = 0;
        int step = (int)(_alpha * 100);
        // Colors are written only when the alpha moves to another whole percent.
        if (step == _lastStepAlpha || _mesh == null) return;
        _lastStepAlpha = step;
        if (step == 0) return;
        Array.Fill(_cacheColors, (Color32)new Color(1, 1, 1, _alpha));
        _mesh.Colors = _cacheColors;
    }

    private void OnObjectDestroyed()
    {
        // The mesh was made for this component and is destroyed with it; the material belongs to
        // the atlas and is only detached.
        if (_mesh != null) _mesh.Destroy();
        _mesh = null;
        if (_filter != null) _filter.SharedMesh = null;
        if (_renderer != null) _renderer.SharedMaterial = null;
    }
}
