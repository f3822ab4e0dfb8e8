using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Creates skeletons of loaded textures and data.</summary>
public static class SkeletonUtils
{
    private const float PixelScale = 0.01f;

    private static readonly ShaderProperty STRAIGHT_ALPHA_PARAM_ID = "_StraightAlphaInput";
    private const string ALPHAPREMULTIPLY_ON_KEYWORD = "_ALPHAPREMULTIPLY_ON";

    public static Material CreateMat(Shader shader)
    {
        var material = new Material(shader);
        if (material.HasProperty(STRAIGHT_ALPHA_PARAM_ID)) material.SetInt(STRAIGHT_ALPHA_PARAM_ID, 1);
        else material.DisableKeyword(ALPHAPREMULTIPLY_ON_KEYWORD);
        return material;
    }

    /// <summary>Creates a skeleton for a canvas, whose parts are taken from the given texture.</summary>
    /// <param name="atlasText">The places of the parts in the texture, see <see cref="SkeletonAtlas"/>.</param>
    public static SceneObject CreateSkeleton(Texture2D texture, TextAsset atlasText, SkeletonData dataFile, Material graphicMaterial, Material atlasMaterial)
    {
        var skeleton = new SceneObject(texture.Name);
        var material = CreateMat(atlasMaterial.Shader);
        material.MainTexture = texture;
        var graphic = skeleton.AddComponent<SkeletonGraphic>();
        graphic.Material = graphicMaterial;
        graphic.Data = dataFile.With(new SkeletonAtlas(atlasText, texture, material), PixelScale);
        return skeleton;
    }
}
