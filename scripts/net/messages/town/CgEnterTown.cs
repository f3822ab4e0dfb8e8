/// <summary>Loads the player's town. The first request creates it.</summary>
public sealed class CgEnterTown() : Request<Town>(40);
