namespace Cinderhold.Engine;

/// <summary>Finds the scene objects that a timeline refers to by name.</summary>
public interface IReferenceTable
{
    EngineObject? GetReference(string name);
}

/// <summary>The name of a scene object or component, which each director can assign differently.</summary>
[Authored]
public struct SceneReference
{
    public string Name;

    /// <summary>Returns null when the table has no matching object of this name.</summary>
    public readonly T? Resolve<T>(IReferenceTable? table) where T : EngineObject
    {
        var found = string.IsNullOrEmpty(Name) ? null : table?.GetReference(Name);
        if (found is T fitting) return fitting == null ? null : fitting;
        var owner = found is Component component ? component.SceneObject : found as SceneObject;
        if (owner == null) return null;
        return owner as T ?? (typeof(Component).IsAssignableFrom(typeof(T)) ? owner.GetComponent(typeof(T)) as T : null);
    }
}
