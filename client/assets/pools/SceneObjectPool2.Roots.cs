using Cinderhold;
using Cinderhold.Engine;

namespace Drowsel.Util;

// The parents of unused objects, and the pool's own templates. They are created when needed, and again if they were destroyed.
public partial class SceneObjectPool2
{
    private SceneObject? _emptyGOTemplate;
    private UIFollowTarget? _uiFollowTemplate;
    private Transform? _uiPoolParent, _poolParent;

    public Transform poolParent
    {
        get
        {
            if (_poolParent == null)
            {
                var root = new SceneObject("[Pool]");
                root.KeepAcrossScenes();
                _poolParent = root.Transform;
            }
            return _poolParent!;
        }
    }

    /// <summary>The parent for objects of the interface, which keep their scale there.</summary>
    public Transform uiPoolParent
    {
        get
        {
            if (_uiPoolParent == null)
            {
                var root = new SceneObject("[UIPool]");
                if (UIContainer.effectLayer is { IsDestroyed: false } layer)
                {
                    root.Transform.SetParent(layer.Transform, keepWorldPlacement: false);
                    root.Layer = layer.SceneObject.Layer;
                }
                CommonUtil.ResetTransform(root.Transform);
                _uiPoolParent = root.Transform;
            }
            return _uiPoolParent!;
        }
    }

    public SceneObject emptyGOTemplate
    {
        get
        {
            if (_emptyGOTemplate == null)
            {
                _emptyGOTemplate = new SceneObject("EmptyParent", active: false);
                _emptyGOTemplate.Transform.SetParent(poolParent, keepWorldPlacement: false);
            }
            return _emptyGOTemplate!;
        }
    }

    public UIFollowTarget uiFollowTemplate
    {
        get
        {
            if (_uiFollowTemplate == null)
            {
                var template = new SceneObject(FollowName, active: false);
                _uiFollowTemplate = template.AddComponent<UIFollowTarget>();
                template.Transform.SetParent(uiPoolParent, keepWorldPlacement: false);
            }
            return _uiFollowTemplate!;
        }
    }

    public Transform GetPoolParent(SceneObject pooled) => pooled.Layer == uiPoolParent.SceneObject.Layer ? uiPoolParent : poolParent;
}
