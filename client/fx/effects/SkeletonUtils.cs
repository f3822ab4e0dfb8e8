using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Makes skeletons out of loaded pieces.</summary>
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

    /// <summary>A skeleton for a canvas, with the parts of another drawing.</summary>
    /// <param name="atlasText">Where the parts lie in the texture, see <see cref="SkeletonAtlas"/>.</param>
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
