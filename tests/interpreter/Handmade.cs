using System;
using System.IO;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Cinderhold.Tests.Interpreter;

/// <summary>
/// Writes the metadata and the code of a script assembly byte by byte, for those that even <see cref="Forged"/> cannot create. The class
/// "Handmade" has the methods.
/// </summary>
public sealed class Handmade
{
    private readonly BlobBuilder _code = new();
    private readonly MethodBodyStreamEncoder _bodies;
    private readonly AssemblyReferenceHandle _library;

    public Handmade(Func<Handmade, EntityHandle>? parent = null)
    {
        _bodies = new(_code);
        Data.AddModule(0, Text("Handmade.dll"), Data.GetOrAddGuid(Guid.NewGuid()), default, default);
        Data.AddAssembly(Text("Handmade"), new Version(1, 0), default, default, 0, AssemblyHashAlgorithm.None);
        _library = Data.AddAssemblyReference(Text("System.Runtime"), new Version(10, 0), default, default, 0, default);
        var field = MetadataTokens.FieldDefinitionHandle(1);
        var method = MetadataTokens.MethodDefinitionHandle(1);
        Data.AddTypeDefinition(0, default, Text("<Module>"), default, field, method);
        var owner = parent?.Invoke(this) ?? Native(typeof(object));
        Data.AddTypeDefinition(TypeAttributes.Public, default, Text("Handmade"), owner, field, method);
    }

    public MetadataBuilder Data { get; } = new();

    public EntityHandle Native(Type type) => Data.AddTypeReference(_library, Text(type.Namespace!), Text(type.Name));

    public EntityHandle Type(params byte[] signature) => Data.AddTypeSpecification(Data.GetOrAddBlob(signature));

    /// <summary>Names a native class by a signature, as only generic types and arrays need it.</summary>
    public EntityHandle Specified(Type type) => Type((byte)SignatureTypeKind.Class, Coded(Native(type)));

    public EntityHandle Member(EntityHandle owner, string name, params byte[] signature) =>
        Data.AddMemberReference(owner, Text(name), Data.GetOrAddBlob(signature));

    /// <summary>Returns how a signature names a type of another assembly.</summary>
    public static byte Coded(EntityHandle type) => (byte)(MetadataTokens.GetRowNumber(type) << 2 | 1);

    /// <summary>Adds a static method without parameters that gives an int.</summary>
    public EntityHandle Method(string name, byte[] code, int regions = 0, Action<ExceptionRegionEncoder>? guard = null,
        byte[]? locals = null)
    {
        var variables = locals == null ? default : Data.AddStandaloneSignature(Data.GetOrAddBlob(locals));
        var body = _bodies.AddMethodBody(code.Length, 8, regions, false, variables, MethodBodyAttributes.InitLocals, true);
        new BlobWriter(body.Instructions).WriteBytes(code);
        guard?.Invoke(body.ExceptionRegions);
        return Data.AddMethodDefinition(MethodAttributes.Public | MethodAttributes.Static, MethodImplAttributes.IL, Text(name),
            Data.GetOrAddBlob(new byte[] { 0, 0, (byte)PrimitiveTypeCode.Int32 }), body.Offset, default);
    }

    public static byte[] Instruction(ILOpCode code, EntityHandle operand)
    {
        byte[] token = BitConverter.GetBytes(MetadataTokens.GetToken(operand));
        return (int)code > byte.MaxValue ? [0xFE, (byte)code, .. token] : [(byte)code, .. token];
    }

    public MemoryStream Save()
    {
        var image = new BlobBuilder();
        var header = new PEHeaderBuilder(imageCharacteristics: Characteristics.Dll);
        new ManagedPEBuilder(header, new MetadataRootBuilder(Data, suppressValidation: true), _code).Serialize(image);
        return new MemoryStream(image.ToArray());
    }

    private StringHandle Text(string text) => Data.GetOrAddString(text);
}
