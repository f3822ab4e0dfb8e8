using Cinderhold;
using Cinderhold.Engine;

/// <summary>Finds the button that a step of a guide names.</summary>
public static class GuideTarget
{
    /// <param name="path">A screen's template, then objects each at any depth below the one before: "BuildWindow/build_farm/advised".</param>
    /// <returns>Null unless it is shown, not under a window, and not scrolled out of its list.</returns>
    public static SceneObject? Find(string path)
    {
        string[] names = path.Split('/');
        var found = SceneObject.Find(names[0] + "(Clone)")?.Transform;
        if (found == null || PopupFacade.instance!.HasAnyPopup() && !found.IsChildOf(UIManager.instance!.popLayer!.Transform)) return null;
        for (int i = 1; i < names.Length && found != null; i++)
        {
            string name = names[i];
            found = found.GetComponentsInChildren<Transform>().Find(part => part.Name == name);
        }
        if (found == null) return null;
        return found.GetComponent<Widget>()?.panel is { } panel && !panel.IsVisible(found.Position) ? null : found.SceneObject;
    }
}
