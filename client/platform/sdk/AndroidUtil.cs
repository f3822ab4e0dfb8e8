/*
 * Reaches static members of Java classes by name and turns failures into default values.
 * CallStatic and GetStatic open a class handle, use it, release it and log an exception instead of
 * throwing it. The CallAndroidUtilStatic pair opens no class: it ignores its arguments, so the
 * getters built on it return null, 0 or false. Callers must therefore treat a default value as
 * "unknown" and not as a real answer from the device.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Calls of the phone's Java helper classes. Methods whose helper class does not exist do nothing and return empty values.
/// </summary>
public static class AndroidUtil
{
    private const string GoogleServices = "com.brindle.android.util.GoogleServiceUtils";

    /// <summary>
    /// CallMainActivityMethod joins this with ".MainActivity" once, when its static field is
    /// initialised, so a later change here does not reach the class path it uses.
    /// </summary>
    public static string bundleID = "com.brindle.XQB.gp";

    public static void PlayServiceCheck(bool showErrorUI) => CallStatic(GoogleServices, "PlayServiceCheck", showErrorUI);
    /// <summary>
    /// False means either that the Java method answered false or that the call failed, since
    /// CallStatic returns the default of bool after an exception.
    /// </summary>
    public static bool PlayServiceCheck2() => CallStatic<bool>(GoogleServices, "PlayServiceCheck2");
    /// <summary>
    /// This bypasses CallStatic and its catch, so an exception from the activity reaches the
    /// caller.
    /// </summary>
    public static string GetPackageName() => Java.CurrentActivity!.Call<string>("getPackageName");

    /// <summary>Stores a value in the preferences of the activity; on a desktop, in the game's settings.</summary>
    public static void SetSharedPreference(string key, string value) => StoredSettings.Set(key, value);

    /// <summary>Always false, since a desktop has no Play games app.</summary>
    public static bool SupportGooglePlayGame() => false;

    /// <summary>
    /// Delegates to the generic overload and drops the result, so exceptions are logged there too.
    /// </summary>
    public static void CallStatic(string className, string funcName, params object?[] args) => CallStatic<object>(className, funcName, args);

    public static T? CallStatic<T>(string className, string funcName, params object?[] args)
    {
        try
        {
            // The handle lives only for this call; "using" releases it on return and also when the
            // call throws.
            using var handle = Java.Class(className);
            return handle.Call<T>(funcName, args);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            // For a value type, T? without a constraint is T itself, so a failed CallStatic<int>
            // gives 0, not null.
            return default;
        }
    }

    public static T? GetStatic<T>(string className, string fieldName)
    {
        try
        {
            using var handle = Java.Class(className);
            // The overload catches errors of reading the field itself, so the catch below mainly
            // serves a failed class lookup.
            return GetStatic<T>(handle, fieldName);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return default;
        }
    }

    /// <summary>
    /// The caller keeps ownership of the handle, which is not disposed here.
    /// </summary>
    public static T? GetStatic<T>(JavaObject cls, string fieldName)
    {
        try
        {
            return cls.Get<T>(fieldName);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return default;
        }
    }

    public static void CallAndroidUtilStatic(string funcName, params object?[] args)
    {
    }

    public static T? CallAndroidUtilStatic<T>(string funcName, params object?[] args) => default;

    public static string? GetPersistentDataPath() => CallAndroidUtilStatic<string>("GetPersistentDataPath");
    public static string? GetLastSessionId(bool resetToNull) => CallAndroidUtilStatic<string>("GetLastSessionId", resetToNull);
    public static string? GetAppVersion() => CallAndroidUtilStatic<string>("GetAppVersion");
    public static int GetAndroidSDKVersion() => CallAndroidUtilStatic<int>("GetAndroidSDKVersion");
    public static string? readUUID() => CallAndroidUtilStatic<string>("readUUID");
    public static string? UuidBI() => CallAndroidUtilStatic<string>("uuidBI");
    public static string? SystemBiInfo() => CallAndroidUtilStatic<string>("systemBiInfo");
    public static int GetScreenWidth() => CallAndroidUtilStatic<int>("GetScreenWidth");
    public static int GetScreenHeight() => CallAndroidUtilStatic<int>("GetScreenHeight");
    public static byte[]? ReadStreamingAsset(string path, bool isStreamingAsset) => CallAndroidUtilStatic<byte[]>("ReadStreamingAsset", path, isStreamingAsset);
    /// <summary>
    /// The null-conditional call passes a missing country code on as null instead of throwing.
    /// </summary>
    public static string? GetSimISOCountry() => CallAndroidUtilStatic<string>("GetSimISOCountryCode")?.ToUpperInvariant();
    public static bool HasPermission(string permission) => CallAndroidUtilStatic<bool>("hasPermission", permission);

    /// <summary>
    /// The empty body returns normally, so code after a call to RestartApp or ForceQuitApp goes on
    /// running.
    /// </summary>
    public static void RestartApp(string sessionId) { }
    public static void ForceQuitApp() { }
    public static void RegisterPushNotify(string account) { }
    public static void SaveUUID(string uuid) { }
    public static void TryRequestPermission(string permission, int requestCode) { }
    public static void TryRequestPermission(string permission, int requestCode, string? title, string? content, string? postiveButton) { }
    /// <summary>
    /// Returns null and not an empty list, so check the result before enumerating it.
    /// </summary>
    public static List<string>? ListPackageFiles(string path) => null;
    public static string GetAndroidId() => "123456798";
}
