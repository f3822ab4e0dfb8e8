using System;
using System.Reflection;

namespace Cinderhold.Engine;

/// <summary>A field or property that templates and data assets set.</summary>
public sealed class AuthoredMember
{
    internal AuthoredMember(MemberInfo info)
    {
        Info = info;
        Type = info is FieldInfo field ? field.FieldType : ((PropertyInfo)info).PropertyType;
    }

    public string Name => Info.Name;
    public Type Type { get; }
    internal MemberInfo Info { get; }

    public object? Get(object of) => Info is FieldInfo field ? field.GetValue(of) : ((PropertyInfo)Info).GetValue(of);

    public void Set(object of, object? value)
    {
        if (Info is FieldInfo field) field.SetValue(of, value);
        else ((PropertyInfo)Info).SetValue(of, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
