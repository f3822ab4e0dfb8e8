using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Gets the steps of falling pieces, to show them.</summary>
public interface IFallWatcher
{
    void OnFallBegins(ZEraseElement element);

    /// <summary>Called when a piece starts a move. The speed is in pixels per second.</summary>
    void OnMoveBegins(ZEraseElement element, ZDropInfo.Move move, float speed);

    void OnLanded(ZEraseElement element, float speed);
}

// Calls and falls that run in ticks beside the timeline. Matches wait for pieces to land and planes fly for a number of ticks, so
// none of this may depend on the frame rate.
public sealed partial class ZEraseFlow
{
    private readonly record struct DueCall(uint Tick, Action Call);

    private readonly List<DueCall> _calls = [];
    private readonly List<ZEraseElement> _falling = [];
    private uint _tick;

    /// <summary>Whether the next drop step must update falling pieces. Only drop steps start falls.</summary>
    internal bool HasFallingPieces { get; set; }

    /// <summary>Shows the falls; null for a board without pictures.</summary>
    public IFallWatcher? FallWatcher { get; set; }

    /// <summary>Calls back after a number of ticks, or immediately for 0. Calls of the same tick keep their order.</summary>
    public void After(uint ticks, Action call)
    {
        if (ticks == 0) call();
        else _calls.Add(new DueCall(_tick + ticks, call));
    }

    private void CallDue()
    {
        _tick++;
        for (int i = 0; i < _calls.Count;)
        {
            if (_calls[i].Tick > _tick)
            {
                i++;
                continue;
            }
            var call = _calls[i].Call;
            _calls.RemoveAt(i);
            ZTimelineExecutor.Guarded(call, static due => due());
        }
    }

    private void BeginFall(ZEraseElement element)
    {
        if (element.dropInfo.IsFollowed) return;
        element.dropInfo.IsFollowed = true;
        _falling.Add(element);
    }

    private void MoveFalling()
    {
        if (_falling.Count == 0) return;

        // The speeds are configured for one drop step, which takes FALL_INTERVAL ticks. The factor 0.97 lets the picture land just
        // after the piece has reached its cell in the rules.
        var config = ZEraseConfig.segConfig;
        float perSecond = 50f / config.FALL_INTERVAL * 0.97f;
        float first = perSecond * config.FALL_INIT_SPEED, most = perSecond * config.FALL_MAX_SPEED;
        float gain = Time.FixedDeltaTime * perSecond * config.FALL_ACCELERATION;

        int kept = 0;
        for (int i = 0; i < _falling.Count; i++)
        {
            var element = _falling[i];
            var drop = element.dropInfo;
            if (element.currentCell != null && drop.hasMove)
            {
                float before = Math.Max(first, drop.fallingSpeed);
                drop.fallingSpeed = Math.Min(most, before + gain);
                Move(element, Time.FixedDeltaTime * ((int)(before + drop.fallingSpeed) / 2));
            }
            drop.IsFollowed = element.currentCell != null && drop.hasMove;
            if (!drop.IsFollowed) continue;
            if (kept != i) _falling[kept] = element;
            kept++;
        }
        _falling.RemoveRange(kept, _falling.Count - kept);
    }

    private void Move(ZEraseElement element, float distance)
    {
        var drop = element.dropInfo;
        while (distance > 0 && drop.hasMove)
        {
            ref var move = ref drop.currentMove;
            if (!move.triggered) BeginMove(element, ref move);

            var target = move.to.ToMapPosition();
            float left = Vector2.Distance(drop.position, target);
            if (left >= distance)
            {
                drop.position = Vector2.Lerp(drop.position, target, distance / left);
                return;
            }

            distance -= left;
            drop.position = target;
            drop.FinishCurrentMove();
        }
        if (drop.hasMove) return;

        float speed = drop.fallingSpeed;
        drop.fallingSpeed = 0;
        drop.isDropState = false;
        element.FallEnd();
        FallWatcher?.OnLanded(element, speed);
    }

    private void BeginMove(ZEraseElement element, ref ZDropInfo.Move move)
    {
        var drop = element.dropInfo;
        if (!drop.isDropState)
        {
            drop.isDropState = true;
            FallWatcher?.OnFallBegins(element);
        }

        // A new piece starts outside the board.
        move.triggered = true;
        var start = move.dropType == ZEraseDropType.GENERATE ? move.to + _eraseMap.dropDirection : move.from;
        drop.position = start.ToMapPosition();
        FallWatcher?.OnMoveBegins(element, move, drop.fallingSpeed);
    }
}
