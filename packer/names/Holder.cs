using System.Reflection;

namespace Cinderhold.Packer;

public enum HolderKind { Literal, Beginning, Argument, Local, Array, Value }

/// <summary>
/// A place in code that can hold a value: a literal, a text that is put together and begins with a literal, an argument, variable or
/// array of a method, a field, or the result of a method.
/// </summary>
/// <param name="Member">The metadata token of the method or field.</param>
public readonly record struct Holder(Module Module, int Member, HolderKind Kind, int Number)
{
    public static Holder Literal(MethodBase method, int token) => new(method.Module, method.MetadataToken, HolderKind.Literal, token);

    /// <summary>Returns the holder for a text that is put together and begins with the given literal.</summary>
    public static Holder Beginning(Holder literal) => literal with { Kind = HolderKind.Beginning };

    /// <summary>Returns the holder for an argument. The target object of an instance method is argument 0.</summary>
    public static Holder Argument(MethodBase method, int number) => new(method.Module, method.MetadataToken, HolderKind.Argument, number);

    public static Holder Local(MethodBase method, int number) => new(method.Module, method.MetadataToken, HolderKind.Local, number);

    public static Holder Array(MethodBase method, int offset) => new(method.Module, method.MetadataToken, HolderKind.Array, offset);

    public static Holder Value(MemberInfo fieldOrMethod) => new(fieldOrMethod.Module, fieldOrMethod.MetadataToken, HolderKind.Value, 0);

    /// <summary>Returns the holder for a member that a template sets.</summary>
    public static Holder Authored(MemberInfo member) =>
        member is PropertyInfo { SetMethod: { } setter } ? Argument(setter, 1) : Value(member);
}
