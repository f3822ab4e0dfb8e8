/// <summary>The entry of the game's own scripts.</summary>
public static class ClientStateManager
{
    public static void Start()
    {
    }
}
