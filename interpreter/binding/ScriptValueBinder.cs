using System;
using System.Runtime.CompilerServices;

namespace Cinderhold.Interpreter;

/// <summary>Teaches a domain how scripts handle one native value type without boxing it.</summary>
public abstract class ScriptValueBinder
{
    public abstract Type ValueType { get; }

    /// <summary>Registers replacements for the type's constructors, operators and properties. Called once, when the binder is registered.</summary>
    public virtual void RegisterRedirections(ScriptDomain domain)
    {
    }
}

/// <inheritdoc/>
/// <remarks>
/// A value of up to 16 bytes lies in its slot as it lies in native memory, so its fields are the slot's words:
/// see <see cref="ScriptSlot.Field"/>.
/// </remarks>
public class ScriptValueBinder<T> : ScriptValueBinder where T : unmanaged
{
    public sealed override Type ValueType => typeof(T);

    public virtual void WriteFieldsToStack(in T value, ref ScriptSlot header) => Unsafe.As<SlotBits, T>(ref Checked(ref header).Bits) = value;

    public virtual T ReadFieldsFromStack(ref ScriptSlot header) => Unsafe.As<SlotBits, T>(ref Checked(ref header).Bits);

    /// <summary>Takes an argument from its slot: laid out there, boxed, or referred to.</summary>
    public T Parse(ScriptEvalStack stack, int position)
    {
        ref ScriptSlot slot = ref stack[position];
        return slot.Object == null ? ReadFieldsFromStack(ref slot) : stack.Read<T>(position);
    }

    /// <summary>Lays a value out at a slot.</summary>
    public void Push(ScriptEvalStack stack, int position, in T value)
    {
        ref ScriptSlot slot = ref stack[position];
        slot = default;
        WriteFieldsToStack(value, ref slot);
    }

    private static ref ScriptSlot Checked(ref ScriptSlot header)
    {
        if (!SlotAccess.FitsSlot<T>()) throw new NotSupportedException($"{typeof(T)} is too large for a slot");
        return ref header;
    }
}
