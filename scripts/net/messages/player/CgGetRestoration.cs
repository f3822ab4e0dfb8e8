/// <summary>Asks whether the services have lost saved data or no longer know the player, and which copy took its place.</summary>
public sealed class CgGetRestoration() : Request<Restoration>(23);
