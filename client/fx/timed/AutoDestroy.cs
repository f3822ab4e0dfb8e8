/*
 * Registers the object with ResourceFacade at creation, counts from the first frame, and once
 * lifeTime has passed, removes the entry before it destroys the object.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Destroys its object after some seconds of real time.</summary>
public class AutoDestroy : Component
{
    public float lifeTime = 1;
    private double _elapseTime;

    private void OnCreated() => ResourceFacade.AddAutoUnloadObject(SceneObject);
    private void OnFirstFrame() => _elapseTime = Time.SinceStartup;

    private void OnFrame()
    {
        if (Time.SinceStartup - _elapseTime < lifeTime) return;
        ResourceFacade.RemoveAutoUnloadObject(SceneObject);
        ResourceFacade.Destroy(SceneObject);
    }
}
