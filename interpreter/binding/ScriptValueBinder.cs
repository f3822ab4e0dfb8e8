using System;
using System.Runtime.CompilerServices;

namespace Cinderhold.Interpreter;

/// <summary>Lets scripts use a native value type without boxing.</summary>
public abstract class ScriptValueBinder
{
    public abstract Type ValueType { get; }

    /// <summary>Registers replacements for the type's constructors, operators and properties. Called once, when the binder is registered.</summary>
    public virtual void RegisterRedirections(ScriptDomain domain)
    {
    }
}

/// <inheritdoc/>
/// <remarks>A value of up to 16 bytes is stored in its slot as in native memory, so its fields can be accessed as the words of the
/// slot: see <see cref="ScriptSlot.Field"/>.</remarks>
public class ScriptValueBinder<T> : ScriptValueBinder where T : unmanaged
{
    public sealed override Type ValueType => typeof(T);

    public virtual void WriteFieldsToStack(in T value, ref ScriptSlot header) => Unsafe.As<SlotBits, T>(ref Checked(ref header).Bits) = value;

    public virtual T ReadFieldsFromStack(ref ScriptSlot header) => Unsafe.As<SlotBits, T>(ref Checked(ref header).Bits);

    /// <summary>Reads an argument from its slot, which may contain the value itself, a box or a reference.</summary>
    public T Parse(ScriptEvalStack stack, int position)
    {
        ref ScriptSlot slot = ref stack[position];
        return slot.Object == null ? ReadFieldsFromStack(ref slot) : stack.Read<T>(position);
    }

    /// <summary>Writes a value to a slot.</summary>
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
