using Cinderhold;
using Cinderhold.Engine;

/// <summary>Tells the player under which name and number the hold knows them.</summary>
public sealed class AccountWindow : Window
{
    public AccountWindow() : base("UI/AccountWindow")
    {
        Part<Label>("text").text = Language.GetContent("title_account_name", LoginState.UserName, ClientConfig.userId);
        OnClick("ok", Close);
    }
}
