/*
 * Lets callers treat the wrapper like the sprite widget it holds: each member reads or writes the
 * widget directly, and nothing is stored here. The sprite name is not passed on in this plain way,
 * because setting it also has to find, load and release atlases.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Members that pass calls on to the sprite widget.
public partial class MultipleAtlasSpriteWrapper
{
    public SceneObject gameObject => _sprite.SceneObject;
    public Transform transform => _sprite.Transform;

    /// <summary>
    /// Dispose restores only the atlas and clears the sprite name, so values set through these
    /// properties remain on the widget afterwards.
    /// </summary>
    public SpriteType type { get => _sprite.type; set => _sprite.type = value; }
    public AspectRatioLock keepAspectRatio { get => _sprite.keepAspectRatio; set => _sprite.keepAspectRatio = value; }
    public int depth { get => _sprite.depth; set => _sprite.depth = value; }
    public int width { get => _sprite.width; set => _sprite.width = value; }
    public int height { get => _sprite.height; set => _sprite.height = value; }
    public bool applyGradient { get => _sprite.applyGradient; set => _sprite.applyGradient = value; }
    public Color gradientTop { get => _sprite.gradientTop; set => _sprite.gradientTop = value; }
    public Color gradientBottom { get => _sprite.gradientBottom; set => _sprite.gradientBottom = value; }
    public SpriteEffect effect { get => _sprite.effect; set => _sprite.effect = value; }
    public bool disabled { get => _sprite.disabled; set => _sprite.disabled = value; }

    /// <summary>
    /// These can only be read here; the widget itself is available through sprite.
    /// </summary>
    public Vector4 border => _sprite.border;
    public float pixelSize => _sprite.pixelSize;
    public int minWidth => _sprite.minWidth;
    public int minHeight => _sprite.minHeight;
    public Vector4 drawingDimensions => _sprite.drawingDimensions;
    public bool premultipliedAlpha => _sprite.premultipliedAlpha;
    public bool isValid => _sprite.isValid;

    public void MakePixelPerfect() => _sprite.MakePixelPerfect();
}
