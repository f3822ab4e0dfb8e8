/// <summary>Asks for the player's town, which is founded at the first time.</summary>
public sealed class CgEnterTown() : Request<Town>(40);
