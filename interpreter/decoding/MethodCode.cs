using System;
using System.Linq;
using System.Runtime.CompilerServices;

namespace Cinderhold.Interpreter;

/// <summary>A decoded method, ready for the interpreter.</summary>
internal sealed unsafe class MethodCode
{
    private readonly Instruction[] _instructions;
    private readonly object?[] _pool;
    private readonly (int Place, ScriptType Type)[] _classes;

    public MethodCode(ScriptMethod? method, Instruction[] instructions, object?[] pool, int[] origins, HandlerRegion[] handlers, int localCount, int slotCount)
    {
        Method = method!;
        // The arrays are pinned, so that the interpreter can use pointers to them. The first object of the pool is the method's own
        // code.
        _instructions = GC.AllocateUninitializedArray<Instruction>(instructions.Length, pinned: true);
        instructions.CopyTo(_instructions, 0);
        _pool = GC.AllocateArray<object?>(pool.Length, pinned: true);
        pool.CopyTo(_pool, 0);
        _pool[0] = this;
        Origins = origins;
        Handlers = handlers;
        _classes = method == null ? [] : ClassesOf(method);
        ArgumentSize = (method?.SlotCount ?? 0) * SlotAccess.SlotSize;
        LocalWords = localCount * (SlotAccess.SlotSize / sizeof(long));
        FrameSize = slotCount * SlotAccess.SlotSize;
        Start = (Instruction*)Unsafe.AsPointer(ref _instructions[0]);
        Pool = (byte*)Unsafe.AsPointer(ref _pool[0]);
    }

    public ScriptMethod Method { get; }

    public Instruction* Start { get; }

    public byte* Pool { get; }

    public int ArgumentSize { get; }

    /// <summary>The number of 64-bit words behind the arguments that must be cleared before the method runs.</summary>
    public int LocalWords { get; }

    /// <summary>The offset of the first slot for temporary values.</summary>
    public int TemporaryStart => ArgumentSize + LocalWords * sizeof(long);

    public int FrameSize { get; }

    /// <summary>For each instruction, its offset in the original method of the script assembly.</summary>
    public int[] Origins { get; }

    public HandlerRegion[] Handlers { get; }

    public bool HasArgumentChecks => _classes.Length > 0;

    /// <summary>
    /// Checks the classes of the arguments, which the decoded method relies on. Native code cannot guarantee them: it knows only
    /// one type for all script objects, so it may pass an object of another class.
    /// </summary>
    /// <param name="called">The method as the calling script knows it; null if native code calls, whose references lead to copies.</param>
    public void CheckArguments(byte* slots, ScriptMethod? called = null)
    {
        foreach (var (place, type) in _classes)
        {
            if (type.IsAddress)
            {
                // The method may assign an object of its own class, so the variable must be declared with that class.
                int number = place / SlotAccess.SlotSize - (Method.SlotCount - called?.ParameterCount ?? 0);
                if (called != null && called.Parameters[number] != type)
                    throw new InvalidCastException($"{Method} takes a {type}, not a {called.Parameters[number]}");
                continue;
            }
            if (SlotAccess.Object((nint)slots + place) is { } value && !(value is ScriptObject script && script.Type.IsDerivedFrom(type)))
                throw new InvalidCastException($"{Method} takes a {type}, not a {(value as ScriptObject)?.Type.FullName ?? value.GetType().FullName}");
        }
    }

    private static (int, ScriptType)[] ClassesOf(ScriptMethod method)
    {
        int first = method.IsStatic ? 0 : 1;
        return method.Parameters.Select((type, i) => ((i + first) * SlotAccess.SlotSize, type))
            .Where(p => (p.type.IsAddress ? p.type.Element! : p.type).IsScriptClass).ToArray();
    }

    /// <summary>Compiles the calls of native methods in this method.</summary>
    public void PrepareCalls()
    {
        foreach (var site in _pool.OfType<CallSite>()) site.Prepare();
    }

    public int IndexOf(Instruction* instruction) => (int)(instruction - Start);
}

internal enum HandlerKind
{
    Catch,
    Filter,
    Finally,
    Fault,
}

/// <summary>A try block and its handler. Positions are numbers of instructions; ends are exclusive.</summary>
internal sealed class HandlerRegion
{
    public HandlerKind Kind { get; init; }
    public int TryStart { get; set; }
    public int TryEnd { get; set; }
    public int HandlerStart { get; set; }
    public int HandlerEnd { get; set; }
    public int FilterStart { get; set; }
    public ScriptType? CatchType { get; init; }

    /// <summary>The slot for the caught exception, or for the position where execution continues after a finally block.</summary>
    public uint Slot { get; set; }

    public bool Guards(int instruction) => instruction >= TryStart && instruction < TryEnd;

    public bool Handles(int instruction) => instruction >= (Kind == HandlerKind.Filter ? FilterStart : HandlerStart) && instruction < HandlerEnd;
}
