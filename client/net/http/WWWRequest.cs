using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Downloads from a URL and reports the result on the main thread. There are two implementations; after all attempts of one have
/// failed, the next general request uses the other.
/// </summary>
public class WWWRequest
{
    public const string HTTP_METHOD_KEY = "http_method_key";

    private const float ClientTimeout = 45, ClientConnectTimeout = 15;

    public string url = "";
    public Action<WWWResponse>? OnComplete;
    public Action<float>? OnUpdateProgress;
    public bool disableCache;
    public float timeout = 5;
    public long sendTime;
    public Dictionary<string, string>? postParams;
    public Dictionary<string, string>? headerParams;
    public int tryCount;
    public int currentTryCount;
    public WebRequest? webRequest;

    public static void Request(string path, Action<WWWResponse>? requestCallBack, Action<float>? updateProgressCallBack, int tryCount) =>
        Request2(path, requestCallBack, updateProgressCallBack, tryCount, 15, HttpMethodEnum.HttpClient);

    public static void Request1(string path, Action<WWWResponse>? requestCallBack, Action<float>? updateProgressCallBack,
        int tryCount, HttpMethodEnum defaultWWW) =>
        Request2(path, requestCallBack, updateProgressCallBack, tryCount, 15, defaultWWW);

    public static void Request2(string path, Action<WWWResponse>? requestCallBack, Action<float>? updateProgressCallBack,
        int tryCount, float timeout, HttpMethodEnum defaultWWW)
    {
        D.warn("{0}", "Request Http:" + path);
        var request = new WWWRequest
        {
            url = path,
            OnComplete = requestCallBack,
            OnUpdateProgress = updateProgressCallBack,
            tryCount = tryCount,
            timeout = timeout,
            disableCache = true,
        };
        RoutineProvider.Instance.StartRoutine(StoredSettings.GetInt(HTTP_METHOD_KEY) == (int)HttpMethodEnum.HttpClient
            ? request.RunClient() : request.RunEngine());
    }

    public static void Get(string path, Action<WWWResponse>? requestCallBack, Action<float>? updateProgressCallBack, int tryCount) =>
        RoutineProvider.Instance.StartRoutine(new WWWRequest
        {
            url = path,
            OnComplete = requestCallBack,
            OnUpdateProgress = updateProgressCallBack,
            tryCount = tryCount,
        }.RunEngine());

    public static void Post(string path, Action<WWWResponse>? requestCallBack, Dictionary<string, string>? postParams,
        Dictionary<string, string>? headerParams, int timeout)
    {
        D.warn("{0}", "Request Http:" + path);
        RoutineProvider.Instance.StartRoutine(new WWWRequest
        {
            url = path,
            OnComplete = requestCallBack,
            postParams = postParams,
            headerParams = headerParams,
            timeout = timeout,
            tryCount = 3,
        }.RunEngine());
    }

    private IEnumerator RunClient()
    {
        while (true)
        {
            sendTime = RealTimer.elapsedMilliseconds;
            using var request = WebRequest.Get(url);
            (request.Timeout, request.ConnectTimeout) = (ClientTimeout, ClientConnectTimeout);
            request.SetHeader("Cache-Control", "no-cache");
            request.SendWithinReach();
            long reported = -1;
            while (!request.IsDone)
            {
                if (request.ReceivedBytes != reported && request.TotalBytes >= 1)
                {
                    reported = request.ReceivedBytes;
                    OnUpdateProgress?.Invoke((float)reported / request.TotalBytes);
                }
                yield return null;
            }
            if (request.State == WebRequestStates.Finished && request.ResponseCode == 200 && request.Bytes.Length > 0)
            {
                D.warn("HttpClientRequest Success");
                StoredSettings.Set(HTTP_METHOD_KEY, (int)HttpMethodEnum.HttpClient);
                Complete(new WWWResponse { httpMethod = HttpMethodEnum.HttpClient, www = new(request.Bytes), IsSuccess = true });
                yield break;
            }
            int errorNumber = request.State switch
            {
                WebRequestStates.Finished => request.ResponseCode == 200 ? 2 : 3,
                WebRequestStates.Error or WebRequestStates.ConnectionTimedOut or WebRequestStates.TimedOut => 1,
                _ => 4,
            };
            D.warn("{0}", $"{currentTryCount}::httpClientRequestFail::{errorNumber}::{request.State}");
            if (currentTryCount < tryCount)
            {
                currentTryCount++;
                continue;
            }
            D.warn("{0}", "HttpClientRequest Failed:" + url);
            StoredSettings.Set(HTTP_METHOD_KEY, (int)HttpMethodEnum.EngineWebRequest);
            Complete(new WWWResponse { httpMethod = HttpMethodEnum.HttpClient, error = DescribeClientError(request, errorNumber) });
            yield break;
        }
    }

