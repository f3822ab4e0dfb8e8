using System;
using System.Collections;
using System.Text.Json.Nodes;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Logs in with the platform's account, loads the player and opens the title screen.</summary>
public static class LoginState
{
    private const float SecondsBetweenLooks = 0.1f;

    public static string UserName { get; private set; } = "";

    public static void Enter()
    {
        // The crowd renderer reads its models from the tables, which are loaded only now.
        if (GPUInstanceRenderer.GPUInstanceGlobalRenderer.Instance is { } crowds) crowds.Enabled = true;
        RoutineProvider.Instance.StartRoutine(WaitForPlatform());
    }

    /// <summary>Called by the client when the scene that greets new players is over.</summary>
    public static void OnGuideAnimFinish() => States.LeaveAll();

    // Waits for the platform's own login, which began with the game and may still be in progress.
    private static IEnumerator WaitForPlatform()
    {
        while (AppLaunch.Instance!.SDKToken == "") yield return new WaitSeconds(SecondsBetweenLooks);
        PlatformFacade.instance.loginNew(OnAnswer);
    }

    private static void OnAnswer(string text)
    {
        var answer = JsonNode.Parse(text)!.AsObject();
        if ((bool)answer["success"]! && ReadAccount((string)answer["rawData"]!))
        {
            SavesNotice.ShowIfLoginIsLost(() => PlayerModel.Load(() => TownModel.Load(ShowTitle)));
            return;
        }
        D.warn("login refused: {0}", (string?)answer["error"]);
        UIManager.instance!.ShowCommonPopupView(new CommonPopupViewInitData
        {
            TitleKey = Language.GetContent("public771"),
            ContentKey = Language.GetContent("Condition009"),
            ConfirmKey = Language.GetContent("rallyTimeConfirmBtn1"),
            OnConfirmButtonAction = Enter,
        });
    }

    private static void ShowTitle()
    {
        ChatStart.Begin();
        States.Go(new TitleState());
        SavesNotice.ShowIfNew();
    }

    private static bool ReadAccount(string body)
    {
        try
        {
            var account = JsonNode.Parse(body)!.AsObject();
            if ((int)account["ret"]! != 0) return false;
            ClientConfig.userId = ((int)account["userId"]!).ToString();
            UserName = (string)account["name"]!;
            ClientConfig.loginToken = (string?)account["loginToken"] ?? "";
            ServerLine.Open((string)account["gameServer"]!, ClientConfig.userId, ClientConfig.loginToken);
            return true;
        }
        catch (Exception error)
        {
            // The reply itself is not logged, since it contains the player's token.
            D.warn("login: the reply contains no valid account: {0}", error.Message);
            return false;
        }
    }
}
