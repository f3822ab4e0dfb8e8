/*
 * Walks a script assembly's metadata lazily, while the caller enumerates the result. Types come
 * first, for field offsets and module initializers, and method bodies second, for spans over
 * inline arrays. Within a body, one variable carries a fact from an instruction to the next, so
 * the order of instructions matters. A helper decides whether an instruction calls a relevant
 * accessor.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Cinderhold.Interpreter;

/// <summary>Finds language features that native code has and the interpreter would silently ignore.</summary>
internal sealed class DifferenceCheck(ScriptModule module)
{
    private MetadataReader Reader => module.Reader;

    public IEnumerable<(string Where, string Fault)> Faults()
    {
        foreach (var handle in Reader.TypeDefinitions)
        {
            var type = Reader.GetTypeDefinition(handle);
            string name = module.FullNameOf(handle);
            // GetOffset gives -1 for a field without an explicit offset, so an offset of 0 already
            // counts as fixed.
            if (type.GetFields().Any(field => Reader.GetFieldDefinition(field).GetOffset() >= 0))
                yield return (name, $"the fields of {name} have fixed offsets, which the interpreter ignores");
            if (name == "<Module>" && type.GetMethods().Any(method => Reader.GetString(Reader.GetMethodDefinition(method).Name) == ".cctor"))
                yield return (name, "module initializers are never run");
        }
        foreach (var handle in Reader.MethodDefinitions)
        {
            var method = Reader.GetMethodDefinition(handle);
            // Abstract and extern methods have the address 0 and no body to read.
            if (method.RelativeVirtualAddress == 0) continue;
            string? span = null; // the inline array that the instruction before made a read-only span of
            foreach (var instruction in IlCode.Read(module.BodyOf(handle).GetILBytes() ?? []))
            {
                bool isKept = instruction.Code is ILOpCode.Stloc or ILOpCode.Stloc_s or >= ILOpCode.Stloc_0 and <= ILOpCode.Stloc_3;
                string? array = isKept ? span : null;
                // Clearing this at each step means that only a store directly after the call is
                // reported: "call InlineArrayAsReadOnlySpan, stloc.0" is a fault, but with another
                // instruction between the two it is not.
                span = null;
                if (InlineArrayIn(instruction) is var (accessor, buffer))
                {
                    // A writable span is a fault at once, while a read-only one must first be kept
                    // in a local.
                    if (accessor == "InlineArrayAsSpan") array = buffer;
                    else if (accessor == "InlineArrayAsReadOnlySpan") span = buffer;
                }
                if (array == null) continue;
                yield return ($"{module.FullNameOf(method.GetDeclaringType())}.{Reader.GetString(method.Name)}",
                    $"a span of {array}, or an index that is no constant, would only reach a copy");
            }
        }
    }

    // Returns the accessor that an instruction calls for one of the assembly's own inline arrays. Those that the compiler makes are only
    // ever used through their span, so that may be a copy.
    private (string Accessor, string Buffer)? InlineArrayIn(IlInstruction instruction)
    {
        // The top byte of a token names its table, and 0x2B is that of method specifications:
        // 0x2B000003 passes, and the cast below relies on it.
        if (instruction.Code != ILOpCode.Call || instruction.Token >>> 24 != 0x2B) return null;
        var call = Reader.GetMethodSpecification((MethodSpecificationHandle)MetadataTokens.EntityHandle(instruction.Token));
        if (call.Method.Kind != HandleKind.MethodDefinition) return null;
        var called = Reader.GetMethodDefinition((MethodDefinitionHandle)call.Method);
        // The first type argument of the accessor is the inline array itself.
        string name = Reader.GetString(called.Name), buffer = call.DecodeSignature(SignatureText.Provider, null)[0];
        bool isOwn = InlineArrays.IsAccessor(module.FullNameOf(called.GetDeclaringType()), name)
            && !buffer.StartsWith("<>", StringComparison.Ordinal) && !buffer.StartsWith("System.", StringComparison.Ordinal);
        return isOwn ? (name, buffer) : null;
    }
}
