using System.Numerics;
using Cinderhold.Engine;

namespace ZAD.Framework.Resources;

/// <summary>Compiles all shaders before they are needed, by drawing a triangle outside of every camera's view.</summary>
internal static class ShaderWarmUp
{
    private const float FarAway = 2147483648;

    public static void Run(string bundleId)
    {
        var bundle = AssetBundleManager.Instance.GetAllShader(bundleId);
        if (bundle == null) return;
        var shaders = bundle.LoadAll<Shader>();

        var host = new SceneObject("WarmShader");
        host.Transform.Position = new Vector3(FarAway);
        host.AddComponent<MeshFilter>().SharedMesh = new Mesh
        {
            Vertices = [Vector3.Zero, new(0.1f, 0, 0), new(0, 0.1f, 0)],
            Triangles = [0, 1, 2],
            Uv = [Vector2.Zero, new(1, 0), new(0, 1)],
        };
        if (shaders.Count >= 1)
        {
            BundleShaderCollection.InitShaders(shaders);
            var material = new Material(shaders[0]);
            host.AddComponent<MeshRenderer>().SharedMaterial = material;
            for (int i = 1; i < shaders.Count; i++)
            {
                int queue = material.RenderQueue;
                material.Shader = shaders[i];
                material.RenderQueue = queue;
            }
        }
        host.SetActive(false);
        foreach (var variants in bundle.LoadAll<ShaderVariants>()) variants.WarmUp();
    }
}
