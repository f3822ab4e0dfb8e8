/*
 * Fills a hero icon whose parts are looked up once in the constructor. Plain sprites and labels
 * are set directly, while the head and the type go through helpers that exist only if their
 * widgets were found. Dispose releases both helpers, after which SetHead and SetType do nothing.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A hero's head in the frame of a quality, with level and type.</summary>
public class ComHeroSkin : BaseScriptView
{
    public readonly SpriteWidget? quality, typeBg, type, bg;
    public readonly TextureWidget? head;
    public readonly Label? level;

    private AsyncTexture? _headLoader;
    private MultipleAtlasSpriteWrapper? _typeWrapper;

    public ComHeroSkin(SceneObject viewObj) : base(viewObj)
    {
        quality = viewObj.Part<SpriteWidget>("quality", 0);
        head = viewObj.Part<TextureWidget>("head", 1);
        level = viewObj.Part<Label>("level", 2);
        typeBg = viewObj.Part<SpriteWidget>("typeBg", 3);
        type = viewObj.Part<SpriteWidget>("type", 4);
        bg = viewObj.Part<SpriteWidget>("bg", 5);
        string[] atlases = [AtlasNameConst.HERO, AtlasNameConst.HERO2];
        if (head != null) _headLoader = new AsyncTexture(head);
        // The wrapper gets both hero atlases, so the caller of SetType passes only a sprite name.
        if (type != null) _typeWrapper = new MultipleAtlasSpriteWrapper(type, atlases);
    }

    public void SetQuality(string spriteName) => quality.Show(spriteName);
    public void SetTypeBg(string spriteName) => typeBg.Show(spriteName);
    public void SetHead(string path) => _headLoader?.path = path;
    public void SetLevel(int number) => level.Show(number);
    public void ShowLevel(bool shown) => level.SetActive(shown);
    public void SetType(string spriteName) => _typeWrapper?.spriteName = spriteName;

    public override void Dispose()
    {
        // The helpers are released before the base class and then cleared, so a second call does
        // not dispose them again.
        _headLoader?.Dispose();
        _typeWrapper?.Dispose();
        (_headLoader, _typeWrapper) = (null, null);
        base.Dispose();
    }
}
