/// <summary>The first request after the login.</summary>
public sealed class CgEnter() : Request<PlayerState>(20)
{
    /// <summary>Won levels that this device has stored. The service takes them over at the player's first visit.</summary>
    public int StoredLevelsWon;

    public override void Declare(Fields fields) => fields.Add(1, ref StoredLevelsWon);
}
