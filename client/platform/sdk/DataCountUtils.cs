/*
 * Builds analytics events and hands them to SetEvent, whose empty bodies discard them. The tagged
 * and payment events still gather their parameters from ClientConfig first, so that work runs
 * although nothing is sent. OnDeviceActive has a lasting effect: it writes the session id and
 * network state into ClientConfig, where other code can read them. DataCountContext is a
 * dictionary for building parameters step by step.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Accepts analytics events. They are dropped, because there is no analytics service.</summary>
public static class DataCountUtils
{
    public const string TAG_LOGIN = "login";
    public const string TAG_SOCKET = "socket";
    public const string TAG_CONNECT = "connect";
    public const string TAG_GAME = "game";
    public const string TAG_ACCOUNT = "account";
    public const string TAG_PAY_CANCEL = "paycancel";

    /// <summary>
    /// Copied when the class is initialised, so later changes of ClientConfig.biAppId do not show
    /// here.
    /// </summary>
    public static string PROD = ClientConfig.biAppId;
    public static bool release = true;
    public static int currentLevel;
    private static string _systemCountry = "";
    private static string _version = "";

    public static void SetEvent(string actionId, Dictionary<string, object?>? paramMap)
    {
    }

    public static void SetEvent(string actionId)
    {
    }

    public static void DataCount(int step, Dictionary<string, object?>? paramMap)
    {
    }

    /// <summary>
    /// The error and info variants differ only in the action id; SetTaggedEvent builds the same
    /// parameters for both.
    /// </summary>
    public static void SetErrorEvent(string tag, string error) => SetTaggedEvent("ErrorLog", tag, error);
    public static void SetInfoEvent(string tag, string error) => SetTaggedEvent("InfoLog", tag, error);

    public static void SetPayCancelEvent(string step, string? p1, string? p2)
    {
        var parameters = ClientConfig.GetPhoneBaseInfo(int.MinValue);
        parameters["step"] = step;
        // Null becomes an empty string, so both keys are present with a non-null value.
        parameters["p1"] = p1 ?? "";
        parameters["p2"] = p2 ?? "";
        parameters["orderId"] = ClientConfig.biPayOrderId;
        parameters["priceId"] = ClientConfig.biPayPriceId;
        parameters["giftId"] = ClientConfig.biPayGiftId;
        SetEvent("PayCancel", parameters);
    }

    /// <summary>Starts a session: sets its id and the state of the network.</summary>
    public static void OnDeviceActive()
    {
        // GetLastSessionId returns null here, so the next line takes the branch that creates a new
        // id with DeviceIdUtil.newId.
        string? sessionId = AndroidUtil.GetLastSessionId(true);
        ClientConfig.sessionId = string.IsNullOrEmpty(sessionId) ? DeviceIdUtil.newId() : sessionId;
        _systemCountry = ClientConfig.systemCountry;
        _version = ClientConfig.appVersion;
        // The state is read once per call and does not follow later changes of the connection.
        ClientConfig.network = GetNetWorkState();
    }

    /// <summary>Returns "wifi" or "no", since a desktop has no mobile network.</summary>
    public static string GetNetWorkState() => Machine.IsNetworkReachable ? "wifi" : "no";

    public static void SetUserRoleId(string roleId) { }
    public static void ClearUserServerIdAndRoleId() { }
    public static void SetUserServerId(string serverId) { }
    public static void SetDeviceId() { }
    public static void SetAdId() { }
    public static void OnAppQuit() { }
    public static void OnAppPause(bool pause) { }

    private static void SetTaggedEvent(string actionId, string tag, string error)
    {
        var parameters = ClientConfig.GetPhoneBaseInfo(int.MinValue);
        // The indexer replaces a value already stored under this key, where Add would throw.
        parameters["tag"] = tag;
        parameters["error"] = error;
        SetEvent(actionId, parameters);
    }

    /// <summary>The parameters of an event, with methods that can be chained.</summary>
    public class DataCountContext : Dictionary<string, object?>
    {
        /// <summary>
        /// Throws an ArgumentException if the key is already present; use SetParam where a key may
        /// repeat.
        /// </summary>
        public DataCountContext AddParam(string key, object? value)
        {
            Add(key, value);
            return this;
        }

        public DataCountContext SetParam(string key, object? value)
        {
            this[key] = value;
            return this;
        }

        /// <summary>
        /// Values from src win and other keys stay: {a=1, c=4} after copying {a=2, b=3} is {a=2,
        /// c=4, b=3}. It returns nothing, so it can only end a chain.
        /// </summary>
        public void CopyDictionary(Dictionary<string, object?> src)
        {
            foreach (var (key, value) in src) this[key] = value;
        }
    }
}
