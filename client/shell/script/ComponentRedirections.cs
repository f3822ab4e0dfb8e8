using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Makes AddComponent, GetComponent and the like work with script classes. All script components have the same native class, so
/// these replacements compare the classes of their script objects.
/// </summary>
internal static class ComponentRedirections
{
    public static void Register(ScriptDomain domain)
    {
        foreach (var owner in new[] { typeof(SceneObject), typeof(Component) })
        {
            Register(domain, owner, nameof(SceneObject.AddComponent), (owner, type, _) => Add(owner!, type));
            Register(domain, owner, nameof(SceneObject.GetComponent), (owner, type, _) => First(Own(owner!), type));
            Register(domain, owner, nameof(SceneObject.GetComponents), (owner, type, _) => All(Own(owner!), type));
            Register(domain, owner, nameof(SceneObject.GetComponentInParent), (owner, type, inactive) => First(InParents(owner!, inactive), type));
            Register(domain, owner, nameof(SceneObject.GetComponentInChildren), (owner, type, inactive) => First(InChildren(owner!, inactive), type));
            Register(domain, owner, nameof(SceneObject.GetComponentsInChildren), (owner, type, inactive) => All(InChildren(owner!, inactive), type));
            // "typeof" gives the class of the script object, not that of the component.
            domain.RegisterRedirection(owner.GetMethod(nameof(SceneObject.GetComponent), [typeof(Type)]), (stack, top, _, _) =>
            {
                var (target, type) = (ObjectOf(stack.Read<object?>(top - 2))!, stack.Read<Type>(top - 1));
                object? found = target.GetComponent(type) ?? (object?)Own(target).Find(c => type.IsInstanceOfType(c.ScriptObject));
                stack.Release(top - 1);
                stack.Write(top - 2, found);
                return top - 1;
            });
        }
        Register(domain, typeof(Scenes), nameof(Scenes.FindFirst), (_, type, inactive) => First(Scenes.FindAll<ScriptAdaptorInstance>(inactive), type));
        Register(domain, typeof(Scenes), nameof(Scenes.FindAll), (_, type, inactive) => All(Scenes.FindAll<ScriptAdaptorInstance>(inactive), type));
        var getOrCreate = typeof(LuaHelper).GetMethod(nameof(LuaHelper.GetOrCreateComponent));
        domain.RegisterRedirectionForScriptTypes(getOrCreate, (stack, top, method, _) =>
        {
            var (owner, type) = (stack.Read<SceneObject>(top - 1), method.GenericArguments[0]);
            stack.Write(top - 1, First(Own(owner), type) ?? Add(owner, type));
            return top;
        });
    }

    private delegate object? Call(SceneObject? owner, ScriptType type, bool includeInactive);

    // Replaces all generic overloads. Their last parameter, if any, is the flag for inactive objects. One has a list before it, to which it
    // adds what it finds.
    private static void Register(ScriptDomain domain, Type owner, string name, Call call)
    {
        foreach (var native in owner.GetMethods().Where(m => m.Name == name && m.IsGenericMethod))
            domain.RegisterRedirectionForScriptTypes(native, (stack, top, method, _) =>
            {
                bool includeInactive = method.ParameterCount > 0 && stack.Read<bool>(top - 1);
                int first = top - method.ParameterCount - (method.IsStatic ? 0 : 1);
                var target = method.IsStatic ? null : stack.Read<object>(first) ?? throw new NullReferenceException();
                var list = method.ParameterCount > 1 ? stack.Read<IList>(first + 1) ?? throw new NullReferenceException() : null;
                for (int i = first; i < top; i++) stack.Release(i);
                var found = call(ObjectOf(target), method.GenericArguments[0], includeInactive);
                if (list == null)
                {
                    stack.Write(first, found);
                    return first + 1;
                }
                foreach (object component in (IList)found!) list.Add(component);
                return first;
            });
    }

    private static SceneObject? ObjectOf(object? target) => target as SceneObject ?? (target as Component)?.SceneObject;

    private static object Add(SceneObject owner, ScriptType type)
    {
        if (owner.AddComponent(type.NativeType) is not ILateAdaptor component)
            throw new InvalidOperationException($"{type} is no component that can be added to an object");
        component.Bind(type);
        return component;
    }

    private static List<ScriptAdaptorInstance> Own(SceneObject owner) => owner.GetComponents<ScriptAdaptorInstance>();

    private static List<ScriptAdaptorInstance> InChildren(SceneObject owner, bool includeInactive) =>
        owner.GetComponentsInChildren<ScriptAdaptorInstance>(includeInactive);

    private static IEnumerable<ScriptAdaptorInstance> InParents(SceneObject owner, bool includeInactive)
    {
        for (var at = owner.Transform; at != null; at = at.Parent)
        {
            if (!includeInactive && !at.SceneObject.ActiveInHierarchy) continue;
            foreach (var component in Own(at.SceneObject)) yield return component;
        }
    }

    private static object? First(IEnumerable<ScriptAdaptorInstance> components, ScriptType type) => components.FirstOrDefault(c => IsOf(c, type));

    private static IList All(IEnumerable<ScriptAdaptorInstance> components, ScriptType type)
    {
        var found = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(type.NativeType))!;
        foreach (var component in components)
            if (IsOf(component, type)) found.Add(component);
        return found;
    }

    private static bool IsOf(ScriptAdaptorInstance component, ScriptType type) => component.ScriptObject is { } script && type.IsInstance(script);
}
