/*
 * Loads a hidden template, places it by its config and shows it for a quarter of a second, after
 * which a timer unloads it. The calls must come in the order Load, ApplayObjectParams with a
 * config, FadeOut, since the later steps return early without the scene object. After UnLoad the
 * object is empty, and FadeOut has no effect until Load is called again.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A short fog effect from a template. <see cref="FadeOut"/> shows it for a moment, and it is then unloaded automatically.
/// </summary>
public class AreaRevealingFogObject : IFogObject
{
    private const string TemplatePath = "City/ExploreFinishRog";
    private const float SecondsShown = 0.25f;

    private static readonly ShaderProperty _tillingOffset = "_TillingOffset";
    private static MaterialPropertyBlock? _block;

    private SceneObject? _sceneObject;
    private MeshRenderer? _meshRenderer;
    private TimerHandle? _unloading;

    public FogObjectType type { get; private set; } = FogObjectType.RevealingFog;
    public FogConfigVO? config { get; set; }

    public static void ResetStatic() => _block = null;

    public void Load()
    {
        _sceneObject = ResourceFacade.instance.LoadTemplate(TemplatePath, false);
        if (_sceneObject == null) return;
        _sceneObject.SetActive(false);
        _sceneObject.Layer = Layers.CITY_FOG;
        _meshRenderer = _sceneObject.GetComponent<MeshRenderer>();
    }

    public void ApplayObjectParams()
    {
        if (_sceneObject == null || config == null) return;
        config.Place(_sceneObject.Transform);
        if (_meshRenderer == null) return;
        _block ??= new MaterialPropertyBlock();
        // Reading first keeps other values already set on the renderer.
        _meshRenderer.GetPropertyBlock(_block);
        _block.SetVector(_tillingOffset, config.tiling);
        _meshRenderer.SetPropertyBlock(_block);
    }

    public void FadeOut()
    {
        if (_sceneObject == null) return;
        _sceneObject.SetActive(true);
        // A second call during the effect restarts the 0.25 seconds instead of leaving two timers.
        _unloading?.Cancel();
        _unloading = Timers.Start(UnLoad, SecondsShown);
    }

    public void UnLoad()
    {
        // An early unload must also stop the timer, which would otherwise unload a template loaded
        // again in the meantime.
        _unloading?.Cancel();
        if (_sceneObject != null) ResourceFacade.instance.Unload(_sceneObject);
        type = FogObjectType.Invalid;
        _sceneObject = null;
        _meshRenderer = null;
        _unloading = null;
    }

    public void Disappear()
    {
        if (_sceneObject != null) _sceneObject.SetActive(false);
    }

    // The following methods do nothing, since this kind of fog is only shown by FadeOut.
    public void Appear() { }
    public void FadeIn() { }
    public void PlayAnim(int animId) { }
    public void RefreshUnlockMark() { }
}
