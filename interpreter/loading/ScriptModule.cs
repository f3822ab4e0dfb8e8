/*
 * Loads the image and optional symbols of a script assembly, and turns handles from its code into
 * types, methods and fields. The resolvers branch on the kind of handle, apply the caller's type
 * arguments, and send members of native types to the native lookup and others to the script type's
 * own lists. Script types are created once per definition and cached, so that they can be compared
 * by reference. Reads that may hit damaged metadata mostly go through one guard, which turns the
 * reader's exceptions into script errors.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Cinderhold.Interpreter;

/// <summary>A script assembly. Resolves the metadata tokens in its code.</summary>
internal sealed class ScriptModule
{
    /// <summary>
    /// Owns the memory that Reader points into, and serves method bodies and field data later, so
    /// it must live as long as the module.
    /// </summary>
    private readonly PEReader _image;
    /// <summary>
    /// Keeps the memory behind Symbols alive; null without symbols.
    /// </summary>
    private readonly MetadataReaderProvider? _symbolImage;
    /// <summary>
    /// Keyed by row in the type table, and used only under the lock on Domain.Sync.
    /// </summary>
    private readonly Dictionary<int, ScriptType> _types = [];
    /// <summary>
    /// Keyed by row in the member reference table, and guarded by a lock on the dictionary itself.
    /// </summary>
    private readonly Dictionary<int, MethodDefinitionHandle> _ownMembers = [];

    public ScriptModule(ScriptDomain domain, Stream assembly, Stream? symbols)
    {
        Domain = domain;
        Types = new TypeProvider(this);
        // The whole image is read at once, since the caller may close the stream before a method is called.
        _image = new PEReader(assembly, PEStreamOptions.PrefetchEntireImage | PEStreamOptions.LeaveOpen);
        if (!_image.HasMetadata) throw new ScriptException("the assembly has no metadata");
        Reader = _image.GetMetadataReader();
        // This has to come before any signature is decoded, because decoding recurses and a stack
        // overflow cannot be caught.
        SignatureNesting.Check(Reader);
        if (symbols == null) return;
        _symbolImage = MetadataReaderProvider.FromPortablePdbStream(symbols, MetadataStreamOptions.PrefetchMetadata | MetadataStreamOptions.LeaveOpen);
        Symbols = _symbolImage.GetMetadataReader();
    }

    public ScriptDomain Domain { get; }

    public MetadataReader Reader { get; }

    public MetadataReader? Symbols { get; }

    public TypeProvider Types { get; }

    public string NameOf(TypeDefinitionHandle type) => Reader.GetString(Reader.GetTypeDefinition(type).Name);

    public string FullNameOf(TypeDefinitionHandle type) => SignatureText.NameOf(Reader, type, "/");

    /// <summary>
    /// ToArray runs the query inside Guard. A lazy sequence would throw in the caller's loop
    /// instead, where nothing translates the exception.
    /// </summary>
    public IEnumerable<string> PropertiesOf(TypeDefinitionHandle type) =>
        Guard(() => Reader.GetTypeDefinition(type).GetProperties().Select(p => Reader.GetString(Reader.GetPropertyDefinition(p).Name)).ToArray());

    /// <summary>
    /// Requires a method with a body, so callers rule out the address 0 first. It is not guarded,
    /// so damage surfaces as the reader's own exception unless the caller guards.
    /// </summary>
    public MethodBodyBlock BodyOf(MethodDefinitionHandle method) => _image.GetMethodBody(Reader.GetMethodDefinition(method).RelativeVirtualAddress);

    /// <summary>Returns the constant data with which an array is initialized.</summary>
    public byte[] DataOf(FieldDefinitionHandle field)
    {
        var definition = Reader.GetFieldDefinition(field);
        // The compiler declares the field as a number, or as a struct with the length of the data.
        var signature = Reader.GetBlobReader(definition.Signature);
        signature.ReadSignatureHeader();
        // Gives the length of the data in bytes: 4 for an Int32 field, 12 for a struct whose
        // layout declares size 12. Other field types, and structs defined in another assembly,
        // give 0, which is refused below.
        int size = signature.ReadSignatureTypeCode() switch
        {
            SignatureTypeCode.Byte or SignatureTypeCode.SByte or SignatureTypeCode.Boolean => 1,
            SignatureTypeCode.Int16 or SignatureTypeCode.UInt16 or SignatureTypeCode.Char => 2,
            SignatureTypeCode.Int32 or SignatureTypeCode.UInt32 => 4,
            SignatureTypeCode.Int64 or SignatureTypeCode.UInt64 => 8,
            SignatureTypeCode.TypeHandle when signature.ReadTypeHandle() is { Kind: HandleKind.TypeDefinition } type =>
                Reader.GetTypeDefinition((TypeDefinitionHandle)type).GetLayout().Size,
            _ => 0,
        };
        int address = definition.GetRelativeVirtualAddress();
        // Without an address the block is empty, and the length test below then throws.
        var data = address == 0 ? default : _image.GetSectionData(address);
        // The block runs on to the end of its section, so more data than needed is normal. For a
        // size of 12 with 500 bytes left, just the first 12 are returned.
        if (size <= 0 || data.Length < size) throw new BadImageFormatException($"a field's data should have {size} bytes, and has {data.Length}");
        return data.GetReader(0, size).ReadBytes(size);
    }

    /// <summary>Whether this is the constructor by which the compiler makes a span of constant bytes from their address.</summary>
    public bool MakesSpanOfData(MemberReferenceHandle member) => Guard(() =>
    {
        var reference = Reader.GetMemberReference(member);
        // The kind of parent is tested first, since the cast below needs a type specification. The
        // signature must be exactly a pointer and a length, which tells this constructor from the
        // others of the type. StartsWith is used because the decoded text goes on with the type
        // argument.
        return reference is { Parent.Kind: HandleKind.TypeSpecification } && reference.GetKind() == MemberReferenceKind.Method
            && Reader.StringComparer.Equals(reference.Name, ".ctor")
            && reference.DecodeMethodSignature(SignatureText.Provider, null).ParameterTypes is ["System.Void*", "System.Int32"]
            && Reader.GetTypeSpecification((TypeSpecificationHandle)reference.Parent).DecodeSignature(SignatureText.Provider, null)
                .StartsWith(typeof(ReadOnlySpan<>).FullName!, StringComparison.Ordinal);
    });

    /// <summary>
    /// Returns the field of a trivial property accessor, whose code is "ldarg.0, ldfld, ret" or "ldarg.0, ldarg.1, stfld, ret".
    /// </summary>
    public ScriptField? FieldAccessedBy(ScriptMethod method)
    {
        // An abstract or extern accessor has no code to compare.
        if (Reader.GetMethodDefinition(method.Handle).RelativeVirtualAddress == 0) return null;
        return Guard(() =>
        {
            var body = BodyOf(method.Handle);
            var code = body.GetILReader();
            // One parameter means a setter; other methods are tested against the getter pattern.
            bool isSetter = method.ParameterCount == 1;
            // The length follows from the pattern: ldarg.0 and ret take one byte each and ldfld
            // five, which makes 7, and the setter's ldarg.1 makes 8. With the length fixed, the
            // reads below stay within the code. Each read moves the reader on, so their order must
            // match the order of the instructions.
            if (code.Length != (isSetter ? 8 : 7) || body.ExceptionRegions.Length > 0 || code.ReadByte() != (byte)ILOpCode.Ldarg_0) return null;
            if (isSetter && code.ReadByte() != (byte)ILOpCode.Ldarg_1) return null;
            if (code.ReadByte() != (byte)(isSetter ? ILOpCode.Stfld : ILOpCode.Ldfld)) return null;
            // Own is null for a native field, which the next test refuses.
            var field = ResolveField(MetadataTokens.EntityHandle(code.ReadInt32()), new GenericContext(method.DeclaringType.Arguments, method.Arguments)).Own;
            if (code.ReadByte() != (byte)ILOpCode.Ret || field is null or { IsStatic: true } or { IsConstant: true }) return null;
            // The types must be the same, not just compatible: a property of type object that
            // returns a string field has the same code, but gives null here. The second test makes
            // sure that a setter returns nothing and a getter something.
            return field.Type == (isSetter ? method.Parameters[0] : method.Result) && (method.Result.Kind == ValueKind.None) == isSetter ? field : null;
        });
    }

    /// <summary>Reads metadata, and reports damaged metadata as a <see cref="ScriptException"/>.</summary>
    public T Guard<T>(Func<T> read)
    {
        // Only the listed exceptions are translated. A ScriptException from within passes
        // unchanged, so guards can be nested without wrapping an error twice.
        try
        {
            return read();
        }
        catch (Exception e) when (e is BadImageFormatException or ArgumentOutOfRangeException or IndexOutOfRangeException
            or InvalidCastException or OverflowException)
        {
            throw new ScriptException($"the assembly is damaged: {e.Message}", e);
        }
    }

    /// <summary>Returns a type that the assembly defines; for a generic type its definition.</summary>
    public ScriptType TypeOf(TypeDefinitionHandle handle)
    {
        // The lock covers both lookup and creation, so two threads cannot create two ScriptType
        // objects for one row.
        lock (Domain.Sync)
        {
            int row = MetadataTokens.GetRowNumber(handle);
            // Rows count from 1, and 0 is the nil handle: with 5 types, rows 1 to 5 are valid.
            if (row == 0 || row > Reader.TypeDefinitions.Count) throw new ScriptException($"the assembly has no type {row}");
            if (!_types.TryGetValue(row, out var type)) _types[row] = type = new ScriptType(this, handle);
            return type;
        }
    }

    /// <summary>
    /// The context matters only for type specifications. A plain definition of a generic type comes
    /// back as the definition, without arguments.
    /// </summary>
    public ScriptType ResolveType(EntityHandle handle, GenericContext context) => handle.Kind switch
    {
        HandleKind.TypeDefinition => TypeOf((TypeDefinitionHandle)handle),
        HandleKind.TypeReference => Types.GetTypeFromReference(Reader, (TypeReferenceHandle)handle, 0),
        HandleKind.TypeSpecification => Guard(() => Reader.GetTypeSpecification((TypeSpecificationHandle)handle).DecodeSignature(Types, context)),
        _ => throw new ScriptException($"a type was expected, not a {handle.Kind}"),
    };

    /// <summary>
    /// A method definition is found by handle, a member reference by name and signature, and a
    /// method specification by resolving the method it names and then applying its type arguments.
    /// </summary>
    public ScriptMethod ResolveMethod(EntityHandle handle, GenericContext context)
    {
        switch (handle.Kind)
        {
            case HandleKind.MethodDefinition:
                {
                    var method = (MethodDefinitionHandle)handle;
                    var type = TypeOf(Guard(() => Reader.GetMethodDefinition(method).GetDeclaringType()));
                    // The code of a generic type refers to the type's own methods by their definition.
                    if (type.ArgumentCount > 0) type = Domain.Types.Construct(type, context.TypeArguments);
                    return Array.Find(type.Methods, m => m.Handle == method) ?? throw new ScriptException($"{type} has no such method");
                }
            case HandleKind.MethodSpecification:
                {
                    var (method, arguments) = Guard(() =>
                    {
                        var named = Reader.GetMethodSpecification((MethodSpecificationHandle)handle);
                        return (named.Method, named.DecodeSignature(Types, context));
                    });
                    // Without this test, a specification that names itself would make the method
                    // below call itself without end.
                    if (method.Kind == HandleKind.MethodSpecification) throw new ScriptException("a generic method was made generic twice");
                    // A native generic method gets its type arguments during the lookup, while a
                    // script's own method is first resolved and then instantiated.
                    if (method.Kind == HandleKind.MemberReference && Parent((MemberReferenceHandle)method, context) is { Module: null } native)
                        return NativeMethod((MemberReferenceHandle)method, native, [.. arguments]);
                    return ResolveMethod(method, context).Instantiate([.. arguments]);
                }
            case HandleKind.MemberReference:
                {
                    var reference = (MemberReferenceHandle)handle;
                    var type = Parent(reference, context);
                    // A type without a module is native.
                    return type.Module == null ? NativeMethod(reference, type, []) : OwnMethod(reference, type);
                }
            default:
                throw new ScriptException($"a method was expected, not a {handle.Kind}");
        }
    }

    /// <summary>Finds a field: either one of a script type or a native one.</summary>
    public (ScriptField? Own, FieldInfo? Native, ScriptType DeclaringType, ScriptType Type) ResolveField(EntityHandle handle, GenericContext context)
    {
        if (handle.Kind == HandleKind.FieldDefinition)
        {
            var definition = (FieldDefinitionHandle)handle;
            var type = TypeOf(Guard(() => Reader.GetFieldDefinition(definition).GetDeclaringType()));
            // As with methods, code inside a generic type names the type's own fields by
            // definition, so the caller's type arguments select the constructed type.
            if (type.ArgumentCount > 0) type = Domain.Types.Construct(type, context.TypeArguments);
            var field = Array.Find(type.Fields, f => f.Handle == definition) ?? throw new ScriptException($"{type} has no such field");
            return (field, null, type, field.Type);
        }
        if (handle.Kind != HandleKind.MemberReference) throw new ScriptException($"a field was expected, not a {handle.Kind}");
        var reference = Reader.GetMemberReference((MemberReferenceHandle)handle);
        string name = Guard(() => Reader.GetString(reference.Name));
        var parent = Parent((MemberReferenceHandle)handle, context);
        if (parent.Module != null)
        {
            // Fields are matched by name alone; the signature in the reference is not compared.
            var field = Array.Find(parent.Fields, f => f.Name == name) ?? throw new ScriptException($"{parent} has no field {name}");
            return (field, null, parent, field.Type);
        }
        // A field that does not exist and one that the bindings do not allow give the same error.
        if (NativeMembers.FindField(parent, name) is not { } native || !Domain.Bindings.Allows(parent.Clr, native.Field))
            throw new ScriptException($"{parent}.{name} is not bound for scripts");
        return (null, native.Field, parent, native.Type);
    }

    /// <summary>
    /// ResolveType throws if the parent is not a type, as with a reference whose parent is a method
    /// definition.
    /// </summary>
    public ScriptType Parent(MemberReferenceHandle reference, GenericContext context)
    {
        var parent = Guard(() => Reader.GetMemberReference(reference).Parent);
        return ResolveType(parent, context);
    }

    /// <summary>Returns the base class if it is one of those that mark structs, enums and delegates; otherwise null.</summary>
    public Type? NativeBaseNamed(TypeDefinitionHandle type)
    {
        // The base is compared by name, without resolving it. A generic base class is a type
        // specification and gives null, as does a missing base, which interfaces have.
        var named = Reader.GetTypeDefinition(type).BaseType;
        if (named.Kind != HandleKind.TypeReference) return null;
        return SignatureText.NameOf(Reader, (TypeReferenceHandle)named) switch
        {
            "System.ValueType" => typeof(ValueType),
            "System.Enum" => typeof(Enum),
            "System.MulticastDelegate" => typeof(MulticastDelegate),
            _ => null,
        };
    }

    private ScriptMethod OwnMethod(MemberReferenceHandle handle, ScriptType type)
    {
        // The cache holds the definition and not the ScriptMethod, because one reference in
        // generic code can stand for Box<int> in one call and Box<string> in the next. Both share
        // the definition, and the last line picks the method of the type at hand.
        int row = MetadataTokens.GetRowNumber(handle);
        MethodDefinitionHandle method;
        lock (_ownMembers)
        {
            if (!_ownMembers.TryGetValue(row, out method))
            {
                method = Guard(() =>
                {
                    var reference = Reader.GetMemberReference(handle);
                    // Both signatures are compared as text in which type parameters are not
                    // replaced, so the reference matches the definition whatever the type
                    // arguments are.
                    string wanted = SignatureText.Of(Reader.GetString(reference.Name), reference.DecodeMethodSignature(SignatureText.Provider, null));
                    // The type may belong to another module, so its methods and names are read
                    // with that module's reader, while the reference is read with this one's.
                    return type.Module!.Reader.GetTypeDefinition(type.Handle).GetMethods().FirstOrDefault(m =>
                    {
                        var candidate = type.Module.Reader.GetMethodDefinition(m);
                        return SignatureText.Of(type.Module.Reader.GetString(candidate.Name),
                            candidate.DecodeSignature(SignatureText.Provider, null)) == wanted;
                    });
                });
                // FirstOrDefault gives a nil handle if nothing matches. The error is thrown before
                // the cache is written, so a failure is not remembered.
                if (method.IsNil) throw new ScriptException($"{type} has no {Reader.GetString(Reader.GetMemberReference(handle).Name)} with these parameters");
                _ownMembers[row] = method;
            }
        }
        return Array.Find(type.Methods, m => m.Handle == method) ?? throw new ScriptException($"{type} has no such method");
    }

    private ScriptMethod NativeMethod(MemberReferenceHandle handle, ScriptType type, ScriptType[] arguments)
    {
        var reference = Reader.GetMemberReference(handle);
        string name = Guard(() => Reader.GetString(reference.Name));
        var signature = Guard(() => reference.DecodeMethodSignature(SignatureText.Provider, null));
        // The runtime provides an array's own methods, such as Get and Set, without a definition
        // to compare with, so the name and the number of parameters decide.
        return type.IsArray ? NativeMembers.OfArray(type, name, signature.ParameterTypes.Length)
            : NativeMembers.Find(type, name, SignatureText.Of(name, signature), arguments);
    }
}
