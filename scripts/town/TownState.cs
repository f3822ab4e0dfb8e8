using Cinderhold;

/// <summary>The state in which the player sees his town from close by.</summary>
public sealed class TownState() : GameState(StateKind.Town, "music_town")
{
    /// <summary>The active town state, also while a battle covers it; null if the player is elsewhere.</summary>
    public static TownState? Current { get; private set; }

    public TownCamera Camera { get; private set; } = null!;
    public TownHand Hand { get; private set; } = null!;
    public TownGuide Guide { get; private set; } = null!;

    public override bool IsBusy => Camera.IsArriving;

    public override void Enter(GameState? previous)
    {
        Current = this;
        OpenMap();
        Camera = new TownCamera();
        if (previous is { IsOnMap: true }) Camera.FlyHome();
        else Camera.JumpHome();
        HUDRoot.mainCityUIScaleRoot!.SetActive(true);
        Hand = new TownHand(Camera);
        Guide = new TownGuide(Camera);
        Own(new TownCounters());
        Own(new TownBanner());
        Own(new ProfileButton());
        PreDownload.Begin();
    }

    public override void Cover()
    {
        Hand.LetGo();
        Guide.Stop();
    }

    public override void Leave(GameState? next)
    {
        Hand.Dispose();
        Guide.Dispose();
        HUDRoot.mainCityUIScaleRoot!.SetActive(false);
        Camera.Dispose();
        Current = null;
    }

    /// <summary>Creates the map with the town and the world. It stays loaded from then on.</summary>
    public static void OpenMap()
    {
        if (MapView.IsOpen) return;
        MapView.Open(TownModel.Town.WorldX, TownModel.Town.WorldY);
        _ = new TownLand();
        TownPlots.Open();
        WorldMap.Open();
        AreaTalk.Begin();
    }
}
