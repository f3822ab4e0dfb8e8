using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The parts of the icon of a piece of equipment.</summary>
public class ComIconEquipSkin(SceneObject viewObj) : BaseScriptView(viewObj)
{
    public readonly SpriteWidget? quality = viewObj.Part<SpriteWidget>("quality", 0), icon = viewObj.Part<SpriteWidget>("icon", 1);
    public readonly Label? levelLabel = viewObj.Part<Label>("levelLabel", 2);
    public readonly SpriteWidget? typeBg = viewObj.Part<SpriteWidget>("typeBg", 3), type = viewObj.Part<SpriteWidget>("type", 4);
}
