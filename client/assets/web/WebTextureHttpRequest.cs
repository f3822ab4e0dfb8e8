using System;
using Cinderhold.Engine;
using Tessary.Http;

namespace Cinderhold;

public delegate void OnLoadWebTextureSuccessDelegate(WebTextureHttpRequest request);

/// <summary>The download of one address, and its picture, which lives as long as somebody shows it.</summary>
public class WebTextureHttpRequest(Uri uri, string name) : IDisposable
{
    public enum Status
    {
        /// <summary>Not begun, or failed.</summary>
        None = 0,
        Requesting = 1,
        Finish = 2,
    }

    public OnLoadWebTextureSuccessDelegate? successCallback, failedCallback, abortCallback;
    private int _referanceCount;
    private EngineWebHttp? engineWebHttp;

    public string name { get; } = name;
    public Uri uri { get; } = uri;
    public Status status { get; private set; }
    public Texture2D? texture2D { get; private set; }

    /// <summary>How many show it. At 0 it ends.</summary>
    public int referanceCount
    {
        get => _referanceCount;
        set
        {
            _referanceCount = value;
            if (value < 0) OutputLogger.Error("Referance Count Error");
            else if (value == 0) Dispose();
        }
    }

    public void Send()
    {
        engineWebHttp = new EngineWebHttp(uri.AbsoluteUri, OnSuccess, OnError);
        status = Status.Requesting;
        engineWebHttp.GetSend();
    }

    public void OnSuccess(byte[] bytes)
    {
        texture2D = EngineWebHttp.DataAsTexture2D(bytes);
        texture2D.Name = uri.ToString();
        engineWebHttp = null;
        status = Status.Finish;
        WebTexture.NextRequest(this); // whether or not anybody still waits for this one
        successCallback?.Invoke(this);
    }

    public void OnError(WebResult result, long responseCode, string error)
    {
        engineWebHttp = null;
        status = Status.None;
        OutputLogger.Error("WebTexture : Finish Failed : " + name + " " + uri);
        WebTexture.NextRequest(this);
        failedCallback?.Invoke(this);
    }

    public void Dispose()
    {
        bool inFlight = engineWebHttp != null;
        engineWebHttp?.Abort();
        engineWebHttp = null;
        status = Status.None;
        WebTexture.NextRequest(this);
        if (inFlight) abortCallback?.Invoke(this);
        if (texture2D != null) texture2D!.DestroyNow();
        texture2D = null;
        (successCallback, failedCallback, abortCallback) = (null, null, null);
        GC.SuppressFinalize(this);
    }
}
