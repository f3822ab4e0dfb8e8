using System;

namespace Cinderhold.Engine;

/// <summary>Stand-ins for assets that cannot be read. They are visible, so that the fault is noticed.</summary>
internal static class AssetStandIns
{
    public static EngineObject? Make(Type type, string name)
    {
        // The first case also serves base types of Texture2D, so a request for any Texture gets a
        // picture. EngineObject is such a base too and is excluded, or every untyped request would
        // yield a texture. The other cases need the exact type.
        EngineObject? asset =
            type.IsAssignableFrom(typeof(Texture2D)) && type != typeof(EngineObject) ? MakeTexture()
            // Without a render target, a camera would draw over the whole window.
            : type == typeof(RenderTexture) ? new RenderTexture(32, 32) { Filter = TextureFilter.Point }
            : type == typeof(Sprite) ? new Sprite(MakeTexture(), 32)
            : type == typeof(SpriteAtlas) ? MakeAtlas()
            : type == typeof(Mesh) ? MakeMesh()
            : type == typeof(SceneObject) ? MakeTemplate(name)
            : type == typeof(Material) ? new Material(Shader.StandIn)
            : type == typeof(Shader) ? Shader.StandIn
            : type == typeof(Font) ? Font.Default
            : type == typeof(TextAsset) ? new TextAsset("")
            : type == typeof(AudioClip) ? new AudioClip(name, [], 1, 44100) { HasFailed = true }
            : null;
        // Shaders and fonts are shared, so they keep their own names.
        if (asset is not (null or Shader or Font)) asset.Name = name;
        return asset;
    }

    private static Texture2D MakeTexture()
    {
        var picture = Texture2D.StandIn;
        var texture = new Texture2D(0, 0) { Filter = TextureFilter.Point };
        texture.Take(picture.Width, picture.Height, picture.Pixels.ToArray());
        return texture;
    }

    private static SpriteAtlas MakeAtlas()
    {
        var sprite = new Sprite(MakeTexture(), 32);
        return new SpriteAtlas([sprite]) { StandIn = sprite };
    }

    // A tetrahedron is visible from every side.
    private static Mesh MakeMesh()
    {
        // The vertices are four alternate corners of a cube with side 1 around the origin.
        // Neighboring faces run along their common edge in opposite directions, which keeps all
        // four facing the same way; swapping two corners would flip a face.
        var mesh = new Mesh
        {
            Vertices = [new(0.5f, 0.5f, 0.5f), new(0.5f, -0.5f, -0.5f), new(-0.5f, 0.5f, -0.5f), new(-0.5f, -0.5f, 0.5f)],
            Uv = [new(1, 1), new(1, 0), new(0, 1), new(0, 0)],
            Triangles = [0, 1, 2, 0, 2, 3, 0, 3, 1, 1, 3, 2],
        };
        mesh.RecalculateNormals();
        return mesh;
    }

    private static SceneObject MakeTemplate(string name)
    {
        var template = new SceneObject(name, active: true, isTemplate: true, typeof(Transform));
        ((SpriteRenderer)template.Attach(typeof(SpriteRenderer))).Sprite = new Sprite(MakeTexture(), 32);
        template.Attach(typeof(StandInFitter));
        return template;
    }
}
