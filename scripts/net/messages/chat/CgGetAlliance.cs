/// <summary>Asks which alliance the player is in. The chat needs to know before it logs in.</summary>
public sealed class CgGetAlliance() : Request<AllianceState>(80);
