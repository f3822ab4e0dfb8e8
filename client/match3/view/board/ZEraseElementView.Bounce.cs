using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The animations of a piece that lands, and of a piece that cannot be moved in the direction of a swap.
public partial class ZEraseElementView
{
    private const float HalfCell = ZEraseDefine.CELL_SIZE / 2f;

    /// <summary>The divisor for the speed of a fall, to which the tuning values refer.</summary>
    private const float SpeedUnit = 80;

    /// <summary>Squeezes the piece on the ground and lets it bounce once. Faster pieces bounce higher.</summary>
    public void DoBounce(float speed)
    {
        EndBounce();
        if (_content is not { } content || _root is not { } root) return;

        var config = ZEraseConfig.segConfig;
        float step = config.SecPerSeg;
        bool special = ZEraseDefine.IsSpecialElement(_element.group);
        var scale = special ? config.SPECIAL_BOUNCE_MOVE_SCALE : config.NORMAL_BOUNCE_MOVE_SCALE;
        float squeeze = step * (special ? config.SPECIAL_BOUNCE_TIME : config.NORMAL_BOUNCE_TIME);
        float stretch = step * (special ? config.SPECIAL_BOUNCE_RESET_TIME : config.NORMAL_BOUNCE_RESET_TIME);
        float hop = Math.Min(speed / SpeedUnit / (special ? config.SPECIAL_BOUNCE_TIME_PARAM : config.NORMAL_BOUNCE_TIME_PARAM),
            step * (special ? config.SPECIAL_BOUNCE_MAX_TIME : config.NORMAL_BOUNCE_MAX_TIME));
        float height = special
            ? Math.Min((speed / config.SPECIAL_BOUNCE_HEIGHT_PARAM + config.SPECIAL_BOUNCE_HEIGHT_PARAM2) / SpeedUnit, config.SPECIAL_BOUNCE_MAX_HEIGHT)
            : Math.Min((speed / config.NORMAL_BOUNCE_HEIGHT_PARAM + config.NORMAL_BOUNCE_HEIGHT_PARAM2) / SpeedUnit, config.NORMAL_BOUNCE_MAX_HEIGHT);

        // The drop direction is the side from which new pieces come, so pieces land on the opposite side.
        var from = ZEraseManager.Instance.eraseController?.eraseMap?.dropDirection ?? ZDirection.TOP;
        var up = from is ZDirection.LEFT or ZDirection.RIGHT or ZDirection.TOP or ZDirection.BOTTOM ? ZEraseDefine.DirectionToVec(from) : Vector2.Zero;
        if (from is ZDirection.LEFT or ZDirection.RIGHT) scale = new Vector2(scale.Y, scale.X);

        // The content's origin is moved to the edge of the cell, so that the piece is squeezed toward that edge. The picture is
        // moved back by the same distance.
        var foot = new Vector3(-up * HalfCell, 0);
        content.LocalPosition += foot;
        root.LocalPosition -= foot;
        _bounceSequence = Tweens.Sequence()
            .Append(content.TweenScale(new Vector3(scale, 0), squeeze))
            .Append(content.TweenScale(Vector3.One, stretch))
            .AppendCallback(ResetRootPos)
            .Append(content.DOLocalMove(up * height, hop))
            .Append(content.DOLocalMove(Vector2.Zero, hop))
            .WithLink(SceneObject);
    }

    /// <summary>Ends the bounce. If it was still running, its transforms are reset.</summary>
    public void EndBounce()
    {
        if (_bounceSequence is { IsComplete: false } bounce)
        {
            bounce.Kill();
            ResetPlace(_content);
            ResetPlace(_root);
        }
        _bounceSequence = null;
    }

    /// <summary>Plays the animation for a swap toward an obstacle that cannot be swapped.</summary>
    public virtual void PlayHitWallAnim(ZDirection dir)
    {
        if (_content is not { } content || ZTableManager.Instance.GetM3ElementByID(_element.name) is not { CanSwap: 1 }) return;
        EndHitWallAnim();
        var config = ZEraseConfig.segConfig;
        var bump = Tweens.Sequence();
        foreach (var param in config.HIT_WALL_PARAM)
        {
            Vector2 offset = param.HIT_WALL_OFFSET, scale = param.HIT_WALL_SCALE;
            if (dir is ZDirection.TOP or ZDirection.BOTTOM) (offset, scale) = (new(offset.Y, offset.X), new(scale.Y, scale.X));
            if (dir is ZDirection.LEFT or ZDirection.BOTTOM) offset = -offset;
            float seconds = param.HIT_WALL_TIME * config.SecPerSeg;
            bump.Append(content.DOLocalMove(offset, seconds)).Join(content.TweenScale(new Vector3(scale, 0), seconds));
        }
        _hitWallSequence = bump.WithLink(SceneObject).OnKill(ResetRootPos);
    }

    public virtual void EndHitWallAnim()
    {
        _hitWallSequence?.Kill();
        _hitWallSequence = null;
        if (_content is { } content) Tweens.Kill(content);
        ResetRootPos();
    }
}
