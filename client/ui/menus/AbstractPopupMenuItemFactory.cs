/*
 * Loads a template and has the subclass make a menu item of it, and later disposes of the item and
 * unloads its object.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of factories that create menu items from a template.</summary>
public abstract class AbstractPopupMenuItemFactory : IPopupMenuItemFactory
{
    protected string _templatePath = "";

    protected AbstractPopupMenuItemFactory()
    {
    }

    protected AbstractPopupMenuItemFactory(string templatePath) => _templatePath = templatePath;

    public IPopupMenuItem CreateMenuItem() => DoCreateMenuItem(ResourceFacade.instance.LoadTemplate(_templatePath, false)!);

    public void DestroyMenuItem(IPopupMenuItem item)
    {
        // Read before Dispose, so that Unload gets the object whatever Dispose does to the item.
        var root = item.gameObject;
        BeforeDestroyMenuItem(item);
        item.Dispose();
        ResourceFacade.instance.Unload(root);
    }

    public abstract IPopupMenuItem DoCreateMenuItem(SceneObject template);

    public virtual void BeforeDestroyMenuItem(IPopupMenuItem item)
    {
    }
}
