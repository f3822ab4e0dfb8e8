using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A title bar that also shows the player's gems.</summary>
public class ComTitle2Skin(SceneObject viewObj) : ComTitleSkin(viewObj, backHint: 3, infoHint: 2)
{
    public readonly Label? titleLabel = viewObj.Part<Label>("titleLabel", 0), diamondLabel = viewObj.Part<Label>("diamondLabel", 1);

    public void SetTitle(string text) => titleLabel.Show(text);
    public void SetDiamond(string text) => diamondLabel.Show(text);
}
