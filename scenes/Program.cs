namespace Cinderhold.Scenes;

internal static class Program
{
    private static int Main() => 0;
}
