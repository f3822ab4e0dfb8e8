/*
 * Turns packed values into objects of the types that their members call for. ReadMembers takes
 * pairs of a name and a value, finds each member and passes its type to Read, which branches on
 * the kind byte; lists and records lead back to Read and ReadMembers. A value without a member to
 * go to is passed over by Skip. They share one position in _data, so a change to the layout of a
 * kind concerns Read and Skip alike.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Reads packed values as the types of the members that they are set on.</summary>
internal sealed class ValueReader(AssetContext context, Func<int, int, EngineObject?>? findPart = null)
{
    private const int DeepestNesting = 50;

    private readonly PackedReader _data = context.Data;
    /// <summary>
    /// Counts the levels open now, over nested calls of Read and Skip together, so that deeply
    /// nested data ends in a fault rather than a stack overflow.
    /// </summary>
    private int _depth;

    /// <summary>Sets the members that the data names. A value that does not fit its member is logged and skipped.</summary>
    public void ReadMembers(object? target, string what)
    {
        for (int left = _data.ReadCount(2); left > 0; left--)
        {
            string name = _data.ReadString();
            var member = target is null ? null : AuthoredType.Of(target.GetType()).Find(name);
            if (member == null)
            {
                // A null target stands for a component that could not be created. Its values must
                // still be passed over, or the next component would be read from the middle of
                // them.
                if (target is not null) Log.Warning($"{_data.Place}: {what} has no member '{name}'");
                Skip();
                continue;
            }
            object? value = Read(member.Type);
            // Only the setter is guarded: when it throws, the value has been consumed and the next
            // member can be read. A fault raised by Read above passes to the caller.
            try
            {
                // Null leaves a member of a value type, nullable ones included, as it was; a
                // member of a reference type is set to null.
                if (value != null || !member.Type.IsValueType) member.Set(target!, value);
            }
            catch (Exception exception)
            {
                Log.Error($"{_data.Place}: {what}.{name}: {exception.Message}");
            }
        }
    }

    public object? Read(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        var kind = (ValueKind)_data.ReadByte();
        switch (kind)
        {
            case ValueKind.Null: return null;
            case ValueKind.False or ValueKind.True: return Fit(kind == ValueKind.True, type);
            case ValueKind.Whole: return Fit(_data.ReadSigned(), type);
            case ValueKind.Float: return Fit(_data.ReadFloat(), type);
            case ValueKind.Double: return Fit(_data.ReadDouble(), type);
            case ValueKind.Text: return Fit(_data.ReadString(), type);
            case ValueKind.List or ValueKind.Record:
                if (++_depth > DeepestNesting) throw _data.Fault($"expected lists and records {DeepestNesting} deep at most");
                object value = kind == ValueKind.List ? ReadList(type) : ReadRecord(type);
                _depth--;
                return value;
            case ValueKind.Part:
                var part = findPart?.Invoke(_data.ReadBelow(int.MaxValue, "an object"), _data.ReadBelow(int.MaxValue, "a component"));
                return type.IsInstanceOfType(part) ? part : null;
            case ValueKind.Asset: return context.ReadReference(type);
            default: throw _data.Fault($"expected a value, got one of kind {(int)kind}");
        }
    }

    /// <summary>
    /// Converts what was read to what the member holds: a whole 3 becomes 3f for a float, or the
    /// enum value 3 for an enum. A whole 300 for a byte overflows and ends in a fault.
    /// </summary>
    private object Fit(object value, Type type)
    {
        if (type.IsInstanceOfType(value)) return value;
        try
        {
            return type.IsEnum ? Enum.ToObject(type, value) : Convert.ChangeType(value, type, null);
        }
        catch (Exception exception) when (exception is InvalidCastException or FormatException or OverflowException or ArgumentException)
        {
            throw _data.Fault($"expected a value of type {type.Name}, got '{value}'");
        }
    }

    private object ReadList(Type type)
    {
        int count = _data.ReadCount();
        if (AuthoredType.ItemOf(type) is not { } itemType) return ReadInOrder(type, count);
        // An item with only default values is written as empty but keeps its place in the list.
        if (type.IsArray)
        {
            var array = Array.CreateInstance(itemType, count);
            for (int i = 0; i < count; i++) array.SetValue(Read(itemType), i);
            return array;
        }
        var list = (IList)AuthoredType.Of(type).Make();
        // An empty item of a value type is made here, because a list of such items rejects null.
        // The array above needs no such step, as SetValue turns null into the type's zero value.
        for (int i = 0; i < count; i++) list.Add(Read(itemType) ?? (itemType.IsValueType ? AuthoredType.Of(itemType).Make() : null));
        return list;
    }

    private object ReadInOrder(Type type, int count)
    {
        // Most vectors have three components.
        if (type == typeof(Vector3) && count == 3) return new Vector3(ReadNumber(), ReadNumber(), ReadNumber());
        if (type == typeof(Vector2) && count == 2) return new Vector2(ReadNumber(), ReadNumber());
        if ((type == typeof(Color) || type == typeof(Color32)) && count == 4)
        {
            var color = new Color(ReadNumber(), ReadNumber(), ReadNumber(), ReadNumber());
            return type == typeof(Color) ? color : (Color32)color;
        }

        var members = AuthoredType.Of(type).Members;
        if (count > members.Count) throw _data.Fault($"expected at most {members.Count} members of a {type.Name}, got {count}");
        object record = AuthoredType.Of(type).Make();
        // Values follow the order of Members. With a count of 2 for a record of 5 members, the
        // last three keep what Make gave them, as does a member whose value is null.
        for (int i = 0; i < count; i++)
            if (Read(members[i].Type) is { } value) members[i].Set(record, value);
        return record;
    }

    private float ReadNumber() => (float)Read(typeof(float))!;

    private object ReadRecord(Type type)
    {
        string name = _data.ReadString();
        // An empty name keeps the member's own type. A named class must be assignable to it, so a
        // member of a base type can hold a derived class.
        if (name != "")
        {
            var named = AssetReaders.TypeOf(name);
            if (!type.IsAssignableFrom(named)) throw _data.Fault($"expected a {type.Name}, got a {name}");
            type = named;
        }
        object record = AuthoredType.Of(type).Make();
        ReadMembers(record, type.Name);
        return record;
    }

    /// <summary>
    /// Consumes one value without making it. Each call counts as a level, plain values included.
    /// </summary>
    private void Skip()
    {
        if (++_depth > DeepestNesting) throw _data.Fault($"expected lists and records {DeepestNesting} deep at most");
        switch ((ValueKind)_data.ReadByte())
        {
            case ValueKind.Null or ValueKind.False or ValueKind.True: break;
            case ValueKind.Float: _data.ReadBytes(4); break;
            case ValueKind.Double: _data.ReadBytes(8); break;
            // A text takes one unsigned number here, and so do the names of records and members
            // below.
            case ValueKind.Whole or ValueKind.Text: _data.ReadUnsigned(); break;
            case ValueKind.Part or ValueKind.Asset:
                _data.ReadUnsigned();
                _data.ReadUnsigned();
                break;
            case ValueKind.List:
                for (int left = _data.ReadCount(); left > 0; left--) Skip();
                break;
            case ValueKind.Record:
                _data.ReadUnsigned();
                for (int left = _data.ReadCount(2); left > 0; left--)
                {
                    _data.ReadUnsigned();
                    Skip();
                }
                break;
            case var kind: throw _data.Fault($"expected a value, got one of kind {(int)kind}");
        }
        _depth--;
    }
}