    private IEnumerator RunEngine()
    {
        while (true)
        {
            D.warn("{0}", "EngineWebRequest Request:" + url);
            sendTime = RealTimer.elapsedMilliseconds;
            webRequest = postParams is { Count: > 0 } ? WebRequest.Post(url, postParams) : WebRequest.Get(url);
            if (headerParams != null)
                foreach (var (name, value) in headerParams) webRequest.SetHeader(name, value);
            if (disableCache)
            {
                webRequest.SetHeader("Cache-Control", "max-age=0, no-cache, no-store");
                webRequest.SetHeader("Pragma", "no-cache");
            }
            webRequest.SendWithinReach();

            bool timedOut = false;
            long lastBytes = 0, lastMove = RealTimer.elapsedMilliseconds;
            while (!webRequest.IsDone && !timedOut)
            {
                if (webRequest.ReceivedBytes != lastBytes)
                {
                    (lastBytes, lastMove) = (webRequest.ReceivedBytes, RealTimer.elapsedMilliseconds);
                    if (webRequest.TotalBytes > 0) OnUpdateProgress?.Invoke((float)lastBytes / webRequest.TotalBytes);
                }
                else if (RealTimer.elapsedMilliseconds - lastMove >= timeout * 1000)
                {
                    webRequest.Abort();
                    timedOut = true;
                }
                else yield return null;
            }

            if (!timedOut && webRequest.IsSuccess)
            {
                D.warn("{0}", "EngineWebRequest Complete:" + url);
                StoredSettings.Set(HTTP_METHOD_KEY, (int)HttpMethodEnum.EngineWebRequest);
                Complete(new WWWResponse { httpMethod = HttpMethodEnum.EngineWebRequest, www = new(webRequest.Bytes), IsSuccess = true });
                yield break;
            }
            if (currentTryCount < tryCount)
            {
                yield return new WaitRealSeconds(1);
                currentTryCount++;
                webRequest.Dispose();
                continue;
            }
            D.warn("{0}", "EngineWebRequest Failed:" + url);
            Complete(new WWWResponse
            {
                httpMethod = HttpMethodEnum.EngineWebRequest,
                www = new(webRequest.Bytes),
                error = DescribeEngineError(webRequest, timedOut),
            });
            StoredSettings.Set(HTTP_METHOD_KEY, (int)HttpMethodEnum.HttpClient);
            yield break;
        }
    }

    private void Complete(WWWResponse response)
    {
        response.url = url;
        response.sendTime = sendTime;
        try
        {
            OnComplete?.Invoke(response);
        }
        finally
        {
            response.www = null;
            webRequest?.Dispose();
            webRequest = null;
        }
    }

    private string DescribeClientError(WebRequest request, int errorNumber)
    {
        var text = new StringBuilder().Append(errorNumber).Append(':');
        bool answered = request.ResponseCode != 0;
        if (answered) text.Append(request.ResponseCode);
        if (request.State == WebRequestStates.Error) text.Append(" HttpClientStates.Error:true");
        if (request.State == WebRequestStates.TimedOut) text.Append(" HttpClientStates.TimedOut:true");
        if (request.State == WebRequestStates.ConnectionTimedOut) text.Append(" HttpClientStates.ConnectionTimedOut:true");
        if (answered) text.Append(" StatusCode:").Append(request.ResponseCode);
        text.Append(" timeout:").Append(timeout.ToString(CultureInfo.InvariantCulture));
        if (answered) text.Append(" isDone:").Append(request.IsSuccess);
        return text.ToString();
    }

    private static string DescribeEngineError(WebRequest request, bool timedOut)
    {
        var text = new StringBuilder("1:").Append(request.ResponseCode).Append(" downloaderHandler.text:").Append(request.Text)
            .Append(" webrequest.error:").Append(request.Error);
        if (request.Result == WebResult.ProtocolError) text.Append(" isHttpError:true");
        if (request.Result == WebResult.ConnectionError) text.Append(" isNetworkError:true");
        if (request.Result == WebResult.DataProcessingError) text.Append(" isDataProcessingError:true");
        text.Append(" timeout:").Append(timedOut).Append(" isDone:").Append(request.IsDone);
        foreach (var (name, value) in request.ResponseHeaders) text.Append(' ').Append(name).Append(':').Append(value);
        return text.ToString();
    }
}
