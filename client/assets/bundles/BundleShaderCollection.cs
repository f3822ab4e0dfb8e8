using System.Collections.Generic;
using Cinderhold.Engine;

namespace ZAD.Framework.Resources;

/// <summary>The shaders of the shader bundle by name.</summary>
public static class BundleShaderCollection
{
    public static Dictionary<string, Shader>? shaderMap;

    public static void InitShaders(IReadOnlyList<Shader> shaders)
    {
        shaderMap = [];
        foreach (var shader in shaders) shaderMap[shader.Name] = shader;
    }

    public static void ResetStatic() => shaderMap = null;
}
