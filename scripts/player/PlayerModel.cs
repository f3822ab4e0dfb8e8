using System;
using Cinderhold.Engine;

/// <summary>The player's state as last received from the game service. It is loaded before the title screen opens.</summary>
public static class PlayerModel
{
    public static PlayerState State { get; private set; } = new();

    public static event Action? Changed;

    public static void Load(Action loaded) => ServerLine.Ask(new CgEnter { StoredLevelsWon = StoredSettings.GetInt("CampaignWon") }, state =>
    {
        Take(state);
        loaded();
    });

    /// <summary>Stores the state that came as the answer to a request.</summary>
    public static void Take(PlayerState state)
    {
        State = state;
        // Games that run side by side are told apart by their titles.
        if (Folders.PlayerNumber > 1) Screen.Title = "Cinderhold: " + state.Name;
        Changed?.Invoke();
    }
}
