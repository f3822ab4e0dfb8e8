using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Provides the parts of a template by name to a view in the scripts, and passes the template's input events on to that view.
/// </summary>
public class ScriptViewSkin : Component
{
    [Authored]
    public class SkinSingleProperty
    {
        public string propName = "";
        public EngineObject? propVal;
        public bool generateScript = true;
    }

    [Authored]
    public class SkinMultipleProperty
    {
        public string propName = "";
        public EngineObject?[]? propVal;
        public bool generateScript = true;
    }

    [NotAuthored] public EventListener.VoidCall? onClick;
    [NotAuthored] public EventListener.BoolCall? onPress;
    [NotAuthored] public EventListener.FloatCall? onScroll;
    [NotAuthored] public EventListener.VectorCall? onDrag;
    [NotAuthored] public EventListener.VoidCall? onDragStart, onDragEnd;

    /// <summary>Whether clicks, presses and the mouse wheel are not passed on to the view. Drags always are.</summary>
    public bool messageDisabled;

    /// <summary>The view that uses this template.</summary>
    [NotAuthored] public object? bindData;

    public string exportId = "", exportPath = "";
    public ExportType exportType;
    public List<SkinSingleProperty> singlePropList = [];
    public List<SkinMultipleProperty> multiplePropList = [];

    public bool isColliderEnabled => !messageDisabled && GetComponent<Collider>() is { Enabled: true };

    /// <param name="predicateIndex">The expected index in the list. If the property is not there, the whole list is searched.</param>
    public EngineObject? GetSingleProperty(string propName, int predicateIndex = -1) =>
        Find(singlePropList, propName, predicateIndex, static entry => entry.propName)?.propVal;

    /// <summary>Returns a new array of the given element type. An element of another type causes an error.</summary>
    public Array? GetMultipleProperty(string propName, Type propType, int predicateIndex = -1)
    {
        if (Find(multiplePropList, propName, predicateIndex, static entry => entry.propName)?.propVal is not { } found) return null;
        var typed = Array.CreateInstance(propType, found.Length);
        for (int i = 0; i < found.Length; i++) typed.SetValue(found[i], i);
        return typed;
    }

    private static T? Find<T>(List<T>? list, string name, int hint, Func<T, string> nameOf) where T : class
    {
        if (list == null) return null;
        if (hint >= 0 && hint < list.Count && nameOf(list[hint]) == name) return list[hint];
        foreach (var entry in list)
            if (nameOf(entry) == name) return entry;
        return null;
    }

    private void OnClick()
    {
        if (isColliderEnabled) onClick?.Invoke(SceneObject);
    }

    private void OnPress(bool isPressed)
    {
        if (isColliderEnabled) onPress?.Invoke(SceneObject, isPressed);
    }

    private void OnScroll(float delta)
    {
        if (isColliderEnabled) onScroll?.Invoke(SceneObject, delta);
    }

    private void OnDrag(Vector2 delta) => onDrag?.Invoke(SceneObject, delta);
    private void OnDragStart() => onDragStart?.Invoke(SceneObject);
    private void OnDragEnd() => onDragEnd?.Invoke(SceneObject);
}
