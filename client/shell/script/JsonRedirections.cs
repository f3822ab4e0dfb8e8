using Cinderhold.Interpreter;

namespace Cinderhold;

internal static class JsonRedirections
{
    public static void Register(ScriptDomain domain)
    {
    }
}
