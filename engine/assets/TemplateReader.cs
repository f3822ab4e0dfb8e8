using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Reads a template: first the tree of objects and components, then their values, which may refer to any of them.</summary>
internal sealed class TemplateReader(AssetContext context)
{
    private const int DeepestTree = 200;

    private readonly PackedReader _data = context.Data;
    private readonly List<(SceneObject Object, Component?[] Components)> _parts = [];

    public SceneObject Read()
    {
        var root = ReadObject(null, 0);
        // The template is registered before its values are read, since assets that it needs may refer back to it.
        context.Started(root);
        var values = new ValueReader(context, FindPart);
        foreach (var (part, components) in _parts)
            foreach (var component in components)
                values.ReadMembers(component, component is null ? "" : $"{part.Name}, {component.GetType().Name}");
        return root;
    }

    private SceneObject ReadObject(Transform? parent, int depth)
    {
        if (depth > DeepestTree) throw _data.Fault($"expected objects {DeepestTree} deep at most");
        string name = _data.ReadString(), transform = _data.ReadString();
        int layer = _data.ReadBelow(32, "a layer");
        bool active = _data.ReadByte() != 0;
        var made = new SceneObject(name, active, isTemplate: true, transform == "" ? typeof(Transform) : AssetReaders.TypeOf(transform)) { Layer = layer };
        if (parent is not null) made.Transform.Hang(parent);
        var at = made.Transform;
        at.LocalPosition = ReadVector(Vector3.Zero);
        at.LocalRotation = Rotation.FromEuler(ReadVector(Vector3.Zero));
        at.LocalScale = ReadVector(Vector3.One);

        // The transform is the first component. A component that cannot be created keeps its place, so that references stay valid.
        var components = new Component?[_data.ReadCount(2) + 1];
        components[0] = at;
        _parts.Add((made, components));
        for (int i = 1; i < components.Length; i++)
        {
            string type = _data.ReadString();
            bool enabled = _data.ReadByte() != 0;
            try
            {
                components[i] = made.Attach(AssetReaders.TypeOf(type));
                components[i]!.Enabled = enabled;
            }
            catch (Exception exception)
            {
                Log.Error($"{_data.Place}: {name}: {exception.Message}");
            }
        }
        for (int left = _data.ReadCount(8); left > 0; left--) ReadObject(at, depth + 1);
        return made;
    }

    private Vector3 ReadVector(Vector3 usual) => _data.ReadByte() == 0 ? usual : new Vector3(_data.ReadFloat(), _data.ReadFloat(), _data.ReadFloat());

    private EngineObject? FindPart(int number, int component)
    {
        if (number >= _parts.Count) throw _data.Fault($"expected an object below {_parts.Count}, got {number}");
        var (part, components) = _parts[number];
        if (component > components.Length) throw _data.Fault($"{part.Name}: expected a component up to {components.Length}, got {component}");
        return component == 0 ? part : components[component - 1];
    }
}
