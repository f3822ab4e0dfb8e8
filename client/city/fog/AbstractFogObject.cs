/*
 * Gives a fog object a borrowed scene object with a mesh, and carries it from loading to
 * unloading. Load takes the scene object from the pool and adds the mesh components; SetMesh,
 * SetMaterial and SetShaderValue silently do nothing before that. ApplayObjectParams places it by
 * its config, and UnLoad stops the tweens, empties the scene object and gives it back. The last
 * unlock flag, the tween color and the property block are static, so the fog objects share them.
 */
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework;

namespace Cinderhold;

/// <summary>The base of the fog objects that consist of a mesh on a pooled scene object.</summary>
public abstract class AbstractFogObject(string name, bool setAlphaAsStandardAlpha) : IFogObject
{
    private const int AreaCount = 64;

    private static readonly ShaderProperty _mapStatesId = "_mapStates";
    /// <summary>
    /// One block serves all renderers, because SetShaderValue refills it from the renderer before
    /// each use.
    /// </summary>
    private static readonly MaterialPropertyBlock _block = new();
    private static Color _tweenColor = Color.White;
    /// <summary>
    /// The flag last sent to the shaders. It is shared, so the first object that sees a new flag
    /// uploads it and the others return early.
    /// </summary>
    private static ulong _lastFlag;

    protected readonly string _name = name;
    protected MeshRenderer? _meshRenderer;
    protected MeshFilter? _meshFilter;

    private readonly bool _isStandardAlpha = setAlphaAsStandardAlpha;
    private SceneObject? _sceneObject;
    private float[]? _mapStates;
    private float _currAlpha;
    private Tween? _appearHandle, _disappearHandle;

    public virtual FogConfigVO? config { get; set; }

    /// <summary>
    /// Even reading or setting localPosition takes an object from the pool if there is none, so
    /// such an access after UnLoad borrows a new one without a mesh.
    /// </summary>
    public SceneObject sceneObject
    {
        get
        {
            if (_sceneObject != null) return _sceneObject;
            _sceneObject = SceneObjectPool.instance.Get();
            // The previous user of the pooled object may have deactivated it. Merged fog is only shown and hidden by its layer.
            _sceneObject.SetActive(true);
            return _sceneObject;
        }
    }

    public virtual void UnLoad()
    {
        // A tween still running after this could call Appear at its end, which would borrow a new
        // scene object from the pool.
        _appearHandle?.Kill();
        _disappearHandle?.Kill();
        (_appearHandle, _disappearHandle) = (null, null);
        // The hook runs while the scene object and its mesh components still exist.
        BeforeObjectUnload();
        if (_sceneObject != null)
        {
            // The pool only contains empty objects, so the mesh must be removed.
            RemoveMeshComponent();
            _sceneObject.Layer = Layers.DEFAULT;
            SceneObjectPool.instance.Recycle(_sceneObject);
            // Other users of the pool expect an active object. It stays hidden, since the pool's own object is inactive.
            _sceneObject.SetActive(true);
        }
        (_sceneObject, type) = (null, FogObjectType.Invalid);
    }

    public virtual Quaternion localRotation { get => sceneObject.Transform.LocalRotation; set => sceneObject.Transform.LocalRotation = value; }
    public virtual Vector3 localScale { get => sceneObject.Transform.LocalScale; set => sceneObject.Transform.LocalScale = value; }
    public virtual FogObjectType type { get; set; }
    public virtual Vector3 localPosition { get => sceneObject.Transform.LocalPosition; set => sceneObject.Transform.LocalPosition = value; }

    public virtual void ApplayObjectParams()
    {
        if (config == null) return;
        // The transform is set first, so the matrix is refreshed with the new placement.
        config.Place(sceneObject.Transform);
        if (config.fogRenderToRTT != null) config.fogRenderToRTT.RefreshFogMatrix();
    }

    public virtual void Load()
    {
        (sceneObject.Name, sceneObject.Layer) = (_name, Layers.CITY_FOG);
        AddMeshComponent();
    }

    public virtual void AddMeshComponent()
    {
        _meshFilter = sceneObject.GetComponent<MeshFilter>() ?? sceneObject.AddComponent<MeshFilter>();
        _meshRenderer = sceneObject.GetComponent<MeshRenderer>() ?? sceneObject.AddComponent<MeshRenderer>();
        _meshRenderer.CastsShadows = _meshRenderer.ReceivesShadows = false;
    }

