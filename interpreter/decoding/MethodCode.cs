using System;
using System.Linq;
using System.Runtime.CompilerServices;

namespace Cinderhold.Interpreter;

/// <summary>A method as the interpreter runs it.</summary>
internal sealed unsafe class MethodCode
{
    private readonly Instruction[] _instructions;
    private readonly object?[] _pool;
    private readonly (int Place, ScriptType Type)[] _classes;

    public MethodCode(ScriptMethod? method, Instruction[] instructions, object?[] pool, int[] origins, HandlerRegion[] handlers, int localCount, int slotCount)
    {
        Method = method!;
        // Pinned, so that the interpreter can go through them by plain addresses. The first of the pool leads back here.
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

    /// <summary>How much to clear behind the arguments.</summary>
    public int LocalWords { get; }

    /// <summary>Where the slots begin that hold what is being worked out.</summary>
    public int TemporaryStart => ArgumentSize + LocalWords * sizeof(long);

    public int FrameSize { get; }

    /// <summary>Where each instruction comes from in the script assembly's code.</summary>
    public int[] Origins { get; }

    public HandlerRegion[] Handlers { get; }

    public bool HasArgumentChecks => _classes.Length > 0;

    /// <summary>
    /// Sees to it that the arguments are of the classes that the method trusts them to be. Native code knows one type
    /// for all script objects, and a delegate or comparer of one class passes for that of another.
    /// </summary>
    public void CheckArguments(byte* slots)
    {
        foreach (var (place, type) in _classes)
        {
            if (SlotAccess.Object((nint)slots + place) is { } value && !(value is ScriptObject script && script.Type.IsDerivedFrom(type)))
                throw new InvalidCastException($"{Method} takes a {type}, not a {(value as ScriptObject)?.Type.FullName ?? value.GetType().FullName}");
        }
    }

    private static (int, ScriptType)[] ClassesOf(ScriptMethod method)
    {
        int first = method.IsStatic ? 0 : 1;
        return method.Parameters.Select((type, i) => ((i + first) * SlotAccess.SlotSize, type)).Where(p => p.type.IsScriptClass).ToArray();
    }

    /// <summary>Compiles the calls of native methods that it makes.</summary>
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

/// <summary>A part of a method that is guarded, and what guards it; counted in instructions, ends excluded.</summary>
internal sealed class HandlerRegion
{
    public HandlerKind Kind { get; init; }
    public int TryStart { get; set; }
    public int TryEnd { get; set; }
    public int HandlerStart { get; set; }
    public int HandlerEnd { get; set; }
    public int FilterStart { get; set; }
    public ScriptType? CatchType { get; init; }

    /// <summary>The place for the exception, or for the place where a finally block goes on.</summary>
    public uint Slot { get; set; }

    public bool Guards(int instruction) => instruction >= TryStart && instruction < TryEnd;

    public bool Handles(int instruction) => instruction >= (Kind == HandlerKind.Filter ? FilterStart : HandlerStart) && instruction < HandlerEnd;
}
