using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows a sprite of an atlas on a mesh whose texture coordinates go from 0 to 1.</summary>
public class UIAtlasWithMeshRenderer : Component
{
    private static MaterialPropertyBlock? mpb;
    private static int nameId = -1;

    public MeshRenderer? meshRenderer;

    /// <summary>The material, which has the texture of the atlas.</summary>
    public Material? material;

    /// <summary>The atlas whose sprites are used when the template lists none.</summary>
    public WidgetAtlas? atlas;
    [NotAuthored] public List<AtlasSprite> sprites = [];

    private Dictionary<string, Vector4>? _uvMap;
    private string _spName = "UN";

    /// <summary>The name of the shown sprite. The mesh is hidden when the atlas has no such sprite.</summary>
    [Authored]
    public string spName
    {
        get => _spName;
        set
        {
            if (value == _spName) return;
            _spName = value;
            if (_uvMap != null) Refresh();
        }
    }

    public static void ResetStatic() => (mpb, nameId) = (null, -1);

    private void OnFirstFrame()
    {
        if (_uvMap == null)
        {
            _uvMap = [];
            if (sprites.Count == 0 && atlas != null) sprites.AddRange(atlas.AllSprites);
            if (material != null && material.MainTexture is { } texture)
                foreach (var sprite in sprites) _uvMap.TryAdd(sprite.name, PlaceOf(sprite, texture));
            if (meshRenderer != null) meshRenderer.SharedMaterial = material;
        }
        if (!string.IsNullOrEmpty(_spName)) Refresh();
        else if (meshRenderer != null) meshRenderer.Enabled = false;
    }

    /// <summary>Returns the width and height (x, y) and the lower left corner (z, w) of a sprite in its texture.</summary>
    internal static Vector4 PlaceOf(AtlasSprite sprite, Texture texture)
    {
        var sides = sprite.UvIn(texture);
        return new(sides.Z - sides.X, sides.W - sides.Y, sides.X, sides.Y);
    }

    private void Refresh()
    {
        if (meshRenderer == null) return;
        if (mpb == null) (mpb, nameId) = (new MaterialPropertyBlock(), ShaderProperty.MainTexturePlace.Id);
        bool isFound = _uvMap!.TryGetValue(_spName ?? "", out var place);
        meshRenderer.Enabled = isFound;
        if (!isFound) return;
        mpb.SetVector(nameId, place);
        meshRenderer.SetPropertyBlock(mpb);
    }
}
