using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A list of shaders with keywords that are compiled before they are first needed.</summary>
public sealed class ShaderVariants(IReadOnlyList<(Shader Shader, string[] Keywords)> variants) : EngineObject
{
    public bool IsWarm { get; private set; }

    public void WarmUp()
    {
        if (IsWarm) return;
        IsWarm = true;
        foreach (var (shader, keywords) in variants) Graphics.Device.Prepare(shader, keywords);
    }
}
