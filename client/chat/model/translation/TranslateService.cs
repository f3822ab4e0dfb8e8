using System;
using System.Collections.Generic;
using System.Security.Cryptography;
using System.Text;

namespace Cinderhold;

/// <summary>
/// A queue of requests to a second translation service, with their signature. The game has no such service, so nothing is sent.
/// </summary>
public class TranslateService
{
    private static TranslateService? _instance;

    private readonly Queue<Context> _tranlateQueue = [];

    public static TranslateService instance => _instance ??= new TranslateService();

    private static string CH => Deployment.Get("translateAppId");
    private static string SECRET => Deployment.Get("translateAppSecret");

    public static void ResetStatic() => _instance = null;

    /// <summary>Returns the signature of a request.</summary>
    public static string GetMD5String(long time, string source, string target) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(FormattableString.Invariant($"{source}{target}{CH}{time}{SECRET}"))));

    public void Clear() => _tranlateQueue.Clear();

    public void Translate(string text, int startIndex, string language, object? data, Action<string, object?>? callback)
    {
    }

    public void SendTranslationRequest()
    {
        if (_tranlateQueue.TryDequeue(out var context)) DoSend(context);
    }

    public void DoSend(Context context)
    {
    }

    public sealed record Context(object? data, string orignalText, int startIndex, string language, Action<string, object?>? callback);
}
