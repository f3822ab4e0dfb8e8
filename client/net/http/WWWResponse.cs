using System;
using System.Text;

namespace Cinderhold;

/// <summary>The two implementations of a request.</summary>
public enum HttpMethodEnum
{
    HttpClient = 0,
    EngineWebRequest = 1,
}

/// <summary>The result of a request. Its body is available only during the completion callback.</summary>
public class WWWResponse
{
    public bool IsSuccess;
    public string? error;
    public long responseTime;
    public long sendTime;
    public WWWTool? www;
    public bool processedByThread;
    public HttpMethodEnum httpMethod;
    private string _url = "";

    public string url
    {
        get => _url;
        set
        {
            _url = value;
            responseTime = RealTimer.elapsedMilliseconds;
        }
    }

    public class WWWTool(byte[]? bytes)
    {
        private string? _text;

        public byte[]? bytes = bytes;

        public string text
        {
            get
            {
                if (_text != null) return _text;
                try
                {
                    _text = bytes == null ? "" : Encoding.UTF8.GetString(bytes);
                }
                catch (Exception exception)
                {
                    D.warn("{0}", "WWWRequest:" + exception.Message);
                }
                return _text ?? "";
            }
        }
    }
}
