/*
 * Fills a texture widget from asynchronous resource requests and gives the shown picture back when
 * another replaces it. Setting path drops the pending request and starts a new one;
 * OnLoadTextureComplete then swaps the pictures and raises one of the two events. The widget
 * itself holds the current picture, read through AssetGetter, so no separate reference to it is
 * stored here. InitInfo must run before path is set, since it supplies the widget and the
 * callback.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Loads a picture in the background and shows it in a widget. The old picture stays until then. A path of null removes the
/// picture.
/// </summary>
public class AsyncTexture : IDisposable
{
    private TextureWidget? _texture;
    private bool _pixelPerfect, _disabled, _isETC1;
    private SceneObject? _indicator;
    private Texture2D? _defaultTexture;
    private AsyncLoadCallback? _loadCallback;
    private string? _fallbackPath, _path;
    private IAsyncResourceRequest? _request;

    /// <summary>For scripts, which must then call <see cref="InitInfo"/>.</summary>
    public AsyncTexture()
    {
    }

    public AsyncTexture(TextureWidget? texture, string? fallbackPath = null, bool setPixelPerfect = false,
        SceneObject? indicator = null, bool disabled = false, Texture2D? defaultTexture = null)
    {
        _defaultTexture = defaultTexture;
        InitInfo(texture, fallbackPath, setPixelPerfect, indicator, disabled);
    }

    /// <summary>
    /// Each finished load raises one of these two events; clearing the path raises neither.
    /// </summary>
    public event Action? onLoadTextureComplete;
    public event Action? onLoadTextureFailed;

    public TextureWidget? texture => _texture;
    /// <summary>Whether the widget takes the size of each picture in pixels.</summary>
    public bool pixelPerfect { get => _pixelPerfect; set => _pixelPerfect = value; }
    /// <summary>An object that is visible during loading.</summary>
    public SceneObject? indicator { get => _indicator; set => _indicator = value; }
    public Texture2D? defaultTexture { get => _defaultTexture; set => _defaultTexture = value; }
    public string? fallbackPath => _fallbackPath;
    public bool isETC1 { get => _isETC1; set => _isETC1 = value; }

    /// <summary>Whether the picture is shown in grey.</summary>
    public bool disabled
    {
        get => _disabled;
        set
        {
            _disabled = value;
            if (_texture != null) _texture!.disabled = value;
        }
    }

    public string? path
    {
        get => _path;
        set
        {
            // An unchanged path starts no new load. A failed load sets the path back to null, so
            // the same path can then be tried again.
            if (_path == value) return;
            _path = value;
            if (_texture == null)
            {
                D.error("{0}", "[AsyncTexture::path]_texture error! path=" + value);
                return;
            }
            // Only one request is held at a time, so the earlier one is disposed before the field
            // is overwritten.
            DropRequest();
            if (string.IsNullOrEmpty(value))
            {
                Release();
                ShowIndicator(false);
                return;
            }
            _request = GetRequest(value);
            ShowIndicator(true);
            // The fallback is used here only when no request could be created for the path. A load
            // that starts and then fails ends in OnLoadTextureComplete instead.
            if (_request == null && !string.IsNullOrEmpty(_fallbackPath)) _request = GetRequest(_fallbackPath);
            if (_request != null) _request.callback = _loadCallback;
            else Release();
        }
    }

    /// <summary>
    /// Leaves the default picture and isETC1 as they are. If an indicator is given, the widget must
    /// not be null, because the indicator is attached to it here.
    /// </summary>
    public void InitInfo(TextureWidget? texture, string? fallbackPath, bool setPixelPerfect, SceneObject? indicator, bool disabled)
    {
        _texture = texture;
        _fallbackPath = fallbackPath;
        _pixelPerfect = setPixelPerfect;
        _indicator = indicator;
        _disabled = disabled;
        _loadCallback = OnLoadTextureComplete;
        SetIndicatorPosition();
    }

    public void SetIndicatorPosition()
    {
        if (_indicator == null) return;
        _indicator!.Transform.SetParent(_texture!.Transform, keepWorldPlacement: false);
        _indicator.Transform.LocalPosition = Vector3.Zero;
        _indicator.SetActive(false);
    }

    /// <summary>The asset that the widget shows.</summary>
    public virtual EngineObject? AssetGetter(TextureWidget? widget) => widget == null ? null : widget.mainTexture;

    /// <summary>Shows an asset, or the default picture for null.</summary>
    public virtual void AssetSetter(TextureWidget? widget, EngineObject? asset)
    {
        // The default picture stands in only for a null asset. An asset that is not a Texture2D
        // becomes null and leaves the widget empty.
        if (widget != null) widget!.mainTexture = asset != null ? asset as Texture2D : _defaultTexture != null ? _defaultTexture : null;
    }

    public virtual void AssetNullSetter(TextureWidget? widget)
    {
        if (widget != null) widget!.mainTexture = null;
    }

    /// <summary>
    /// An override may return null, which makes the path setter go on to the fallback path. The
    /// requested type depends on isETC1, so that must be set before path.
    /// </summary>
    public virtual IAsyncResourceRequest? GetRequest(string path) =>
        ResourceFacade.instance.LoadObjectAsync(path, _isETC1 ? typeof(ETC1TextureInfo) : typeof(Texture), "", false);

    public virtual void Dispose()
    {
        DropRequest();
        _path = null;
        var shown = AssetGetter(_texture);
        if (shown != null)
        {
            // AssetSetter with null would put the default picture back into the widget, so the
            // widget is emptied through AssetNullSetter.
            AssetNullSetter(_texture);
            Unload(shown);
        }
        _texture = null;
        GC.SuppressFinalize(this);
    }

    private void OnLoadTextureComplete(IAsyncResourceRequest request)
    {
        var asset = request.asset;
        var old = AssetGetter(_texture);
        if (old != null)
        {
            // The old picture leaves the widget before it is unloaded, so that the widget does not
            // go on showing a released asset.
            AssetSetter(_texture, null);
            // When the same picture was loaded again, only its reference is replaced.
            if (asset == null || old!.Id != asset!.Id) Unload(old);
        }
        if (asset != null)
        {
            AssetSetter(_texture, asset);
            if (_texture != null)
            {
                if (_pixelPerfect) _texture!.MakePixelPerfect();
                // InitInfo only stores the grey state, so a value passed there reaches the widget
                // here.
                _texture!.disabled = _disabled;
            }
        }
        else
        {
            // The null path also selects the failure event below.
            _path = null;
            AssetSetter(_texture, null);
        }
        ShowIndicator(false);
        // The request is dropped before the events, because a handler may set path again, as
        // AsyncEtc1Texture does with its fallback path. Dropping it afterwards would dispose the
        // request started there.
        DropRequest();
        if (_path != null) onLoadTextureComplete?.Invoke();
        else onLoadTextureFailed?.Invoke();
    }

    /// <summary>
    /// If the default picture is itself the one shown, AssetSetter puts it back and Unload skips
    /// it, so nothing is released.
    /// </summary>
    private void Release()
    {
        var shown = AssetGetter(_texture);
        if (shown == null) return;
        AssetSetter(_texture, null);
        Unload(shown);
    }

    /// <summary>The default picture is not unloaded, since it belongs to the caller.</summary>
    private void Unload(EngineObject? shown)
    {
        if (shown != _defaultTexture) ResourceFacade.instance.Unload(shown);
    }

    private void DropRequest()
    {
        _request?.Dispose();
        _request = null;
    }

    private void ShowIndicator(bool visible)
    {
        if (_indicator != null) _indicator!.SetActive(visible);
    }
}
