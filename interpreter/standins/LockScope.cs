using System.Threading;

namespace Cinderhold.Interpreter;

/// <summary>Stands in for the scope object that the compiler uses for a "lock" on a <see cref="Lock"/>.</summary>
internal struct LockScope(Lock held)
{
    private Lock? _held = held;

    public void Dispose()
    {
        _held?.Exit();
        _held = null;
    }
}

internal static class LockScopes
{
    public static LockScope EnterScope(this Lock gate)
    {
        gate.Enter();
        return new LockScope(gate);
    }
}
