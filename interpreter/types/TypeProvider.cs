using System;
using System.Collections.Immutable;
using System.Reflection.Metadata;

namespace Cinderhold.Interpreter;

/// <summary>Resolves the types in signatures of a script assembly. Native types are found only if the bindings allow them.</summary>
internal sealed class TypeProvider(ScriptModule module) : ISignatureTypeProvider<ScriptType, GenericContext>
{
    private TypeTable Types => module.Domain.Types;

    public ScriptType GetPrimitiveType(PrimitiveTypeCode typeCode) => typeCode == PrimitiveTypeCode.TypedReference
        ? throw new ScriptException("typed references are not open to scripts")
        : Types.Native(Type.GetType("System." + typeCode) ?? throw new BadImageFormatException($"no primitive type {typeCode}"));

    public ScriptType GetTypeFromDefinition(MetadataReader reader, TypeDefinitionHandle handle, byte rawTypeKind) => module.TypeOf(handle);

    public ScriptType GetTypeFromReference(MetadataReader reader, TypeReferenceHandle handle, byte rawTypeKind)
    {
        string name = SignatureText.NameOf(reader, handle);
        if (module.Domain.Bindings.Find(name) is { } type) return Types.Native(type);
        return module.Domain.FindLoaded(name) ?? throw new ScriptException($"{name} is not bound for scripts");
    }

    public ScriptType GetTypeFromSpecification(MetadataReader reader, GenericContext context, TypeSpecificationHandle handle, byte rawTypeKind) =>
        throw new BadImageFormatException(SignatureNesting.Endless);

    public ScriptType GetGenericInstantiation(ScriptType genericType, ImmutableArray<ScriptType> typeArguments)
    {
        var made = Types.Construct(genericType, [.. typeArguments]);
        if (genericType.Module == null) NativeMembers.RequireConstructors(genericType.Clr, made.Arguments);
        return made;
    }

    public ScriptType GetGenericMethodParameter(GenericContext context, int index) => At(context.MethodArguments, index);

    public ScriptType GetGenericTypeParameter(GenericContext context, int index) => At(context.TypeArguments, index);

    public ScriptType GetSZArrayType(ScriptType elementType) => Types.ArrayOf(Storable(elementType));

    public ScriptType GetArrayType(ScriptType elementType, ArrayShape shape) =>
        shape.Rank is > 0 and <= 32 ? Types.ArrayOf(Storable(elementType), shape.Rank) : throw new BadImageFormatException($"an array of rank {shape.Rank}");

    public ScriptType GetByReferenceType(ScriptType elementType) => Types.AddressOf(Storable(elementType));

    public ScriptType GetModifiedType(ScriptType modifier, ScriptType unmodifiedType, bool isRequired) => unmodifiedType;

    public ScriptType GetPointerType(ScriptType elementType) => throw new ScriptException($"pointers are not open to scripts ({elementType}*)");

    public ScriptType GetPinnedType(ScriptType elementType) => throw new ScriptException("pinned variables are not open to scripts");

    public ScriptType GetFunctionPointerType(MethodSignature<ScriptType> signature) => throw new ScriptException("function pointers are not open to scripts");

    private static ScriptType At(ScriptType[] arguments, int index) =>
        (uint)index < (uint)arguments.Length ? arguments[index] : throw new BadImageFormatException($"there is no type parameter {index}");

    private static ScriptType Storable(ScriptType type) =>
        type.IsAddress || type.IsVoid ? throw new BadImageFormatException($"nothing can hold a {type}") : type;
}
