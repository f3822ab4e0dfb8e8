using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The index of a shape in <see cref="ShapeMaskProfile.m_masks"/>.</summary>
public enum BlackTextureMaskType { Rect_Circle, Rect, Circle }

/// <summary>The shapes of the holes in a dark screen.</summary>
public class ShapeMaskProfile : DataAsset
{
    public Texture2D?[] m_masks = [];
    public Material? m_material;
}
