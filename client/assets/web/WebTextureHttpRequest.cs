/*
 * Downloads the picture of one address and reports the end to the WebTexture objects that share
 * it. WebTexture queues the request, counts its users in referanceCount and calls Send when its
 * turn comes. Success, failure and disposal all pass through WebTexture.NextRequest, which starts
 * the next download in the queue.
 */
using System;
using Cinderhold.Engine;
using Tessary.Http;

namespace Cinderhold;

public delegate void OnLoadWebTextureSuccessDelegate(WebTextureHttpRequest request);

/// <summary>The download of one address, with the picture, which is kept as long as it is shown.</summary>
public class WebTextureHttpRequest(Uri uri, string name) : IDisposable
{
    public enum Status
    {
        /// <summary>Not started, or failed.</summary>
        None = 0,
        Requesting = 1,
        Finish = 2,
    }

    public OnLoadWebTextureSuccessDelegate? successCallback, failedCallback, abortCallback;
    private int _referanceCount;
    /// <summary>
    /// Set only while a download is running; Dispose tells by it whether there is something to
    /// abort.
    /// </summary>
    private EngineWebHttp? engineWebHttp;

    public string name { get; } = name;
    public Uri uri { get; } = uri;
    public Status status { get; private set; }
    public Texture2D? texture2D { get; private set; }

    /// <summary>The number of widgets that show the picture. At 0, the request ends.</summary>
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
        // The status changes before the next download starts and the callbacks run, so both
        // already see a finished request.
        status = Status.Finish;
        WebTexture.NextRequest(this); // continues even if nobody waits for this picture any more
        successCallback?.Invoke(this);
    }

    public void OnError(WebResult result, long responseCode, string error)
    {
        engineWebHttp = null;
        // Back to None, which lets WebTexture queue the same request again.
        status = Status.None;
        OutputLogger.Error("WebTexture : Finish Failed : " + name + " " + uri);
        WebTexture.NextRequest(this);
        failedCallback?.Invoke(this);
    }

    public void Dispose()
    {
        // Read before the field is cleared, since abortCallback is only for a download that was
        // really running.
        bool inFlight = engineWebHttp != null;
        engineWebHttp?.Abort();
        engineWebHttp = null;
        status = Status.None;
        WebTexture.NextRequest(this);
        if (inFlight) abortCallback?.Invoke(this);
        // The picture is destroyed here, so a widget must let go of it before it lowers the count
        // to 0, as WebTexture.Leave does.
        if (texture2D != null) texture2D!.DestroyNow();
        texture2D = null;
        successCallback = null;
        failedCallback = null;
        abortCallback = null;
        GC.SuppressFinalize(this);
    }
}
