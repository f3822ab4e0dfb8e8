using Cinderhold.Engine;

namespace Framework.MapEditorRuntime;

/// <summary>A tree or a stone that is hidden while another object is at its place.</summary>
public class Map2DCollider : Component
{
    /// <summary>The type. Only objects of type 0 are hidden.</summary>
    public int type;

    private Color initColor, hideColor;
    private SpriteRenderer? cacheSprit;
    private RigidBody? cacheRigidbody;
    private SceneObject? colliderGo;

    private void OnCreated()
    {
        (cacheSprit, cacheRigidbody) = (GetComponent<SpriteRenderer>(), GetComponent<RigidBody>());
        cacheRigidbody?.FreezeRotation = true;
        initColor = cacheSprit?.Color ?? Color.White;
        hideColor = initColor with { A = 0 };
    }

    private void OnTriggerEntered(Component other)
    {
        if (type != 0 || other.GetComponent<Map2DCollider>() != null) return;
        colliderGo = other.SceneObject;
        Paint(hideColor);
    }

    private void OnTriggerLeft(Component other)
    {
        if (type == 0 && other.SceneObject == colliderGo) Show();
    }

    // An object in a pool is not notified when the other object leaves. Without this reset, it would be invisible when it is used
    // again.
    private void OnDeactivated()
    {
        if (colliderGo is not null) Show();
    }

    private void Show()
    {
        colliderGo = null;
        Paint(initColor);
    }

    private void Paint(Color color)
    {
        if (cacheSprit != null) cacheSprit.Color = color;
    }
}
