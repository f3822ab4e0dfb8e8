using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Raises events for the engine's callbacks on an object, such as its activation.</summary>
public class BehaviourEventListener : Component
{
    public delegate void ObjectCall(SceneObject sceneObject);

    /// <summary>Data that the listeners can store with the object.</summary>
    public object? parameter { get; set; }

    public ObjectCall? onCreated { get; set; }
    public ObjectCall? onFirstFrame { get; set; }
    public ObjectCall? onFixedStep { get; set; }
    public ObjectCall? onFrame { get; set; }
    public ObjectCall? onLateFrame { get; set; }
    public ObjectCall? onActivated { get; set; }
    public ObjectCall? onDeactivated { get; set; }
    public ObjectCall? onObjectDestroyed { get; set; }
    public ObjectCall? onVisible { get; set; }
    public ObjectCall? onInvisible { get; set; }

    /// <summary>Returns the listener of an object and adds it if there is none.</summary>
    public static BehaviourEventListener Get(SceneObject of) => of.GetComponent<BehaviourEventListener>() ?? of.AddComponent<BehaviourEventListener>();

    private void OnCreated() => onCreated?.Invoke(SceneObject);
    private void OnFirstFrame() => onFirstFrame?.Invoke(SceneObject);
    private void OnFixedStep() => onFixedStep?.Invoke(SceneObject);
    private void OnFrame() => onFrame?.Invoke(SceneObject);
    private void OnLateFrame() => onLateFrame?.Invoke(SceneObject);
    private void OnActivated() => onActivated?.Invoke(SceneObject);
    private void OnDeactivated() => onDeactivated?.Invoke(SceneObject);
    private void OnObjectDestroyed() => onObjectDestroyed?.Invoke(SceneObject);
    private void OnSeen() => onVisible?.Invoke(SceneObject);
    private void OnUnseen() => onInvisible?.Invoke(SceneObject);
}
