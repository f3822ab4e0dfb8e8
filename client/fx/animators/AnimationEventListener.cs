using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Receives the events of animation clips and passes them to its delegates.</summary>
public class AnimationEventListener : Component
{
    public delegate void VoidFrameEventDelegate();
    public delegate void FloatFrameEventDelegate(float value);
    public delegate void IntFrameEventDelegate(int value);
    public delegate void StringFrameEventDelegate(string value);
    public delegate void ObjectFrameEventDelegate(object value);

    public VoidFrameEventDelegate? onVoidFrame;
    public FloatFrameEventDelegate? onFloatFrame;
    public IntFrameEventDelegate? onIntFrame;
    public StringFrameEventDelegate? onStringFrame;
    public ObjectFrameEventDelegate? onObjectFrame;

    public void VoidFrameEvent() => onVoidFrame?.Invoke();
    public void FloatFrameEvent(float value) => onFloatFrame?.Invoke(value);
    public void IntFrameEvent(int value) => onIntFrame?.Invoke(value);
    public void StringFrameEvent(string value) => onStringFrame?.Invoke(value);
    public void ObjectFrameEvent(string value) => onObjectFrame?.Invoke(value);

    /// <summary>Finds the listener of an object or of its children.</summary>
    /// <param name="addNew">When there is no listener, one is added to the object of the animator.</param>
    public static AnimationEventListener? Get(SceneObject sceneObject, bool addNew = false)
    {
        var found = sceneObject.GetComponentInChildren<AnimationEventListener>();
        if (found != null || !addNew) return found;
        if (sceneObject.GetComponentInChildren<Animator>() is { } animator) return animator.AddComponent<AnimationEventListener>();
        Log.Error("Can't find a child with Aniamtor.");
        return null;
    }
}