    public virtual void RefreshUnlockMark()
    {
        ulong flag = FogEventProcessor.unlockAreaFlag;
        if (flag == _lastFlag) return;
        _mapStates ??= new float[AreaCount];
        // Bit i is area i: a flag of 5 gives 1, 0, 1 and then zeros.
        for (int i = 0; i < AreaCount; i++) _mapStates[i] = flag >> i & 1;
        Shader.Globals.SetFloats(_mapStatesId, _mapStates);
        if (FogRenderToRTT.Instance != null) FogRenderToRTT.Instance.RefreshCallBack();
        _lastFlag = flag;
    }

    public virtual void RemoveMeshComponent()
    {
        // Destroyed at once, since UnLoad recycles the object directly afterwards.
        if (_meshFilter != null) _meshFilter.DestroyNow();
        if (_meshRenderer != null) _meshRenderer.DestroyNow();
        (_meshFilter, _meshRenderer) = (null, null);
    }

    protected virtual void BeforeObjectUnload()
    {
    }

    public virtual void Appear()
    {
        if (!CityFogOfWarManager.IsMerged) UITools.SetActiveVirtual(sceneObject, true);
    }

    public virtual void FadeOut()
    {
        _appearHandle?.Kill();
        // The tween of a later FadeIn starts from this alpha, because AlphaGetter returns it.
        _currAlpha = CityConst.fogAlpha;
        Disappear();
    }

    public virtual void FadeIn()
    {
        _disappearHandle?.Kill();
        _appearHandle = Tweens.To(AlphaGetter, AlphaSetter, 1, 0).OnComplete(OnFadeInComplete).WithLink(sceneObject);
    }

    public virtual void PlayAnim(int animId)
    {
    }

    public virtual void Disappear() => UITools.SetActiveVirtual(sceneObject, false);
    protected virtual void OnFadeOutComplete() => Disappear();
    protected virtual void OnFadeInComplete() => Appear();

    protected virtual void AlphaSetter(float value)
    {
        _tweenColor.A = _currAlpha = value;
        // With standard alpha, the value also becomes the common fog alpha, from which FadeOut
        // takes its own.
        if (_isStandardAlpha) CityConst.fogAlpha = value;
        if (_meshRenderer != null) SetShaderValue(ShaderProperty.Color, _tweenColor);
        else D.error("_tweenColor _tweenColor :: {0}", value);
    }

    protected virtual float AlphaGetter() => _currAlpha;

    /// <summary>Resets the unlocked areas, also in the shaders.</summary>
    internal static void ResetStatic()
    {
        (_lastFlag, _tweenColor) = (0, Color.White);
        // Zero must be uploaded here: a flag of 0 now equals _lastFlag, so RefreshUnlockMark would
        // skip it.
        Shader.Globals.SetFloats(_mapStatesId, new float[AreaCount]);
    }

    /// <summary>Sets a shader value that applies only to the renderer of this object.</summary>
    private protected void SetShaderValue(ShaderProperty property, Vector4 value)
    {
        if (_meshRenderer == null) return;
        // Reading first keeps the values set earlier on this renderer, since SetPropertyBlock
        // replaces the whole block.
        _meshRenderer.GetPropertyBlock(_block);
        _block.SetVector(property, value);
        _meshRenderer.SetPropertyBlock(_block);
    }

    private protected void SetMesh(FogMeshType meshType)
    {
        if (_meshFilter != null) _meshFilter.SharedMesh = CityFogOfWarManager.instance.GetFogSharedMeshByType(meshType);
    }

    /// <summary>Sets the material. Without a material, the object is not drawn.</summary>
    private protected void SetMaterial(FogMatType matType)
    {
        if (_meshRenderer == null) return;
        _meshRenderer.SharedMaterial = CityFogOfWarManager.instance.GetFogSharedMaterialByType(matType);
        // In merged mode the manager returns null for some materials, which hides the object here;
        // a later material shows it again.
        _meshRenderer.Enabled = _meshRenderer.SharedMaterial != null;
    }
}
