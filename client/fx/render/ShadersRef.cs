using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds shaders, so that they are loaded with its scene or template.</summary>
public class ShadersRef : Component
{
    public List<Shader> m_refShaders = [];
}

/// <summary>Does the same for templates that list them in an array.</summary>
public class ShaderAssetReference : Component
{
    public Shader[] shaders = [];
}
