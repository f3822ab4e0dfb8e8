using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A shape by its place in the profile.</summary>
public enum BlackTextureMaskType { Rect_Circle, Rect, Circle }

/// <summary>The shapes that can be cut out of a dark screen.</summary>
public class ShapeMaskProfile : DataAsset
{
    public Texture2D?[] m_masks = [];
    public Material? m_material;
}
