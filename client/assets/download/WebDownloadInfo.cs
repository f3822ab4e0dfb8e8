using System;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Net.Http.Headers;
using System.Threading;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>A running transfer: the server's response and the file to which it is written.</summary>
public sealed class WebDownloadInfo : IDisposable
{
    private static readonly HttpClient _client = new(new SocketsHttpHandler
    {
        MaxConnectionsPerServer = 50,
        Proxy = OutsideProxy.Instance,
        UseCookies = false,
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    private readonly HttpResponseMessage m_response;
    private readonly FileStream m_dstFileStream;
    private Stream? m_responseStream;

    private WebDownloadInfo(HttpResponseMessage response, FileStream file, long fileSize, long beginSize)
    {
        m_response = response;
        m_dstFileStream = file;
        m_fileSize = fileSize;
        m_beginSize = beginSize;
    }

    public long m_fileSize { get; }
    /// <summary>The number of bytes that the file already contained.</summary>
    public long m_beginSize { get; }
    public bool isProgressKnown => m_fileSize >= 0;
    public Stream responseStream => m_responseStream ??= m_response.Content.ReadAsStream();
    public Stream fileStream => m_dstFileStream;

    /// <param name="useBrokenTransfe">Whether only the missing part of the file is requested.</param>
    public static WebDownloadInfo Create(string url, string saveFileName, long fileSize, int timeout, bool useBrokenTransfe, CancellationToken abort = default)
    {
        long start = useBrokenTransfe && File.Exists(saveFileName) ? new FileInfo(saveFileName).Length : 0;
        bool resumes = start >= 1 && start < fileSize;
        var response = Ask(url, timeout, resumes ? start : 0, abort);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(saveFileName)!);
            if (!resumes) File.Delete(saveFileName);
            return new WebDownloadInfo(response, new FileStream(saveFileName, FileMode.Append, FileAccess.Write), fileSize, resumes ? start : 0);
        }
        catch
        {
            response.Dispose();
            throw;
        }
    }

    /// <summary>Creates a plain request, which contains no data of the player.</summary>
    public static HttpRequestMessage GetRequest(string url) => new(HttpMethod.Get, new Uri(url)) { Version = HttpVersion.Version10 };

    public void CloseResponse() => m_response.Dispose();

    public void Close()
    {
        m_response.Dispose();
        m_dstFileStream.Dispose();
    }

    public void Dispose() => Close();

    private static HttpResponseMessage Ask(string url, int timeout, long start, CancellationToken abort)
    {
        HttpResponseMessage? response = null;
        using var late = CancellationTokenSource.CreateLinkedTokenSource(abort);
        if (timeout != 0) late.CancelAfter(timeout);
        try
        {
            using var request = GetRequest(url);
            if (start > 0) request.Headers.Range = new RangeHeaderValue(start, null);
            response = _client.Send(request, HttpCompletionOption.ResponseHeadersRead, late.Token);
            response.EnsureSuccessStatusCode();
            if (start > 0 && response.StatusCode != HttpStatusCode.PartialContent) throw new HttpRequestException($"Error 不支持断点续传 url:{url}");
            return response;
        }
        catch (Exception exception)
        {
            response?.Dispose();
            string reason = exception is OperationCanceledException && !abort.IsCancellationRequested ? $"no answer within {timeout} ms" : exception.Message;
            throw new HttpRequestException($"Error downloading \"{url}\": {reason}", exception);
        }
    }
}
