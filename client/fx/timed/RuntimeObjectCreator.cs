using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Creates a copy of a template as a child of its object.</summary>
public class RuntimeObjectCreator : Component
{
    public SceneObject? template;
    private SceneObject? _runtimeInst;

    private void OnFirstFrame()
    {
        if (template == null) return;
        _runtimeInst = EngineObject.Copy(template);
        if (!_runtimeInst.ActiveSelf) _runtimeInst.SetActive(true);
        _runtimeInst.Transform.SetParent(Transform, keepWorldPlacement: false);
    }

    private void OnObjectDestroyed()
    {
        if (_runtimeInst != null) _runtimeInst.Destroy();
    }
}
