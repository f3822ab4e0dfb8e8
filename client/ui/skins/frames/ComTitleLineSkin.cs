/*
 * Binds one label of the view at construction, and SetTitle writes through that reference.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A heading within a window.</summary>
public class ComTitleLineSkin(SceneObject viewObj) : BaseScriptView(viewObj)
{
    public readonly Label? label = viewObj.Part<Label>("label", 0);

    public void SetTitle(string text) => label.Show(text);
}
