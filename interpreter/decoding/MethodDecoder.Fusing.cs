namespace Cinderhold.Interpreter;

// Combines frequent sequences of instructions, such as those of loops and counters, into single ones, since dispatching an
// instruction costs as much as executing it. Instructions before the last label are not changed, because a branch may lead between
// them; the end of a loop allows for that.
internal sealed partial class MethodDecoder
{
    private int _lastLabel;

    /// <summary>Combines the bit test and the branch of "if ((flags and 4) != 0)".</summary>
    private bool FuseBitTest(Value value, bool wanted)
    {
        if (value.Place != Place.Slot || value.Slot != value.Home || _code.Count <= _lastLabel) return false;
        var test = _code[^1];
        if (test.Op != Op.AndImmI || test.A != Data(value.Home, ValueKind.Int)) return false;
        RemoveLast();
        BranchTo(_current.Operand, wanted ? Op.AnyBitImm : Op.NoBitImm, test.B, test.C);
        return true;
    }

    /// <summary>
    /// Makes "i++" at the end of a loop also do the comparison and branch that follow. The comparison itself is kept for branches
    /// that lead directly to it.
    /// </summary>
    private void FuseLoopEnd(Label target)
    {
        int last = _code.Count - 1;
        if (last < 1 || _code[last].Op is not (Op.BltI or Op.BltImmI)) return;
        var (step, branch) = (_code[last - 1], _code[last]);
        if (step.Op != Op.AddImmI || step.C != 1 || step.A != step.B || step.A != branch.A || branch.Op == Op.BltI && branch.B == branch.A) return;
        _code[last - 1] = new Instruction { Op = branch.Op == Op.BltI ? Op.IncBltI : Op.IncBltImmI, A = branch.A, B = branch.B };
        _branches.Add((last - 1, target));
    }

    /// <summary>Combines the read, the addition and the write of "field += value".</summary>
    private bool FuseAddition(Value value, ScriptType type, uint holder, uint offset)
    {
        int sum = _code.Count - 1;
        if (type.Kind != ValueKind.Int || CellOf(type) != Cell.I4 || value.Place != Place.Slot || value.Slot != value.Home || sum - 1 < _lastLabel)
            return false;
        var addition = _code[sum];
        uint result = Data(value.Home, ValueKind.Int);
        if (addition.Op is not (Op.AddI or Op.AddImmI) || addition.A != result || addition.B != result) return false;
        // The other operand may be read between the two instructions, if it does not depend on the value of the field.
        int read = IsRead(_code[sum - 1]) ? sum - 1 : sum - 2;
        if (read < _lastLabel || !IsRead(_code[read])) return false;
        if (read == sum - 2 && (addition.Op != Op.AddI || _code[sum - 1].Op is not (Op.LdI4 or Op.Move)
            || _code[sum - 1].A != addition.C || _code[sum - 1].B == result)) return false;
        if (addition.Op == Op.AddI && addition.C == result) return false;
        RemoveLast();
        _code.RemoveAt(read);
        _origins.RemoveAt(read);
        Emit(addition.Op == Op.AddI ? Op.AddToField : Op.AddImmToField, holder, addition.C, offset);
        return true;

        bool IsRead(Instruction i) => i.Op == Op.LdI4 && i.A == result && i.B == holder && i.C == offset;
    }

    private void RemoveLast()
    {
        _code.RemoveAt(_code.Count - 1);
        _origins.RemoveAt(_origins.Count - 1);
        _lastResult = -1;
    }
}
