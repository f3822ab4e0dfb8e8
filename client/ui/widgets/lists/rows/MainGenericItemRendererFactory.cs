using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Creates rows of one class of the client, each with a copy of the list's template.</summary>
public class MainGenericItemRendererFactory<T> : IItemRendererFactory where T : BaseScriptItemRendererView, new()
{
    public IItemRenderer? CreateItem(SceneObject template)
    {
        var copy = EngineObject.Copy(template);
        if (copy == null) return null;
        copy.SetActive(true);
        var row = new T();
        row.Replace(copy);
        return row;
    }

    public void DestroyItem(IItemRenderer? renderer)
    {
        if (renderer == null) return;
        var view = renderer.viewObject;
        renderer.Dispose();
        if (view != null) view.Destroy();
    }
}
