using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Follows falling pieces to show them.</summary>
public interface IFallWatcher
{
    void OnFallBegins(ZEraseElement element);

    /// <summary>It starts on a move. The speed is in pixels a second.</summary>
    void OnMoveBegins(ZEraseElement element, ZDropInfo.Move move, float speed);

    void OnLanded(ZEraseElement element, float speed);
}

// What runs in ticks beside the timeline. Matches wait for pieces to land and planes for their target, so none of it may
// depend on how often the screen is drawn.
public sealed partial class ZEraseFlow
{
    private readonly record struct DueCall(uint Tick, Action Call);

    private readonly List<DueCall> _calls = [];
    private readonly List<ZEraseElement> _falling = [];
    private uint _tick;

    /// <summary>Whether the next drop step has to look after falls. Only drop steps begin them.</summary>
    internal bool HasFallingPieces { get; set; }

    /// <summary>Shows the falls; none on a board without pictures.</summary>
    public IFallWatcher? FallWatcher { get; set; }

    /// <summary>Calls back after some ticks; at once for 0. Calls of one tick keep their order.</summary>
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

        // One drop step takes FALL_INTERVAL ticks, and speeds are given for a step. The last factor lets a piece arrive just
        // after the board has it there.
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

        // A new piece comes in from outside the board.
        move.triggered = true;
        var start = move.dropType == ZEraseDropType.GENERATE ? move.to + _eraseMap.dropDirection : move.from;
        drop.position = start.ToMapPosition();
        FallWatcher?.OnMoveBegins(element, move, drop.fallingSpeed);
    }
}
