using Cinderhold;
using Cinderhold.Engine;

/// <summary>Creates the rows of a list from a script class: <c>list.itemFactory = new RowFactory&lt;HeadRow&gt;()</c>.</summary>
public class RowFactory<T> : IItemRendererFactory where T : BaseScriptItemRendererView, new()
{
    public IItemRenderer CreateItem(SceneObject template)
    {
        var copy = EngineObject.Copy(template);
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
