/*
 * Load stores the sprite name and requests the pack; once the asset arrives, AssetSetter finds the
 * model's renderer and RefreshSprite copies the packed sprite's look onto it. Size, color and
 * alpha may be set before that, since they are kept in fields and applied when the renderer
 * exists. RefreshSprite can later switch to another sprite of the same pack without loading. The
 * selection effect animates only the alpha, which SetRendererRGB combines with the color in one
 * property block.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Displays a sprite of the city's sprite pack on its child "[Model]". The pack is a template with a child for each sprite.
/// </summary>
public class CityGridObjectAsyncTemplate(
    Transform? parent, string? fallbackPath, bool resetPosition, bool resetRotation, bool resetScale, SceneObject? indicator)
    : LocalAsyncTemplate(parent, fallbackPath, resetPosition, resetRotation, resetScale, indicator)
{
    public const string TEMPLATE_PATH = "CityBuilding/BuildingItemTemplate";

    private readonly MaterialPropertyBlock _selectMpb = new();
    /// <summary>
    /// Set when a foundation receives its size before there is a renderer. The next successful
    /// RefreshSprite uses it once, in place of the packed scale.
    /// </summary>
    private bool _renderScaleSet;
    private int _size;
    private string? _spritePath;
    private Tween? _tweener;
    private float _alpha = 1, _alphaAtRest;
    private Color _color = Color.White;

    public Renderer? renderer { get; set; }
    public Transform? renderTrans { get; set; }

    /// <summary>The side length in tiles. Only an empty foundation is scaled to it.</summary>
    public int size
    {
        get => _size;
        set
        {
            _size = value;
            if (_spritePath != BuildingSpriteComponent.ColorName) return;
            if (renderer == null) _renderScaleSet = true;
            else FoundationScale.Apply(renderer as SpriteRenderer, value);
        }
    }

    /// <summary>
    /// The alpha of the assigned color has no effect, because SetRendererRGB replaces it with
    /// _alpha.
    /// </summary>
    public Color color { get => _color; set => SetRendererRGB(_color = value); }

    public void Load(string spritePath)
    {
        // Stored before the path is set, since AssetSetter reads it to choose the sprite.
        _spritePath = spritePath;
        path = TEMPLATE_PATH;
        RefreshSprite(spritePath);
    }

    /// <param name="newSprite">The name of the sprite; empty for the sprite that <see cref="Load"/> has requested.</param>
    public void RefreshSprite(string? newSprite)
    {
        // Before the template has arrived there is nothing to change; AssetSetter calls this
        // again.
        if (renderer == null || renderer is not SpriteRenderer shown) return;
        string name = string.IsNullOrEmpty(newSprite) ? _spritePath ?? "" : newSprite;
        // Inactive children are searched as well, so a sprite in the pack need not be active to be
        // found. If the name is missing, the previous sprite stays.
        if (template!.Transform.Find(name)?.GetComponentInChildren<SpriteRenderer>(includeInactive: true) is not { } packed)
        {
            Log.Error(" no sprite in building sprite pack " + name);
            return;
        }

        shown.Sprite = packed.Sprite;
        shown.SharedMaterial = packed.SharedMaterial;
        shown.SortingOrder = packed.SortingOrder;
        shown.FlipX = true;
        shown.Transform.LocalRotation = packed.Transform.LocalRotation;
        // The sprite must already be assigned here, because FoundationScale calculates from its
        // width and pivot.
        if (_renderScaleSet) FoundationScale.Apply(shown, _size);
        else shown.Transform.LocalScale = packed.Transform.LocalScale;
        _renderScaleSet = false;
        shown.Transform.LocalPosition = packed.Transform.LocalPosition;
        SetRendererRGB(_color);
    }

    public void SetRendererRGB(Color rgb)
    {
        if (renderer == null) return;
        _selectMpb.SetColor(ShaderProperty.Color, rgb.WithAlpha(_alpha));
        renderer.SetPropertyBlock(_selectMpb);
    }

    public float RendererAlphaGetter() => _alpha;

    public void RendererAlphaSetter(float value)
    {
        _alpha = value;
        SetRendererRGB(_color);
    }

    public void PlaySelectedEffect(float alpha)
    {
        if (_tweener != null) return;
        // The effect can be stopped at any point between the two alphas, so the value to return to
        // is saved. The check above keeps a second call from saving a value in mid-animation.
        _alphaAtRest = _alpha;
        _tweener = Tweens.To(RendererAlphaGetter, RendererAlphaSetter, alpha, 0.5f).WithLoops(-1, LoopKind.Yoyo);
    }

    public void StopSelectEffect()
    {
        if (_tweener == null) return;
        _tweener.Kill();
        _tweener = null;
        RendererAlphaSetter(_alphaAtRest);
    }

    public void PlayShake(float duration, Vector3 strength)
    {
        if (template != null) template.Transform.TweenShakePosition(duration, strength, vibrato: 30);
    }

    protected override void AssetSetter(EngineObject? asset)
    {
        base.AssetSetter(asset);
        // Looked up again for each asset, so that a removed template leaves both fields null and
        // the setters only store their values.
        renderTrans = template == null ? null : template.Transform.Find(BuildingSpriteComponent.Model);
        renderer = renderTrans?.GetComponent<Renderer>();
        RefreshSprite(null);
        if (template != null && _spritePath != null) template.Name = _spritePath;
    }

    /// <summary>
    /// The effect loops endlessly and would otherwise keep writing to the renderer.
    /// </summary>
    protected override void BeforeDispose() => StopSelectEffect();
}
