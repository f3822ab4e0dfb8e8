/// <summary>The first request after the login: loads the player's state.</summary>
public sealed class CgEnter() : Request<PlayerState>(20)
{
    /// <summary>The number of won levels that this device has stored. The service adopts it at the player's first visit.</summary>
    public int StoredLevelsWon;

    public override void Declare(Fields fields) => fields.Add(1, ref StoredLevelsWon);
}
