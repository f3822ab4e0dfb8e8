namespace Cinderhold.Engine;

/// <summary>Properties of one renderer alone; they hold over those of its material, which others go on sharing.</summary>
public sealed class MaterialPropertyBlock : ShaderValues;
