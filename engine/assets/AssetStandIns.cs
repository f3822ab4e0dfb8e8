using System;

namespace Cinderhold.Engine;

/// <summary>What is given for an asset that cannot be read: something to be seen, so that the fault is found.</summary>
internal static class AssetStandIns
{
    public static EngineObject? Make(Type type, string name)
    {
        EngineObject? asset =
            type.IsAssignableFrom(typeof(Texture2D)) && type != typeof(EngineObject) ? MakeTexture()
            // A camera without its target would draw over the whole window.
            : type == typeof(RenderTexture) ? new RenderTexture(32, 32) { Filter = TextureFilter.Point }
            : type == typeof(Sprite) ? new Sprite(MakeTexture(), 32)
            : type == typeof(SpriteAtlas) ? new SpriteAtlas([])
            : type == typeof(SceneObject) ? MakeTemplate(name)
            : type == typeof(Material) ? new Material(Shader.StandIn)
            : type == typeof(Shader) ? Shader.StandIn
            : type == typeof(Font) ? Font.Default
            : type == typeof(TextAsset) ? new TextAsset("")
            : type == typeof(AudioClip) ? new AudioClip(name, [], 1, 44100) { HasFailed = true }
            : null;
        // Those that are shared keep their own name.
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

    private static SceneObject MakeTemplate(string name)
    {
        var template = new SceneObject(name, active: true, isTemplate: true, typeof(Transform));
        ((SpriteRenderer)template.Attach(typeof(SpriteRenderer))).Sprite = new Sprite(MakeTexture(), 32);
        return template;
    }
}
