using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Creates and destroys the rows of a list.</summary>
public interface IItemRendererFactory
{
    IItemRenderer? CreateItem(SceneObject template);
    void DestroyItem(IItemRenderer? renderer);
}
