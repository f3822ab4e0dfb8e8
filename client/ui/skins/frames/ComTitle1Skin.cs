using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A title bar with a back and an info button.</summary>
public class ComTitle1Skin(SceneObject viewObj) : ComTitleSkin(viewObj, backHint: 0, infoHint: 1)
{
    public readonly Label? label = viewObj.Part<Label>("label", 2);

    public SceneObject? BackSceneObject => back;

    public void SetTitle(string text) => label.Show(text);
}
