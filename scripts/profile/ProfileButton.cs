using Cinderhold;
using Cinderhold.Engine;

/// <summary>The player's head in the corner of the town and the world map, which opens his profile.</summary>
public sealed class ProfileButton : GameScreen
{
    private readonly ComPlayerHeadSkin _face;
    private readonly SceneObject _button;

    public ProfileButton() : base("UI/ProfileButton", UIManager.instance!.uiLayer)
    {
        _button = Part("button");
        _face = new ComPlayerHeadSkin(Part("face"));
        OnClick("button", () => Window.Open(() => new ProfileWindow()));
        PlayerModel.Changed += ShowHead;
        ShowHead();
        EveryFrame(MakeWay);
        MakeWay();
    }

    protected override void OnClosed()
    {
        PlayerModel.Changed -= ShowHead;
        _face.Dispose();
    }

    private void ShowHead() => _face.SetHead("UITexture/LeaderHead/" + PlayerModel.State.Head, null, false);

    // The guide of the opening speaks there, and a building can be dragged there.
    private void MakeWay() => _button.SetActive(!Opening.IsRunning && TownState.Current?.Hand.Placed == null);
}
