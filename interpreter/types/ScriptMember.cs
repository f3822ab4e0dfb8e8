using System;
using System.Reflection;
using System.Reflection.Metadata;

namespace Cinderhold.Interpreter;

/// <summary>A field of a script class that can be read and written by name.</summary>
public sealed class ScriptField
{
    private readonly FieldDefinition _definition;
    private ScriptType? _type;
    private int _offset = -1;

    internal ScriptField(ScriptType declaringType, FieldDefinitionHandle handle)
    {
        DeclaringType = declaringType;
        Handle = handle;
        _definition = declaringType.Module!.Reader.GetFieldDefinition(handle);
        Name = declaringType.Module.Reader.GetString(_definition.Name);
        if (!IsStatic && (declaringType.IsInterface || declaringType.IsDelegate))
            throw new ScriptException($"{declaringType} cannot have the field {Name}, since its objects belong to other types");
    }

    public string Name { get; }

    public ScriptType DeclaringType { get; }

    internal FieldDefinitionHandle Handle { get; }

    public ScriptType FieldType => Type;

    public bool IsStatic => (_definition.Attributes & FieldAttributes.Static) != 0;

    internal bool IsConstant => (_definition.Attributes & FieldAttributes.Literal) != 0;

    internal FieldDefinition Definition => _definition;

    internal ScriptType Type => _type ??= DeclaringType.Module!.Guard(() =>
        _definition.DecodeSignature(DeclaringType.Module.Types, DeclaringType.Context));

    /// <summary>The offset of the field in the object that contains it.</summary>
    internal int Offset
    {
        get
        {
            if (_offset < 0) DeclaringType.MeasureFields(IsStatic);
            return _offset;
        }
        set => _offset = value;
    }

    public object? GetValue(ScriptObject? instance) => SlotAccess.Load(Type, ref Memory.At(Holder(instance), Offset));

    public void SetValue(ScriptObject? instance, object? value) => SlotAccess.Store(Type, value, ref Memory.At(Holder(instance), Offset));

    private object Holder(ScriptObject? instance)
    {
        if (IsConstant) throw new FieldAccessException($"{DeclaringType}.{Name} is a constant");
        if (IsStatic)
        {
            DeclaringType.RunStaticConstructor();
            return DeclaringType.Statics;
        }
        if (instance == null) throw new NullReferenceException($"{DeclaringType}.{Name} needs an instance");
        return instance.Type.IsDerivedFrom(DeclaringType) ? instance : throw new InvalidCastException($"{instance.Type} has no {DeclaringType}.{Name}");
    }
}

/// <summary>A property of a script class that can be read and written by name.</summary>
public sealed class ScriptProperty
{
    private readonly ScriptMethod? _getter, _setter;

    internal ScriptProperty(string name, ScriptMethod? getter, ScriptMethod? setter)
    {
        Name = name;
        _getter = getter;
        _setter = setter;
    }

    public string Name { get; }

    public ScriptType PropertyType => _getter?.Result ?? _setter!.Parameters[^1];

    public bool IsStatic => (_getter ?? _setter)!.IsStatic;

    public bool CanRead => _getter != null;

    public bool CanWrite => _setter != null;

    public object? GetValue(ScriptObject? instance) => Call(_getter, instance);

    public void SetValue(ScriptObject? instance, object? value) => Call(_setter, instance, value);

    private object? Call(ScriptMethod? accessor, ScriptObject? instance, params object?[] args) =>
        (accessor ?? throw new MissingMethodException($"{Name} cannot be {(args.Length == 0 ? "read" : "written")}"))
            .DeclaringType.Domain.Invoke(accessor, instance, args);
}
