/*
 * Walks the raw bytes of the assembly's signatures without building any types, and throws
 * BadImageFormatException at the first that is too deep or too long. Check covers the type
 * specifications and then the other signatures. ReadType and ReadSignature call each other,
 * because a function pointer contains a whole signature, and pass the depth along. They must
 * consume exactly the bytes of each element, or what follows would be misread.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Cinderhold.Interpreter;

/// <summary>
/// Refuses signatures with types that are nested too deep. Whatever decodes a signature calls itself for each nested type, and would use
/// up the stack of the thread, which ends the process.
/// </summary>
internal static class SignatureNesting
{
    /// <summary>Tells that a signature refers to another, which could lead back to it. Compilers write no such signature.</summary>
    public const string Endless = "a signature refers to another signature";

    /// <summary>
    /// The outermost type has depth 0, so depth 100 is still accepted and 101 is refused.
    /// </summary>
    private const int MostDepth = 100, MostLocals = ushort.MaxValue;

    public static void Check(MetadataReader reader)
    {
        // Rows count from 1, so the loop stops before 0. A type specification has no header byte,
        // which is why it goes straight to ReadType.
        for (int row = reader.GetTableRowCount(TableIndex.TypeSpec); row > 0; row--)
        {
            var type = reader.GetBlobReader(reader.GetTypeSpecification(MetadataTokens.TypeSpecificationHandle(row)).Signature);
            ReadType(ref type, 0);
        }
        foreach (var signature in SignaturesOf(reader))
        {
            var blob = reader.GetBlobReader(signature);
            // Passed by reference because BlobReader is a struct: a copy would leave the caller's
            // position behind.
            ReadSignature(ref blob, 0);
        }
    }

    private static IEnumerable<BlobHandle> SignaturesOf(MetadataReader reader) =>
    [
        .. reader.FieldDefinitions.Select(field => reader.GetFieldDefinition(field).Signature),
        .. reader.MethodDefinitions.Select(method => reader.GetMethodDefinition(method).Signature),
        .. reader.MemberReferences.Select(member => reader.GetMemberReference(member).Signature),
        .. Enumerable.Range(1, reader.GetTableRowCount(TableIndex.MethodSpec))
            .Select(row => reader.GetMethodSpecification(MetadataTokens.MethodSpecificationHandle(row)).Signature),
        .. Enumerable.Range(1, reader.GetTableRowCount(TableIndex.StandAloneSig))
            .Select(row => reader.GetStandaloneSignature(MetadataTokens.StandaloneSignatureHandle(row)).Signature),
    ];

    private static void ReadSignature(ref BlobReader blob, int depth)
    {
        var header = blob.ReadSignatureHeader();
        if (header.Kind == SignatureKind.Field)
        {
            ReadType(ref blob, depth);
            return;
        }
        // A generic method states its number of type parameters before its number of parameters.
        if (header.IsGeneric && header.Kind == SignatureKind.Method) blob.ReadCompressedInteger();
        int count = blob.ReadCompressedInteger();
        if (count > MostLocals) throw new BadImageFormatException($"{count} variables or parameters");
        // The result is stored as one more type in front of the parameters, but is not counted: a
        // method with 2 parameters has 3 types to read, and a list of 2 locals has 2.
        if (header.Kind is SignatureKind.Method or SignatureKind.Property) count++; // the result
        // Types side by side share a depth, as only nesting uses up the stack.
        for (int i = 0; i < count; i++) ReadType(ref blob, depth);
    }

    private static void ReadType(ref BlobReader blob, int depth)
    {
        // Tested before anything is read, so the recursion itself stays bounded whatever the bytes
        // are.
        if (depth > MostDepth) throw new BadImageFormatException("a type is nested too deep");
        int code = blob.ReadCompressedInteger();
        switch ((SignatureTypeCode)code)
        {
            // The sentinel is only a marker before the variable arguments and is not counted as a
            // parameter, so the type after it is read in the same step.
            case SignatureTypeCode.Pointer or SignatureTypeCode.ByReference or SignatureTypeCode.SZArray or SignatureTypeCode.Pinned
                or SignatureTypeCode.Sentinel:
                ReadType(ref blob, depth + 1);
                break;
            case SignatureTypeCode.RequiredModifier or SignatureTypeCode.OptionalModifier:
                // Skips the token of the modifier; the type that it modifies comes next.
                blob.ReadCompressedInteger();
                ReadType(ref blob, depth + 1);
                break;
            case SignatureTypeCode.Array:
                ReadType(ref blob, depth + 1);
                // The rank follows the element type, then come the sizes and the lower bounds,
                // each list led by its count. After the element type, 2, 0, 2, 0, 0 means rank 2,
                // no sizes and two lower bounds of 0.
                blob.ReadCompressedInteger();
                for (int i = blob.ReadCompressedInteger(); i > 0; i--) blob.ReadCompressedInteger();
                for (int i = blob.ReadCompressedInteger(); i > 0; i--) blob.ReadCompressedSignedInteger();
                break;
            case SignatureTypeCode.GenericTypeInstance:
                // Skips the class or value type marker, and then the token of the generic type. In
                // Dictionary<int, List<string>>, the arguments have depth 1 and string has depth
                // 2.
                blob.ReadCompressedInteger();
                blob.ReadCompressedInteger();
                for (int i = blob.ReadCompressedInteger(); i > 0; i--) ReadType(ref blob, depth + 1);
                break;
            case SignatureTypeCode.FunctionPointer:
                ReadSignature(ref blob, depth + 1);
                break;
            case SignatureTypeCode.GenericTypeParameter or SignatureTypeCode.GenericMethodParameter:
            // SignatureTypeCode has no members for these two raw codes, hence the casts.
            case (SignatureTypeCode)SignatureTypeKind.Class or (SignatureTypeCode)SignatureTypeKind.ValueType:
                // Skips a parameter's index or a type's token. The token is not followed, so a
                // type specification that it names adds no depth here and is checked by its own
                // row. Primitive types have no further bytes and need no case.
                blob.ReadCompressedInteger();
                break;
        }
    }
}
