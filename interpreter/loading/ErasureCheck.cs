/*
 * Works through a queue of method bodies, each paired with the type arguments it runs with.
 * Non-generic types of the module fill the queue first, and reading a body adds the constructed
 * types and generic methods that it mentions, until nothing new turns up. The interface faults of
 * the collected types follow last, since bodies can add types up to the end. The collections fill
 * during enumeration and are not cleared, so a complete second pass needs a new instance.
 */
using System.Collections.Generic;
using System.Linq;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Cinderhold.Interpreter;

/// <summary>
/// Finds each "is", "as", "typeof" and "OfType" whose result could differ from that of native code: see
/// <see cref="ScriptType.IsErased"/>. The same goes for classes that native collections would compare in another way. Generic code is
/// checked for each list of type arguments that the assembly uses.
/// </summary>
internal sealed class ErasureCheck(ScriptModule module)
{
    // A generic method may call itself with ever deeper types. Deeper ones are checked when they run for the first time.
    private const int MostDepth = 4;

    private readonly Queue<(MethodDefinitionHandle Method, GenericContext Context)> _waiting = [];
    /// <summary>
    /// Holds type tokens as well as method tokens. They cannot clash, since the table is part of
    /// the token: type row 2 is 0x02000002, method row 2 is 0x06000002.
    /// </summary>
    private readonly HashSet<(int Token, string Arguments)> _seen = [];
    private readonly List<ScriptType> _types = [];

    private MetadataReader Reader => module.Reader;

    public IEnumerable<(string Where, string Fault)> Faults()
    {
        // Generic types are left out, as their arguments are unknown here. They are added once a
        // body or a base class names them with arguments.
        foreach (var type in Reader.TypeDefinitions.Select(module.TypeOf).Where(type => type.ArgumentCount == 0)) Add(type);
        while (_waiting.TryDequeue(out var next))
        {
            var method = Reader.GetMethodDefinition(next.Method);
            string owner = module.FullNameOf(method.GetDeclaringType()), name = Reader.GetString(method.Name);
            if (method.RelativeVirtualAddress == 0 || InlineArrays.IsAccessor(owner, name)) continue;
            foreach (var instruction in IlCode.Read(module.BodyOf(next.Method).GetILBytes() ?? []))
            {
                if (Read(instruction, next.Context) is { } erased) yield return ($"{owner}.{name}", erased.ErasureFault);
            }
        }
        foreach (var type in _types)
        {
            if (type.InterfaceFault is { } fault) yield return (type.FullName, fault);
        }
    }

    /// <returns>The type of an instruction that must not use it; null if the instruction is allowed.</returns>
    private ScriptType? Read(IlInstruction instruction, GenericContext context)
    {
        // A cast is not among these instructions, so castclass is not reported.
        if (instruction.Code is not (ILOpCode.Isinst or ILOpCode.Ldtoken or ILOpCode.Call or ILOpCode.Callvirt or ILOpCode.Newobj
            or ILOpCode.Ldftn or ILOpCode.Ldvirtftn)) return null;
        var handle = MetadataTokens.EntityHandle(instruction.Token);
        switch (handle.Kind)
        {
            case HandleKind.TypeDefinition or HandleKind.TypeSpecification:
                var type = module.ResolveType(handle, context);
                // The rule depends on the instruction: ldtoken needs a type with a reflection type
                // of its own, while isinst needs one that is not erased.
                return (instruction.Code == ILOpCode.Ldtoken ? !type.HasOwnReflectionType : type.IsErased) ? type : null;
            case HandleKind.MemberReference:
                var parent = Reader.GetMemberReference((MemberReferenceHandle)handle).Parent;
                // A member of a constructed type reveals that type. All its non-generic methods
                // are then queued, not just the one that is used.
                if (parent.Kind == HandleKind.TypeSpecification) Add(module.ResolveType(parent, context));
                return null;
            case HandleKind.MethodSpecification: return ReadCall(Reader.GetMethodSpecification((MethodSpecificationHandle)handle), context);
            // A call by plain method definition needs no work, as the callee was queued together
            // with its type.
            default: return null;
        }
    }

    private ScriptType? ReadCall(MethodSpecification call, GenericContext context)
    {
        // The arguments may name type parameters of the calling code, which the context replaces
        // by actual types.
        ScriptType[] arguments = [.. call.DecodeSignature(module.Types, context)];
        if (call.Method.Kind == HandleKind.MethodDefinition)
        {
            var called = (MethodDefinitionHandle)call.Method;
            // A generic type refers to its own methods by definition, so caller and callee share
            // the type arguments. If Box<int> calls its own M<string>, the method is added with
            // [int] and [string].
            bool isOfGenericType = module.TypeOf(Reader.GetMethodDefinition(called).GetDeclaringType()).ArgumentCount > 0;
            Add(called, isOfGenericType ? context.TypeArguments : [], arguments);
            return null;
        }
        var member = Reader.GetMemberReference((MemberReferenceHandle)call.Method);
        var owner = module.ResolveType(member.Parent, context);
        string name = Reader.GetString(member.Name);
        if (owner.Module == null)
        {
            string text = SignatureText.Of(name, member.DecodeMethodSignature(SignatureText.Provider, null));
            // Native methods are looked up on the generic definition, where the signature text
            // still has its type parameters.
            var native = NativeMembers.Find((owner.Definition ?? owner).Clr, text);
            if (native != null) NativeMembers.RequireConstructors(native, arguments);
        }
        // For types outside this module only the name is compared, and the first erased type
        // argument is the one reported.
        if (owner.Module != module) return name == nameof(Enumerable.OfType) ? arguments.FirstOrDefault(type => type.IsErased) : null;
        foreach (var method in Reader.GetTypeDefinition(owner.Handle).GetMethods())
        {
            // Signatures are not compared, so overloads of the same name are added too if they
            // have as many type parameters.
            if (Reader.StringComparer.Equals(Reader.GetMethodDefinition(method).Name, name)) Add(method, owner.Arguments, arguments);
        }
        return null;
    }

    private void Add(ScriptType type)
    {
        if (type.Module != module || !IsNew(type.Handle, type.Arguments)) return;
        _types.Add(type);
        var definition = Reader.GetTypeDefinition(type.Handle);
        // With no method arguments given, the other overload drops generic methods. Those wait for
        // a call that supplies arguments.
        foreach (var method in definition.GetMethods()) Add(method, type.Arguments, []);
        // For "class A : B<int>", this may be the only place that names B<int>.
        if (definition.BaseType.Kind == HandleKind.TypeSpecification) Add(module.ResolveType(definition.BaseType, type.Context));
    }

    private void Add(MethodDefinitionHandle method, ScriptType[] ofType, ScriptType[] ofMethod)
    {
        // The count is tested before IsNew, so that a method that does not fit is not recorded as
        // seen.
        if (Reader.GetMethodDefinition(method).GetGenericParameters().Count == ofMethod.Length && IsNew(method, [.. ofType, .. ofMethod]))
            _waiting.Enqueue((method, new GenericContext(ofType, ofMethod)));
    }

    /// <summary>
    /// The depth is tested first, so types that are too deep are not recorded: a depth of 4 passes
    /// and 5 does not. An empty list passes.
    /// </summary>
    private bool IsNew(EntityHandle handle, ScriptType[] arguments) =>
        arguments.All(type => type.GenericDepth <= MostDepth)
        && _seen.Add((MetadataTokens.GetToken(handle), string.Join<ScriptType>(',', arguments)));
}
