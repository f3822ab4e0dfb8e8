using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Shows a picture in a widget: a packaged one, one that belongs to the caller, or one from the web, with a packaged one shown
/// until it is loaded. Pictures with the same address share a download.
/// </summary>
public partial class WebTexture : IDisposable
{
    public enum Status
    {
        None = 0,
        /// <summary>A packaged picture.</summary>
        Local = 1,
        /// <summary>A picture from the web, or one that is being downloaded.</summary>
        Web = 2,
    }

    private Status _status;
    private TextureWidget? _textureComp;
    private Label? _loadingLabel;
    private string? _currentUriString;
    private string? _localUriString;
    private bool _isETC1;

    public WebTexture(TextureWidget textureComp, Label? loadingLabel = null)
    {
        (_textureComp, _loadingLabel) = (textureComp, loadingLabel);
        if (loadingLabel != null) loadingLabel!.text = Language.GetContent("public207") ?? "";
        ShowLabel(false);
    }

    /// <summary>Shows a packaged picture.</summary>
    public void SetTexture(string folder, string texName, bool isETC1 = false)
    {
        if (folder + "/" + texName == _localUriString) return;
        Reset();
        ShowLocal(folder, texName, isETC1);
        _status = Status.Local;
    }

    /// <summary>Shows a picture from the web, with a packaged one until it is loaded.</summary>
    public void SetTexture(Uri? uri, string defaultFolder, string defaultTexName, bool defaultIsETC1 = false)
    {
        if (uri == null) return;
        string key = uri.ToString();
        if (key == _currentUriString) return;
        Reset();
        ShowLocal(defaultFolder, defaultTexName, defaultIsETC1);
        Attach(key, uri);
    }

    public void SetTexture(string? uriString)
    {
        if (uriString == null || uriString != "" && uriString == _currentUriString) return;
        Reset();
        Attach(uriString, null);
    }

    /// <summary>Shows a picture that belongs to the caller.</summary>
    public void SetTexture(Texture2D? texture)
    {
        if (texture == null) return;
        Reset();
        if (_textureComp != null) _textureComp!.mainTexture = texture;
    }

    public void Reset()
    {
        ReleaseLocal();
        if (_status == Status.Web) Leave();
        else UIUtil.UnloadTexture(_textureComp);
        _status = Status.None;
        ShowLabel(false);
    }

    public void Dispose()
    {
        Reset();
        (_loadingLabel, _textureComp) = (null, null);
        GC.SuppressFinalize(this);
    }

    private void Attach(string key, Uri? uri)
    {
        ShowLabel(true);
        if (!_requestMap.TryGetValue(key, out var request))
        {
            // The address may come from another player's profile, so paths of local files are refused.
            if (uri == null && !Uri.TryCreate(key, UriKind.Absolute, out uri) || uri.Scheme is not ("http" or "https"))
            {
                OutputLogger.Error("WebTexture : Finish Failed : " + key + " is no address");
                return;
            }
            _requestMap[key] = request = new WebTextureHttpRequest(uri, key);
            _waiting.AddLast(request);
        }
        // A failed download is tried again when the picture is shown once more.
        else if (request.status == WebTextureHttpRequest.Status.None && !_waiting.Contains(request)) _waiting.AddLast(request);

        _currentUriString = key;
        request.referanceCount++;
        _status = Status.Web;
        if (request.status == WebTextureHttpRequest.Status.Finish)
        {
            OnLoadSuccess(request);
            return;
        }
        request.successCallback += OnLoadSuccess;
        request.failedCallback += OnLoadFailed;
        request.abortCallback += OnLoadFailed;
        if (request.status == WebTextureHttpRequest.Status.None && _waiting.Count == 1) request.Send();
    }

    private void Leave()
    {
        if (_currentUriString is not { } key) return;
        _currentUriString = null;
        if (!_requestMap.TryGetValue(key, out var request)) return;
        Forget(request);
        if (_textureComp != null) _textureComp!.mainTexture = null;
        // At 0, the request ends itself. If it was running, that starts the next one.
        request.referanceCount--;
        if (request.referanceCount != 0) return;
        _waiting.Remove(request);
        _requestMap.Remove(key);
    }

    private void OnLoadSuccess(WebTextureHttpRequest request)
    {
        ReleaseLocal();
        Forget(request);
        if (_textureComp != null) _textureComp!.mainTexture = request.texture2D;
        ShowLabel(false);
    }

    private void OnLoadFailed(WebTextureHttpRequest request) => Forget(request);

    private void Forget(WebTextureHttpRequest request)
    {
        request.successCallback -= OnLoadSuccess;
        request.failedCallback -= OnLoadFailed;
        request.abortCallback -= OnLoadFailed;
    }

    private void ShowLocal(string folder, string texName, bool isETC1)
    {
        (_isETC1, _localUriString) = (isETC1, folder + "/" + texName);
        if (isETC1) UIUtil.LoadETC1Info(_textureComp, folder, texName);
        else UIUtil.LoadTexture(_textureComp, folder, texName);
    }

    private void ReleaseLocal()
    {
        if (string.IsNullOrEmpty(_localUriString)) return;
        if (_isETC1) UIUtil.UnloadETC1Info(_textureComp);
        else UIUtil.UnloadTexture(_textureComp);
        _localUriString = null;
    }

    private void ShowLabel(bool visible)
    {
        if (_loadingLabel != null) _loadingLabel!.SceneObject.SetActive(visible);
    }
}
