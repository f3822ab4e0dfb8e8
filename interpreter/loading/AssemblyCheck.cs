using System;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Cinderhold.Interpreter;

/// <summary>
/// Checks a script assembly when it is loaded, and rejects it if a method uses a member that the bindings do not allow.
/// </summary>
internal sealed class AssemblyCheck
{
    private readonly ScriptModule _module;
    private readonly SignatureFaults _types, _nativeTypes;
    private readonly Dictionary<int, string?> _faults = [];

    public AssemblyCheck(ScriptModule module)
    {
        _module = module;
        _types = new SignatureFaults(this, isOfNative: false);
        _nativeTypes = new SignatureFaults(this, isOfNative: true);
    }

    private MetadataReader Reader => _module.Reader;

    /// <summary>Runs the checks, and throws one exception that lists the faults found, up to 50.</summary>
    public void Run()
    {
        Refuse(Faults());
        // These checks use types that the first one has verified.
        Refuse(new ErasureCheck(_module).Faults().Concat(new DifferenceCheck(_module).Faults()));
    }

    private static void Refuse(IEnumerable<(string Where, string Fault)> found)
    {
        var faults = found.DistinctBy(f => f.Fault).Take(50).Select(f => $"{f.Where}: {f.Fault}").ToArray();
        if (faults.Length > 0) throw new ScriptException(string.Join("\n", faults));
    }

    private IEnumerable<(string Where, string Fault)> Faults()
    {
        foreach (var type in Reader.TypeDefinitions)
        {
            var definition = Reader.GetTypeDefinition(type);
            var named = definition.GetInterfaceImplementations().Select(i => Reader.GetInterfaceImplementation(i).Interface).Prepend(definition.BaseType);
            foreach (var fault in named.Where(n => !n.IsNil).Select(FaultOf))
                if (fault != null) yield return (_module.FullNameOf(type), fault);
            // Objects of derived classes are made without a call of the native constructor, so a bound one is required here.
            if (_module.NativeBaseNamed(type) == null && DefinitionNamed(definition.BaseType) is { Kind: HandleKind.TypeReference } parent
                && _module.Domain.Bindings.Find(SignatureText.NameOf(Reader, (TypeReferenceHandle)parent)) is { } native
                && !_module.Domain.Bindings.AllowsNew(native))
                yield return (_module.FullNameOf(type), $"{native}..ctor is not bound for scripts");
        }
        foreach (var handle in Reader.MethodDefinitions)
        {
            var method = Reader.GetMethodDefinition(handle);
            if (InlineArrays.IsAccessor(_module.FullNameOf(method.GetDeclaringType()), Reader.GetString(method.Name))) continue; // such methods are never run
            string name = $"{_module.FullNameOf(method.GetDeclaringType())}.{Reader.GetString(method.Name)}";
            if ((method.Attributes & MethodAttributes.PinvokeImpl) != 0) yield return (name, "native code is not open to scripts");
            if (method.RelativeVirtualAddress == 0) continue;
            if ((method.ImplAttributes & (MethodImplAttributes.CodeTypeMask | MethodImplAttributes.Unmanaged | MethodImplAttributes.InternalCall)) != 0)
            {
                yield return (name, "native code is not open to scripts");
                continue;
            }
            foreach (var instruction in IlCode.Read(_module.BodyOf(handle).GetILBytes() ?? []))
            {
                if (FaultOf(instruction) is { } fault) yield return (name, fault);
            }
        }
    }

    private string? FaultOf(IlInstruction instruction)
    {
        switch (instruction.Code)
        {
            case ILOpCode.Localloc or ILOpCode.Cpblk or ILOpCode.Initblk: return "native memory is not open to scripts";
            case ILOpCode.Calli or ILOpCode.Jmp or ILOpCode.Arglist or ILOpCode.Mkrefany or ILOpCode.Refanytype or ILOpCode.Refanyval:
                return $"{instruction.Code} is not open to scripts";
        }
        switch (instruction.Token >>> 24)
        {
            case 0x01 or 0x0A or 0x1B or 0x2B when TakesToken(instruction.Code):
                if (!_faults.TryGetValue(instruction.Token, out string? fault))
                    _faults[instruction.Token] = fault = FaultOf(MetadataTokens.EntityHandle(instruction.Token));
                return fault;
            default: return null;
        }
    }

    private static bool TakesToken(ILOpCode code) => code is ILOpCode.Call or ILOpCode.Callvirt or ILOpCode.Newobj or ILOpCode.Ldftn or ILOpCode.Ldvirtftn
        or ILOpCode.Ldfld or ILOpCode.Ldflda or ILOpCode.Stfld or ILOpCode.Ldsfld or ILOpCode.Ldsflda or ILOpCode.Stsfld or ILOpCode.Ldtoken
        or ILOpCode.Newarr or ILOpCode.Ldelema or ILOpCode.Ldelem or ILOpCode.Stelem or ILOpCode.Castclass or ILOpCode.Isinst or ILOpCode.Box
        or ILOpCode.Unbox or ILOpCode.Unbox_any or ILOpCode.Ldobj or ILOpCode.Stobj or ILOpCode.Initobj or ILOpCode.Constrained or ILOpCode.Sizeof;

