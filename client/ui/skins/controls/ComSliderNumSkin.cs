using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A slider that shows its number.</summary>
public class ComSliderNumSkin(SceneObject viewObj) : ComSliderSkin(viewObj)
{
    public readonly Label? countLabel = viewObj.Part<Label>("countLabel", 4);

    public void SetCount(int count) => countLabel.Show(count);
}
