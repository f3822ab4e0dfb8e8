using System.Text.Json;
using System.Text.Json.Nodes;
using Cinderhold.Engine;

namespace Cinderhold;

// The SDK login. It runs in parallel with the start-up and is repeated until it succeeds.
public partial class AppLaunch
{
    private const float SecondsToRetry = 0.2f;
    private const int RetriesToAsk = 3;

    /// <summary>The signature and the token that the SDK returned at the last login. Neither may be logged.</summary>
    [NotAuthored] public string SDKSign = "", SDKToken = "";

    private Tween? delaySdkReLoginTween;
    private int sdkRetryTimes;

    public void SDKLogin()
    {
        Language.Init();
        SendFunnel("sdk_login_Start");
        SDKManager.Instance!.SDKLogin(SDKLoginCallBack);
        LoadTableStep();
        PreloadRes();
        LoadLocalLocale();
    }

    public void KillDelaySdkLoginTween() => delaySdkReLoginTween?.Kill();

    private void SDKLoginCallBack(bool success, string data)
    {
        KillDelaySdkLoginTween();
        SendFunnel("sdk_login_fininsh", logType: "login_info");
        if (!string.IsNullOrEmpty(data)) ReadLogin(data);
        if (!success)
        {
            SendFunnel("sdk_login_Failed", Json(("fail_info", data)), "login_info");
            SDKReLogin();
        }
        else if (SDKManager.Instance!.UseSdkLogin() && SDKToken == "")
        {
            SendFunnel("sdk_login_TokenEmpty", logType: "login_info");
            SDKReLogin();
        }
        else
        {
            SendFunnel("sdk_login_Sucess");
            D.warn("[Loading Step] : SDKLoginCallBack");
        }
    }

    private void ReadLogin(string data)
    {
        try
        {
            var answer = JsonNode.Parse(data) as JsonObject;
            (SDKSign, SDKToken) = (answer?["sign"]?.ToString() ?? "", answer?["token"]?.ToString() ?? "");
        }
        catch (JsonException)
        {
            SDKSign = SDKToken = "";
        }
    }

    /// <summary>Repeats the login after a short delay; before every third attempt the player must confirm.</summary>
    private void SDKReLogin()
    {
        KillDelaySdkLoginTween();
        if (++sdkRetryTimes % RetriesToAsk != 0)
        {
            LoginLater();
            return;
        }
        UIManager.instance!.ShowCommonPopupView(new CommonPopupViewInitData
        {
            TitleKey = Language.GetContent("public771"),
            ContentKey = Language.GetContent("Condition009") ?? "",
            ConfirmKey = Language.GetContent("rallyTimeConfirmBtn1"),
            ShowLogButton = true,
            OnConfirmButtonAction = LoginLater,
        });
    }

    private void LoginLater() =>
        delaySdkReLoginTween = Tweens.Call(SecondsToRetry, () => SDKManager.Instance!.SDKLogin(SDKLoginCallBack), unscaled: true);
}
