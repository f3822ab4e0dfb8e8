/*
 * Replaces the vector's division for scripts with one that works directly on the interpreter's
 * stack.
 */
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Like <see cref="Vector2IntBinder"/>, with a third component.</summary>
public class Vector3IntBinder : ScriptValueBinder<Vector3Int>
{
    public override void RegisterRedirections(ScriptDomain domain) =>
        domain.RegisterRedirection(typeof(Vector3Int).GetMethod("op_Division"), (stack, top, _, _) =>
        {
            var vector = Parse(stack, top - 2);
            int divisor = stack.Read<int>(top - 1);
            // The result overwrites the left operand's slot: (7, -7, 5) / 2 gives (3, -3, 2).
            Push(stack, top - 2, new Vector3Int(
                Vector2IntBinder.Quotient(vector.X, divisor), Vector2IntBinder.Quotient(vector.Y, divisor), Vector2IntBinder.Quotient(vector.Z, divisor)));
            // Two operands went and one result came, so the top drops by one.
            return top - 1;
        });
}
