namespace Cinderhold.Engine;

/// <summary>Property values for a single renderer. They override those of its material, which other renderers share.</summary>
public sealed class MaterialPropertyBlock : ShaderValues;
