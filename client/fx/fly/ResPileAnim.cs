using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A pile of resources whose pieces bounce one after another.</summary>
public class ResPileAnim : Component
{
    private const float Step = 0.05f, Height = 0.004f, BounceTime = 0.1f;

    public List<Transform>? res = [];
    [Authored] protected int _maxCount = 12;
    private TweenSequence? _seq;

    public void PlayPileAnim()
    {
        _seq?.Kill(complete: true);
        _seq = null;
        if (res == null) return;
        _seq = Tweens.Sequence();
        for (int i = 0; i < res.Count; i++)
            if (res[i] != null) _seq.Insert(i * Step, res[i].TweenLocalZ(res[i].LocalPosition.Z + Height, BounceTime).WithLoops(2, LoopKind.Yoyo));
    }

    public void Dispose()
    {
        foreach (var piece in res ?? [])
            if (piece != null) ResourceFacade.Destroy(piece.SceneObject);
        res = null;
    }
}
