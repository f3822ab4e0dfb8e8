using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Refers to shaders, so that they are loaded together with the scene or template.</summary>
public class ShadersRef : Component
{
    public List<Shader> m_refShaders = [];
}

/// <summary>Like <see cref="ShadersRef"/>, with an array in place of the list.</summary>
public class ShaderAssetReference : Component
{
    public Shader[] shaders = [];
}
