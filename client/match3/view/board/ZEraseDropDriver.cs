using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Displays falling pieces. The rules move the pieces in ticks, so that a battle does not depend on the frame rate; this class
/// interpolates their positions between the ticks, fades them in and out, and plays their landing.
/// </summary>
public class ZEraseDropDriver : Component, IFallWatcher
{
    private struct Fall
    {
        public ZEraseElement Element;

        /// <summary>The positions at the last two ticks, between which the view moves.</summary>
        public Vector2 From, To;

        /// <summary>The speed in pixels per second when the piece landed; 0 while it is still falling.</summary>
        public float LandingSpeed;

        /// <summary>Whether the landing is played at the next tick.</summary>
        public bool IsLanding;
    }

    /// <summary>The first step of a move, in which spawners play their animation and a piece enters a worm hole.</summary>
    private const int FirstState = 1;

    public SceneObject? BlackBg, MatchBg;
    public ClipPlayer? MatchMaskAnim;

    private readonly List<Fall> _falls = [];
    private float _initSpeed, _maxSpeed, _accelerate;
    private float _sinceTick;
    private ZEraseMap? _map;
    private ZEraseMapBoard _mapBoard = null!;

    /// <summary>Prepares the driver for a page of the board.</summary>
    public void Init(ZEraseMap map, ZEraseMapBoard mapBoard, ZMapLevelType battleType, bool showBg)
    {
        (_map, _mapBoard) = (map, mapBoard);
        _falls.Clear();
        var config = ZEraseConfig.segConfig;
        float perSecond = 50f / config.FALL_INTERVAL * 0.97f;
        _initSpeed = perSecond * config.FALL_INIT_SPEED;
        _maxSpeed = perSecond * config.FALL_MAX_SPEED;
        _accelerate = perSecond * config.FALL_ACCELERATION;
        if (MatchBg != null) MatchBg.SetActive(showBg);
        if (BlackBg != null) BlackBg.SetActive(battleType is ZMapLevelType.Boss or ZMapLevelType.Zombie);
    }

    /// <summary>Ends all falls at once.</summary>
    public void ClearAllDrop()
    {
        if (_map == null) return;
        foreach (var cell in _map.GetAllCell())
            if (cell?.Object is { dropInfo.hasMove: true } element)
                element.dropInfo.Clear();
        _falls.Clear();
    }

    public ZEraseElement? GetDropControlElement(ZEraseCell cell) => cell.Object;

    /// <summary>Moves the piece of a cell to a position on its path.</summary>
    public void MoveToPositionWithOtherLayers(ZEraseElement element, Vector2 position)
    {
        if (_map?.GetCell(element.coordinate)?.Object is not { } piece) return;
        piece.dropInfo.position = position;
        Place(piece, position);
    }

    /// <summary>Returns the time in seconds that a falling piece needs for a distance in pixels, including its acceleration.</summary>
    public float CalculateTime(float speed, float s) =>
        speed >= _maxSpeed ? s / speed : (MathF.Sqrt(speed * speed + 2 * _accelerate * s) - speed) / _accelerate;

    public void DoAlpha(ZEraseCell c, float from, float to, float duration) => Fade(c.Object, from, to, duration);

    public bool IsYDirection() => _map?.dropDirection is ZDirection.TOP or ZDirection.BOTTOM;

    public void DoMaskAnim()
    {
        if (MatchMaskAnim != null) MatchMaskAnim.Play();
    }

    public void OnFallBegins(ZEraseElement element)
    {
        if (element.view != null) element.view.PlayFallingAnim();
    }

    public void OnMoveBegins(ZEraseElement element, ZDropInfo.Move move, float speed)
    {
        float seconds = CalculateTime(speed, ZEraseDefine.CELL_SIZE);
        switch (move.dropType)
        {
            case ZEraseDropType.AIR or ZEraseDropType.TRANS:
                bool isGoing = move.state == FirstState;
                Fade(element, isGoing ? 1 : 0, isGoing ? 0 : 1, seconds);
                if (move.dropType == ZEraseDropType.TRANS) _mapBoard.currentMapGrid.groundView.GetWormHoleView(isGoing ? move.from : move.to)?.PlayEffect();
                break;
            case ZEraseDropType.GENERATE:
                Fade(element, 0, 1, seconds);
                if (move.state == FirstState) _mapBoard.GetSpecialCreator(move.to)?.GetComponent<ClipPlayer>()?.Play("SpecialCreator_anima");
                break;
        }
        Follow(element);
    }

    public void OnLanded(ZEraseElement element, float speed)
    {
        int at = Follow(element);
        _falls[at] = _falls[at] with { From = _falls[at].To, To = element.dropInfo.position, LandingSpeed = speed };
    }

    // This runs after the battle's own tick, since the battle was created before the board.
    protected void OnFixedStep()
    {
        _sinceTick -= Time.FixedDeltaTime;
        for (int i = _falls.Count - 1; i >= 0; i--)
        {
            var fall = _falls[i];
            if (fall.IsLanding) Land(fall);
            bool isStopped = fall.LandingSpeed == 0 && !fall.Element.dropInfo.hasMove;
            if (fall.IsLanding || isStopped || fall.Element.currentCell == null) _falls.RemoveAt(i);
            else if (fall.LandingSpeed > 0) _falls[i] = fall with { IsLanding = true };
            else _falls[i] = fall with { From = fall.To, To = fall.Element.dropInfo.position };
        }
    }

    protected void OnFrame()
    {
        _sinceTick += Time.DeltaTime;
        float part = Math.Clamp(_sinceTick / Time.FixedDeltaTime, 0, 1);
        foreach (var fall in _falls) Place(fall.Element, Vector2.Lerp(fall.From, fall.To, part));
    }

    private void Land(Fall fall)
    {
        Place(fall.Element, fall.To);
        if (fall.Element.view is { } view && view != null) view.PlayFallEndAnim(fall.LandingSpeed, _map!.collectPoints.Contains(fall.Element.coordinate));
    }

    /// <summary>
    /// Returns the index of the element's fall and adds the fall if there is none. A continued fall starts at its last position,
    /// unless the piece has reappeared elsewhere.
    /// </summary>
    private int Follow(ZEraseElement element)
    {
        var start = element.dropInfo.position;
        int at = IndexOf(element);
        if (at < 0)
        {
            _falls.Add(new Fall { Element = element, From = start, To = start });
            return _falls.Count - 1;
        }
        var fall = _falls[at];
        if (Vector2.Distance(fall.To, start) > ZEraseDefine.CELL_SIZE / 2) fall.From = fall.To = start;
        _falls[at] = fall with { LandingSpeed = 0, IsLanding = false };
        return at;
    }

    private int IndexOf(ZEraseElement element)
    {
        for (int i = 0; i < _falls.Count; i++)
            if (ReferenceEquals(_falls[i].Element, element)) return i;
        return -1;
    }

    private static void Place(ZEraseElement element, Vector2 position)
    {
        if (element.view == null) return;
        element.view.EndBounce();
        element.view.SetPosition(position);
    }

    private static void Fade(ZEraseElement? element, float from, float to, float duration)
    {
        if (element is { view: { } view } && view != null) view.DoAlpha(from, to, duration);
    }
}
