using System;
using System.Globalization;
using System.Reflection;

namespace Cinderhold.Tests.Interpreter;

/// <summary>A method under the name of a derived type, as no compiler writes it.</summary>
internal sealed class InheritedMethod(Type owner, MethodInfo method) : MethodInfo
{
    public override Type DeclaringType => owner;
    public override Type ReflectedType => owner;
    public override Module Module => method.Module;
    public override int MetadataToken => method.MetadataToken;
    public override string Name => method.Name;
    public override Type ReturnType => method.ReturnType;
    public override ParameterInfo ReturnParameter => method.ReturnParameter;
    public override MethodAttributes Attributes => method.Attributes;
    public override CallingConventions CallingConvention => method.CallingConvention;
    public override RuntimeMethodHandle MethodHandle => method.MethodHandle;
    public override ICustomAttributeProvider ReturnTypeCustomAttributes => method.ReturnTypeCustomAttributes;
    public override ParameterInfo[] GetParameters() => method.GetParameters();
    public override Type[] GetGenericArguments() => [];
    public override MethodInfo GetBaseDefinition() => method.GetBaseDefinition();
    public override MethodImplAttributes GetMethodImplementationFlags() => method.GetMethodImplementationFlags();
    public override object[] GetCustomAttributes(bool inherit) => [];
    public override object[] GetCustomAttributes(Type attributeType, bool inherit) => [];
    public override bool IsDefined(Type attributeType, bool inherit) => false;
    public override object Invoke(object? target, BindingFlags flags, Binder? binder, object?[]? parameters, CultureInfo? culture) =>
        throw new NotSupportedException();
}
