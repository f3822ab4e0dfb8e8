using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The cell of a goal: what to collect and how many are left.</summary>
public class ZEraseTargetUI : Component
{
    public SceneObject root = null!;
    public SpriteWidget icon = null!;
    public Label num = null!;

    /// <summary>The mark of a goal that is done.</summary>
    public SceneObject reach = null!;

    /// <summary>The count that it shows, or rolls to.</summary>
    [NotAuthored] public int DisplayNum;

    /// <summary>Rolls the number.</summary>
    public Tween? Tr;
    private MultipleAtlasSpriteWrapper? _spriteWrapper;

    public void SetTargetIcon(string path, float scale)
    {
        _spriteWrapper ??= new MultipleAtlasSpriteWrapper(icon, AtlasNameConst.MiniPuzzleTargetAtlas);
        _spriteWrapper.spriteName = path;
        icon.Transform.LocalScale = new Vector3(scale);
    }

    public bool IsFinish() => reach.ActiveSelf;

    protected void OnObjectDestroyed() => _spriteWrapper?.Dispose();
}
