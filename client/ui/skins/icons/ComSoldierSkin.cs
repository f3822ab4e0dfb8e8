/*
 * Binds the parts of a soldier's icon at construction and passes sprite names straight to them.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A soldier's icon with its type and its level in Roman numerals.</summary>
public class ComSoldierSkin(SceneObject viewObj) : BaseScriptView(viewObj)
{
    public readonly SpriteWidget? bg = viewObj.Part<SpriteWidget>("bg", 0), head = viewObj.Part<SpriteWidget>("head", 1);
    public readonly SpriteWidget? type = viewObj.Part<SpriteWidget>("type", 2), lvBg = viewObj.Part<SpriteWidget>("lvBg", 3);
    public readonly Label? level = viewObj.Part<Label>("level", 4);

    /// <summary>
    /// The quality is shown by the background's sprite, not by a separate frame.
    /// </summary>
    public void SetQuality(string spriteName) => bg.Show(spriteName);
    public void SetHead(string spriteName) => head.Show(spriteName);
    public void SetType(string spriteName) => type.Show(spriteName);
    /// <summary>
    /// AtlasUtil converts the number to a string, and the label shows that instead of digits.
    /// </summary>
    public void SetLevel(int number) => level.Show(AtlasUtil.NumberToRomaAtlas(number));
}
