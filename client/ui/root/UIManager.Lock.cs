/*
 * Covers the interface with a collider on the effect layer for as long as lockCallers holds a
 * name. Lock builds the cover on first use and activates it, and Unlock deactivates it when the
 * last name is gone. ClearLock drops all names at once, and the cover is kept for reuse.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Blocks all touches on the interface while at least one lock is held.
public partial class UIManager
{
    private readonly HashSet<string> lockCallers = [];
    private SceneObject? lockObj;

    public void Lock(string caller)
    {
        if (lockObj == null)
        {
            lockObj = new SceneObject("LockObj") { Layer = effectLayer!.SceneObject.Layer };
            lockObj.Transform.SetParent(effectLayer.Transform, keepWorldPlacement: false);
            lockObj.Transform.LocalPosition = Vector3.Zero;
            lockObj.AddComponent<BoxCollider>().IsTrigger = true;
            var cover = lockObj.AddComponent<Widget>();
            cover.ColliderFollowsSize = true;
            cover.SetDimensions(3000, 5000);
            cover.ResizeCollider();
        }
        lockObj.SetActive(true);
        // A set holds a name once, so two locks by the same caller end with one Unlock.
        // Independent callers need different names.
        lockCallers.Add(caller);
    }

    public void Unlock(string caller)
    {
        if (lockCallers.Remove(caller) && lockCallers.Count == 0 && lockObj != null) lockObj.SetActive(false);
    }

    public static void ClearLock()
    {
        if (_instance == null) return;
        _instance.lockCallers.Clear();
        if (_instance.lockObj != null) _instance.lockObj.SetActive(false);
    }
}
