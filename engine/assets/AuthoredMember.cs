using System;
using System.Collections;
using System.Reflection;

namespace Cinderhold.Engine;

/// <summary>A field or property whose value templates and data assets can set.</summary>
public sealed class AuthoredMember
{
    internal AuthoredMember(MemberInfo info)
    {
        Info = info;
        Type = info is FieldInfo field ? field.FieldType : ((PropertyInfo)info).PropertyType;
    }

    public string Name => Info.Name;
    public Type Type { get; }
    public MemberInfo Info { get; }

    /// <summary>Whether the member holds a list that cannot be replaced, only refilled.</summary>
    internal bool IsFixedList => Info is FieldInfo { IsInitOnly: true } or PropertyInfo { CanWrite: false };

    public object? Get(object of) => Info is FieldInfo field ? field.GetValue(of) : ((PropertyInfo)Info).GetValue(of);

    public void Set(object of, object? value)
    {
        if (IsFixedList)
        {
            var list = (IList)Get(of)!;
            list.Clear();
            foreach (var item in (IEnumerable?)value ?? Array.Empty<object>()) list.Add(item);
        }
        else if (Info is FieldInfo field) field.SetValue(of, value);
        else ((PropertyInfo)Info).SetValue(of, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
