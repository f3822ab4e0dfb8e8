/*
 * Keeps at most one copy of a template under a parent, chosen by path. Setting a path requests a
 * new copy and leaves the present one in place; when the request ends, OnLoadTemplateComplete
 * unloads the old copy, passes the new one to AssetSetter for placing, and raises the event.
 * Placement and visibility are stored in fields as well as on the copy, so they can be set before
 * a copy exists. The protected virtual methods let a subclass change single steps, such as how a
 * request is made or a copy is released.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Loads a template in the background and adds a copy of it to a parent. The chosen position and visibility also apply to later
/// copies.
/// </summary>
public class LocalAsyncTemplate : IDisposable
{
    private SceneObject? _template;
    private Transform? _parent;
    /// <summary>
    /// A set flag makes AssetSetter write the stored value to a new copy; otherwise the copy's own
    /// value is read into the field. Once set, a flag is not cleared again.
    /// </summary>
    private bool _resetWorldPosition, _resetPosition, _resetRotation, _resetScale;
    private SceneObject? _indicator;
    private readonly AsyncLoadCallback _loadCallback;
    private readonly string? _fallbackPath;
    private string? _path;
    private IAsyncResourceRequest? _request;
    /// <summary>
    /// These defaults count when a reset flag is on but no value was chosen: a new copy then gets
    /// position zero, no rotation and scale 1.
    /// </summary>
    private Vector3 _position, _worldPosition, _scale = Vector3.One;
    private Quaternion _rotation = Quaternion.Identity;
    private bool _visible = true;

    /// <param name="resetPosition">Whether each copy is moved to <see cref="position"/> instead of keeping the template's position.
    /// The next two parameters do the same for rotation and scale.</param>
    public LocalAsyncTemplate(Transform? parent, string? fallbackPath = null, bool resetPosition = false,
        bool resetRotation = false, bool resetScale = false, SceneObject? indicator = null)
    {
        _parent = parent;
        _fallbackPath = fallbackPath;
        _resetPosition = resetPosition;
        _resetRotation = resetRotation;
        _resetScale = resetScale;
        _indicator = indicator;
        SetIndicatorVisible(false);
        _loadCallback = OnLoadTemplateComplete;
    }

    /// <summary>Raised after every load, including failed ones.</summary>
    public event Action? onLoadTemplateComplete;

    public SceneObject? template => _template;
    public Transform? parent => _parent;
    public string? fallbackPath => _fallbackPath;
    public SceneObject? indicator { get => _indicator; set => _indicator = value; }

    public string? path
    {
        get => _path;
        set
        {
            if (_path == value) return;
            _path = value;
            // This hook runs before the old request is dropped, and also when the path is cleared.
            OnSetPathComplete();
            if (!string.IsNullOrEmpty(value))
            {
                ClearInProgressLoading();
                PerformAsyncLoad(value, _fallbackPath);
                return;
            }
            // No callback follows an empty path, so the copy is unloaded at once.
            ClearExistAsset();
            ClearInProgressLoading();
            SetIndicatorVisible(false);
        }
    }

    public Vector3 position
    {
        get => _position;
        // Without a copy, the value waits in the field and the flag makes AssetSetter apply it. An
        // existing copy is moved at once, and the flag stays as it was. The setters for world
        // position, rotation and scale follow the same pattern.
        set
        {
            _position = value;
            if (_template != null) _template!.Transform.LocalPosition = value;
            else _resetPosition = true;
        }
    }

    public Vector3 worldPosition
    {
        get => _worldPosition;
        set
        {
            _worldPosition = value;
            if (_template != null) _template!.Transform.Position = value;
            else _resetWorldPosition = true;
        }
    }

    public Quaternion rotation
    {
        get => _rotation;
        set
        {
            _rotation = value;
            if (_template != null) _template!.Transform.LocalRotation = value;
            else _resetRotation = true;
        }
    }

    public Vector3 scale
    {
        get => _scale;
        set
        {
            _scale = value;
            if (_template != null) _template!.Transform.LocalScale = value;
            else _resetScale = true;
        }
    }

    public bool visible
    {
        get => _visible;
        set
        {
            _visible = value;
            if (_template != null) _template!.SetActive(value);
        }
    }

    public void SetIndicatorVisible(bool visible)
    {
        if (_indicator != null) _indicator!.SetActive(visible);
    }

    /// <summary>
    /// The constructor only hides the indicator, so a caller who wants it under the parent must
    /// call this. It also hides the indicator, so it belongs before a load starts.
    /// </summary>
    public void SetIndicatorPosition()
    {
        if (_indicator == null) return;
        _indicator!.Transform.SetParent(_parent, keepWorldPlacement: false);
        _indicator.Transform.LocalPosition = Vector3.Zero;
        _indicator.SetActive(false);
    }

    public virtual void Dispose()
    {
        // The hook runs while the copy, the parent and the indicator are still available.
        BeforeDispose();
        _path = null;
        ClearExistAsset();
        ClearInProgressLoading();
        _template = null;
        _parent = null;
        _indicator = null;
        GC.SuppressFinalize(this);
    }

    protected virtual void OnSetPathComplete()
    {
    }

    protected virtual SceneObject? AssetGetter() => _template;

    protected virtual void AssetSetter(EngineObject? asset)
    {
        // An asset that is not a SceneObject counts as null, and nothing is placed.
        _template = asset == null ? null : asset as SceneObject;
        if (_template == null) return;
        var place = _template.Transform;
        // The parent comes first, because the local values below are relative to it, and attaching
        // the copy later would move it away from its world position.
        if (_parent != null) place.SetParent(_parent, keepWorldPlacement: false);

        if (_resetPosition) place.LocalPosition = _position;
        else _position = place.LocalPosition;
        // This follows the local position, so the world position wins if both flags are set: with
        // position (1, 0, 0) and worldPosition (5, 0, 0), the copy ends at (5, 0, 0) in the world.
        if (_resetWorldPosition) place.Position = _worldPosition;
        else _worldPosition = place.Position;
        if (_resetRotation) place.LocalRotation = _rotation;
        else _rotation = place.LocalRotation;
        if (_resetScale) place.LocalScale = _scale;
        else _scale = place.LocalScale;
        _template.SetActive(_visible);
    }

    protected virtual void ClearInProgressLoading()
    {
        _request?.Dispose();
        _request = null;
    }

    protected virtual void ClearExistAsset()
    {
        var shown = AssetGetter();
        if (shown == null) return;
        // The copy is released first, while it is still known. AssetSetter with null then only
        // clears the field and leaves the stored placement untouched.
        DoDisposeAsset(shown!);
        AssetSetter(null);
    }

    protected virtual void PerformAsyncLoad(string path, string? fallbackPath)
    {
        _request = CreateRequest(path);
        if (_request != null) SetIndicatorVisible(true);
        else if (!string.IsNullOrEmpty(fallbackPath)) _request = CreateRequest(fallbackPath);
        if (_request != null) _request.callback = _loadCallback;
    }

    /// <summary>
    /// The false asks for a copy instead of the template itself, so DoDisposeAsset releases an
    /// instance that belongs to this holder.
    /// </summary>
    protected virtual IAsyncResourceRequest? CreateRequest(string path) => ResourceFacade.instance.LoadTemplateAsync(path, false, "");

    protected virtual void BeforeDispose()
    {
    }

    protected virtual void DoDisposeAsset(SceneObject instance) => ResourceFacade.instance.Unload(instance);

    private void OnLoadTemplateComplete(IAsyncResourceRequest request)
    {
        // The old copy goes even when the load has failed, so a failure leaves none under the
        // parent.
        ClearExistAsset();
        // A null path lets listeners recognise a failed load, and lets the same path be set again.
        if (request.asset != null) AssetSetter(request.asset);
        else _path = null;
        SetIndicatorVisible(false);
        // The request is cleared before the event, because a listener may set path and so start a
        // new request, which must not be disposed here.
        ClearInProgressLoading();
        onLoadTemplateComplete?.Invoke();
    }
}
