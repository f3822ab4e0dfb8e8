using System;
using System.Collections.Immutable;
using System.Linq;
using System.Reflection;
using System.Reflection.Metadata;

namespace Cinderhold.Interpreter;

/// <summary>
/// Converts signatures to text, for metadata and native members alike, so that members can be found by comparing strings. "!0"
/// stands for a parameter of a generic type, "!!0" for one of a generic method.
/// </summary>
internal sealed class SignatureText : ISignatureTypeProvider<string, object?>
{
    public static readonly SignatureText Provider = new();

    public static string Of(string name, MethodSignature<string> signature) =>
        $"{name}({string.Join(",", signature.ParameterTypes)}){signature.ReturnType}";

    public static string Of(MethodBase method) =>
        $"{method.Name}({string.Join(",", method.GetParameters().Skip(StandIns.IsForInstance(method) ? 1 : 0).Select(p => Of(p.ParameterType)))})"
        + Of(method is MethodInfo m ? m.ReturnType : typeof(void));

    public static string Of(Type type)
    {
        if (type.IsGenericParameter) return (type.DeclaringMethod != null ? "!!" : "!") + type.GenericParameterPosition;
        if (type.IsByRef) return Of(type.GetElementType()!) + "&";
        if (type.IsPointer) return Of(type.GetElementType()!) + "*";
        if (type.IsArray) return Of(type.GetElementType()!) + Rank(type.GetArrayRank());
        if (!type.IsGenericType) return ClassLibrary.NameOf(type);
        return $"{ClassLibrary.NameOf(type.GetGenericTypeDefinition())}<{string.Join(",", type.GetGenericArguments().Select(Of))}>";
    }

    public string GetPrimitiveType(PrimitiveTypeCode typeCode) => "System." + typeCode;

    public string GetTypeFromDefinition(MetadataReader reader, TypeDefinitionHandle handle, byte rawTypeKind) => NameOf(reader, handle);

    public string GetTypeFromReference(MetadataReader reader, TypeReferenceHandle handle, byte rawTypeKind) => NameOf(reader, handle);

    public string GetTypeFromSpecification(MetadataReader reader, object? context, TypeSpecificationHandle handle, byte rawTypeKind) =>
        throw new BadImageFormatException(SignatureNesting.Endless);

    public string GetGenericInstantiation(string genericType, ImmutableArray<string> typeArguments) =>
        $"{genericType}<{string.Join(",", typeArguments)}>";

    public string GetGenericMethodParameter(object? context, int index) => "!!" + index;

    public string GetGenericTypeParameter(object? context, int index) => "!" + index;

    public string GetSZArrayType(string elementType) => elementType + "[]";

    public string GetArrayType(string elementType, ArrayShape shape) => elementType + Rank(shape.Rank);

    public string GetByReferenceType(string elementType) => elementType + "&";

    public string GetPointerType(string elementType) => elementType + "*";

    public string GetModifiedType(string modifier, string unmodifiedType, bool isRequired) => unmodifiedType;

    public string GetPinnedType(string elementType) => elementType;

    public string GetFunctionPointerType(MethodSignature<string> signature) => "function*";

    public static string NameOf(MetadataReader reader, TypeReferenceHandle handle, int depth = 0)
    {
        var type = reader.GetTypeReference(handle);
        string name = reader.GetString(type.Name);
        if (depth > 20) throw new BadImageFormatException($"{name} is nested without end");
        return type.ResolutionScope.Kind == HandleKind.TypeReference
            ? NameOf(reader, (TypeReferenceHandle)type.ResolutionScope, depth + 1) + "+" + name
            : Join(reader.GetString(type.Namespace), name);
    }

    public static string NameOf(MetadataReader reader, TypeDefinitionHandle handle, string nesting = "+", int depth = 0)
    {
        var type = reader.GetTypeDefinition(handle);
        string name = reader.GetString(type.Name);
        var outer = type.GetDeclaringType();
        if (depth > 20) throw new BadImageFormatException($"{name} is nested without end");
        return outer.IsNil ? Join(reader.GetString(type.Namespace), name) : NameOf(reader, outer, nesting, depth + 1) + nesting + name;
    }

    private static string Join(string space, string name) => space.Length == 0 ? name : space + "." + name;

    private static string Rank(int rank) => "[" + new string(',', rank - 1) + "]";
}
