using System;
using System.Collections;
using System.Text.Json;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Translates texts through an external service. Its address and key are the settings "translatorHost" and "translatorKey", or the
/// environment variables CINDERHOLD_TRANSLATOR_HOST and CINDERHOLD_TRANSLATOR_KEY. Without both nothing is sent.
/// </summary>
public class TranslatorManager : BaseGameSingleton<TranslatorManager>
{
    private const float SecondsToAnswer = 20;

    public static bool IsSetUp => Host != "" && Key != "";

    private static string Host => Setting("Host", "");
    private static string Key => Setting("Key", "");
    private static string Region => Setting("Region", "centralus");
    private static string APIVersion => Setting("Version", "3.0");

    /// <summary>Returns the language code for the player's messages.</summary>
    public static string ConvetLangToISO() => nameof(TranslatorISOCode.en);

    /// <param name="callback">Called once, in a later frame: with true and the translation, or with false and an error message.</param>
    /// <param name="data">Passed to the callback unchanged.</param>
    public void Translation(string target, string source, Action<bool, string, object?> callback, object? data) =>
        RoutineProvider.Instance.StartRoutine(Ask(target, source, callback, data));

    public override void ClearData()
    {
    }

    private static string Setting(string name, string otherwise) => Deployment.Get("translator" + name) is { Length: > 0 } value
        ? value
        : Environment.GetEnvironmentVariable("CINDERHOLD_TRANSLATOR_" + name.ToUpperInvariant()) ?? otherwise;

    private static IEnumerator Ask(string target, string source, Action<bool, string, object?> callback, object? data)
    {
        if (!IsSetUp)
        {
            yield return null;
            callback(false, Language.GetContent("chat.trans.none"), data);
            yield break;
        }
        string host = Host.Contains("://") ? Host.TrimEnd('/') : "https://" + Host;
        string url = $"{host}/translate?api-version={APIVersion}&to={Uri.EscapeDataString(target)}";
        using var request = WebRequest.Post(url, JsonSerializer.SerializeToUtf8Bytes(new[] { new { Text = source } }), "application/json");
        request.SetHeader("Ocp-Apim-Subscription-Region", Region);
        request.SetHeader("Ocp-Apim-Subscription-Key", Key);
        request.Timeout = SecondsToAnswer;
        yield return request.Send();
        var (isGood, text) = request.IsSuccess ? ReadAnswer(request.Text) : (false, request.Error);
        callback(isGood, text, data);
    }

    private static (bool IsGood, string Text) ReadAnswer(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<TranslationResult[]>(json) is [{ translations: [{ text: { } text }, ..] }, ..]
                ? (true, text)
                : (false, "expected a translation in the answer, got none");
        }
        catch (JsonException failure)
        {
            return (false, failure.Message);
        }
    }
}
