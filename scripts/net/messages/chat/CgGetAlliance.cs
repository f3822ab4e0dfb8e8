/// <summary>Requests the player's alliance, which the chat needs before it logs in.</summary>
public sealed class CgGetAlliance() : Request<AllianceState>(80);
