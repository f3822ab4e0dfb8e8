using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Hands the calls of clips on to whoever is set here.</summary>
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

    /// <summary>The one in an object or below it.</summary>
    /// <param name="addNew">Without one, it is put beside the animator.</param>
    public static AnimationEventListener? Get(SceneObject sceneObject, bool addNew = false)
    {
        var found = sceneObject.GetComponentInChildren<AnimationEventListener>();
        if (found != null || !addNew) return found;
        if (sceneObject.GetComponentInChildren<Animator>() is { } animator) return animator.AddComponent<AnimationEventListener>();
        Log.Error("Can't find a child with Aniamtor.");
        return null;
    }
}
