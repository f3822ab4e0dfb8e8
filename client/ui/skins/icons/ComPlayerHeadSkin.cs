using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A player's head in its frame.</summary>
public class ComPlayerHeadSkin : BaseScriptView
{
    public readonly SpriteWidget? bg;
    public readonly TextureWidget? head;

    private AsyncTexture? _loader;

    public ComPlayerHeadSkin(SceneObject viewObj) : base(viewObj)
    {
        (bg, head) = (viewObj.Part<SpriteWidget>("bg", 0), viewObj.Part<TextureWidget>("head", 1));
        if (head != null) _loader = new AsyncTexture(head);
    }

    /// <summary>
    /// Shows a picture from the game's content by its path. Pictures from the web are not supported, and the other arguments are
    /// not used.
    /// </summary>
    public void SetHead(string? head, string? folder, bool isETC1)
    {
        if (!string.IsNullOrEmpty(head) && !ValidationUtil.IsUrl(head) && !ValidationUtil.IsWebHead(head)) _loader?.path = head;
    }

    public override void Dispose()
    {
        _loader?.Dispose();
        _loader = null;
        base.Dispose();
    }
}