    private string? FaultOf(EntityHandle handle)
    {
        switch (handle.Kind)
        {
            case HandleKind.TypeReference: return FaultOfType(SignatureText.NameOf(Reader, (TypeReferenceHandle)handle));
            case HandleKind.TypeSpecification: return Reader.GetTypeSpecification((TypeSpecificationHandle)handle).DecodeSignature(_types, null);
            case HandleKind.MethodSpecification: return FaultOf(Reader.GetMethodSpecification((MethodSpecificationHandle)handle).Method);
            // Its use is checked when the method is decoded: it takes only the assembly's own data.
            case HandleKind.MemberReference when _module.MakesSpanOfData((MemberReferenceHandle)handle): return null;
            case HandleKind.MemberReference: return FaultOfMember(Reader.GetMemberReference((MemberReferenceHandle)handle));
            default: return null;
        }
    }

    private string? FaultOfMember(MemberReference member)
    {
        string name = Reader.GetString(member.Name);
        if (member.Parent.Kind == HandleKind.TypeSpecification && FaultOf(member.Parent) is { } fault) return fault;
        var parent = DefinitionNamed(member.Parent); // the members of arrays are always allowed
        if (parent.Kind != HandleKind.TypeReference) return null;
        string owner = SignatureText.NameOf(Reader, (TypeReferenceHandle)parent);
        if (_module.Domain.FindLoaded(owner) != null) return null;
        var bindings = _module.Domain.Bindings;
        var type = bindings.Find(owner);
        if (type == null) return $"{owner}.{name} is not bound for scripts";
        bool isField = member.GetKind() == MemberReferenceKind.Field;
        string text = isField ? name : SignatureText.Of(name, member.DecodeMethodSignature(SignatureText.Provider, null));
        MemberInfo? found = isField ? type.GetField(name, NativeMembers.All) : NativeMembers.Find(type, text);
        if (found == null || !bindings.Allows(type, found)) return $"{type}.{text} is not bound for scripts";
        if (isField) return bindings.Names(found) ? null : $"{type}.{text} has a type that is not bound for scripts";
        var types = member.DecodeMethodSignature(_nativeTypes, null);
        return types.ReturnType ?? types.ParameterTypes.FirstOrDefault(unbound => unbound != null);
    }

    /// <summary>Returns the definition of a generic type, no handle for an array, and any other type itself.</summary>
    private EntityHandle DefinitionNamed(EntityHandle type)
    {
        if (type.Kind != HandleKind.TypeSpecification) return type;
        var signature = Reader.GetBlobReader(Reader.GetTypeSpecification((TypeSpecificationHandle)type).Signature);
        if (signature.ReadSignatureTypeCode() != SignatureTypeCode.GenericTypeInstance) return default;
        signature.ReadCompressedInteger();
        return signature.ReadTypeHandle();
    }

    private string? FaultOfType(string name) =>
        _module.Domain.Bindings.Find(name) == null && _module.Domain.FindLoaded(name) == null ? $"{name} is not bound for scripts" : null;

    /// <summary>Decodes a signature and returns the first fault in it.</summary>
    /// <param name="isOfNative">Whether the signature is that of a native member. There, a script's own type does not stand for a native
    /// one of the same name that is not bound.</param>
    private sealed class SignatureFaults(AssemblyCheck check, bool isOfNative) : ISignatureTypeProvider<string?, object?>
    {
        public string? GetTypeFromReference(MetadataReader reader, TypeReferenceHandle handle, byte rawTypeKind) =>
            FaultOf(SignatureText.NameOf(reader, handle));

        public string? GetTypeFromSpecification(MetadataReader reader, object? context, TypeSpecificationHandle handle, byte rawTypeKind) =>
            throw new BadImageFormatException(SignatureNesting.Endless);

        public string? GetGenericInstantiation(string? genericType, ImmutableArray<string?> typeArguments) =>
            genericType ?? typeArguments.FirstOrDefault(a => a != null);

        public string? GetPointerType(string? elementType) => "pointers are not open to scripts";

        public string? GetFunctionPointerType(MethodSignature<string?> signature) => "function pointers are not open to scripts";

        public string? GetPrimitiveType(PrimitiveTypeCode typeCode) => null;

        public string? GetTypeFromDefinition(MetadataReader reader, TypeDefinitionHandle handle, byte rawTypeKind) =>
            FaultOf(SignatureText.NameOf(reader, handle));

        private string? FaultOf(string name) =>
            isOfNative && check._module.Domain.Bindings.Find(name) == null ? $"{name} is not bound for scripts" : check.FaultOfType(name);

        public string? GetGenericMethodParameter(object? context, int index) => null;

        public string? GetGenericTypeParameter(object? context, int index) => null;

        public string? GetSZArrayType(string? elementType) => elementType;

        public string? GetArrayType(string? elementType, ArrayShape shape) => elementType;

        public string? GetByReferenceType(string? elementType) => elementType;

        public string? GetModifiedType(string? modifier, string? unmodifiedType, bool isRequired) => unmodifiedType;

        public string? GetPinnedType(string? elementType) => elementType;
    }
}
