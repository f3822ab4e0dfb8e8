using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Lets scripts use the vector unboxed. A division by zero gives 0 instead of an exception.</summary>
public class Vector2IntBinder : ScriptValueBinder<Vector2Int>
{
    public override void RegisterRedirections(ScriptDomain domain) =>
        domain.RegisterRedirection(typeof(Vector2Int).GetMethod("op_Division"), (stack, top, _, _) =>
        {
            var vector = Parse(stack, top - 2);
            int divisor = stack.Read<int>(top - 1);
            Push(stack, top - 2, new Vector2Int(Quotient(vector.X, divisor), Quotient(vector.Y, divisor)));
            return top - 1;
        });

    /// <summary>
    /// Divides two numbers: a divisor of 0 gives 0, and the smallest int divided by -1 overflows to itself, as script arithmetic
    /// does.
    /// </summary>
    internal static int Quotient(int value, int divisor) => divisor switch
    {
        0 => 0,
        -1 => unchecked(-value),
        _ => value / divisor,
    };
}
