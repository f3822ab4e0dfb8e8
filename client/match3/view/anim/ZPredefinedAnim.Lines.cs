using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Animations of rockets, which clear rows and columns. A rocket flies from the special piece to the end of the cleared line, and
// the cells light up as it passes.
public partial class ZPredefinedAnim
{
    private const string RocketBurst = "fx_dj_daodan_b";
    private const float HalfCell = ZEraseDefine.CELL_SIZE / 2f;

    public IEraseAnim RocketLineH(ZCoordinate center, ZCoordinate leftEnd, ZCoordinate rightEnd, float delay, int color) =>
        RocketPair(center, (ZDirection.LEFT, leftEnd), (ZDirection.RIGHT, rightEnd), delay, color);

    public IEraseAnim RocketLineV(ZCoordinate center, ZCoordinate upEnd, ZCoordinate downEnd, float delay, int color) =>
        RocketPair(center, (ZDirection.BOTTOM, downEnd), (ZDirection.TOP, upEnd), delay, color);

    /// <summary>Creates the animation of the saw, the booster that clears a row.</summary>
    public IEraseAnim RocketLineHProp(ZCoordinate start, ZCoordinate rightEnd, float delay) => StartRockets(delay, () =>
    {
        FlashLine(start, ZDirection.RIGHT, rightEnd, delay, withStart: true);
        float duration = SecondsPerCell * (rightEnd.x - start.x);
        FxWithPosDuration("fx_dj_electric_saw", start.ToMapPosition() - new Vector2(HalfCell, 0), delay + duration + Config.LINE_ERASE_EFFECT_REMOVE_DELAY,
            onBegin: saw => FlyRocket(saw, rightEnd.ToMapPosition() - new Vector2(HalfCell, 0), delay, duration));
    });

    /// <summary>
    /// Creates the animation of the arrow, the booster that clears a column. The arrow starts below the board, where its bow stays.
    /// </summary>
    public IEraseAnim RocketLineVProp(ZCoordinate center, ZCoordinate upEnd, float delay) => StartRockets(delay, () =>
    {
        FlashLine(center, ZDirection.TOP, upEnd, delay, withStart: false);
        float duration = SecondsPerCell * (upEnd.y - center.y), removeDelay = Config.LINE_ERASE_EFFECT_REMOVE_DELAY;
        FxWithDuration("fx_dj_arrow_b", center, removeDelay + delay + SecondsPerCell * ((_eraseMap?.height ?? 0) + 0.5f));
        FxWithDuration("fx_dj_arrow", center, delay + duration + removeDelay,
            onBegin: arrow => FlyRocket(arrow, upEnd.ToMapPosition() - new Vector2(0, HalfCell), delay, duration));
    });

    public override IEraseAnim[]? LineHErase(
        ZEraseElement e, ZCoordinate leftEnd, ZCoordinate rightEnd, int color, bool removeView, bool hasBomb, string fxName)
    {
        if (isEmptyAnim) return null;
        return
        [
            LineBurst(e, removeView, hasBomb, fxName, turn: 0, () => PushBothWays(e.coordinate, (ZDirection.LEFT, leftEnd), (ZDirection.RIGHT, rightEnd))),
            RocketLineH(e.coordinate, leftEnd, rightEnd, LineWait, color),
        ];
    }

    public override IEraseAnim[]? LineVErase(
        ZEraseElement e, ZCoordinate upEnd, ZCoordinate downEnd, int color, bool removeView, bool hasBomb, string fxName)
    {
        if (isEmptyAnim) return null;
        return
        [
            LineBurst(e, removeView, hasBomb, fxName, turn: 90, () => PushBothWays(e.coordinate, (ZDirection.TOP, upEnd), (ZDirection.BOTTOM, downEnd))),
            RocketLineV(e.coordinate, upEnd, downEnd, LineWait, color),
        ];
    }

    public override IEraseAnim[]? LineHPropErase(ZCoordinate co, ZCoordinate rightEnd) => isEmptyAnim
        ? null
        : [PropBurst(co, () => PushLine(co, ZDirection.RIGHT, rightEnd, includeStart: false)), RocketLineHProp(co, rightEnd, LineWait)];

    public override IEraseAnim[]? LineVPropErase(ZCoordinate co, ZCoordinate upEnd) => isEmptyAnim
        ? null
        : [PropBurst(co, () => PushLine(co, ZDirection.TOP, upEnd, includeStart: true)), RocketLineVProp(co + ZDirection.BOTTOM, upEnd, LineWait)];

    /// <summary>Animates two combined line pieces, which clear a row and a column.</summary>
    public override IEraseAnim[]? LineCross(
        ZEraseElement from, ZEraseElement to, ZCoordinate leftEnd, ZCoordinate rightEnd, ZCoordinate upEnd, ZCoordinate downEnd)
    {
        if (isEmptyAnim) return null;
        var center = from.coordinate;
        return
        [
            Once(() =>
            {
                FxWithDuration(RocketBurst, center, 4, onBegin: _ =>
                {
                    ReleaseElementView(from, true);
                    ReleaseElementView(to, true);
                });
                PushBothWays(center, (ZDirection.LEFT, leftEnd), (ZDirection.RIGHT, rightEnd));
                PushBothWays(center, (ZDirection.TOP, upEnd), (ZDirection.BOTTOM, downEnd));
            }),
            RocketLineH(center, leftEnd, rightEnd, LineWait, -1),
            RocketLineV(center, upEnd, downEnd, LineWait, -1),
        ];
    }

    /// <summary>
    /// Animates a line piece combined with a bomb: the two pieces rotate around each other, and then three rows and three columns
    /// are cleared.
    /// </summary>
    /// <param name="edges">The ends of the lines, by the first index: 0 and 1 are the left and right ends of the rows, 2 and 3 the
    /// lower and upper ends of the columns.</param>
    public override IEraseAnim[]? ThreeLineErase(ZEraseElement center, ZEraseElement other, int[,] edges, string eraseAnimName)
    {
        if (isEmptyAnim) return null;
        var at = center.coordinate;
        var direction = ZCoordinate.MakeDirection(at, other.coordinate);
        float sweepDelay = Seconds(Config.LINE_ERASE_THREE_WAIT_SEG), sweepTime = Seconds(Config.LINE_ERASE_THREE_Anim_SEG), sweepDuration = sweepTime + 0.04f;
        FrameAnimWithDuration(CombineSweep, at, sweepDuration, sweepDelay, sweep =>
        {
            ReleaseElementView(center, true);
            ReleaseElementView(other, true);
            sweep.PlayAnim(eraseAnimName, center.name, other.name, direction, sweepDuration, () => FxWithDuration("fx_dj_daodan_loop", at, 2), 1);
        });
        KilnSDK.ZTimerManager.Instance.Schedule(sweepDelay + sweepTime, () =>
        {
            // The timer also fires after the board was destroyed.
            if (_mapBoard != null) LaunchVolley(at, edges);
        });
        return [Anim(Tweens.Sequence())];
    }

    private void LaunchVolley(ZCoordinate center, int[,] edges)
    {
        const int lines = 3;
        FxWithDuration("FX_QY_heng_bao", center, 2);
        for (int k = 0; k < lines; k++)
        {
            var start = new ZCoordinate(center.x, center.y - 1 + k);
            ZCoordinate left = new(edges[0, k], start.y), right = new(edges[1, k], start.y);
            RocketLineH(start, left, right, LineWait, -1).Play();
            PushOfThree(start, ZDirection.LEFT, left, k, includeStart: true);
            PushOfThree(start, ZDirection.RIGHT, right, k, includeStart: false);
        }
        for (int k = 0; k < lines; k++)
        {
            var start = new ZCoordinate(center.x - 1 + k, center.y);
            ZCoordinate down = new(start.x, edges[2, k]), up = new(start.x, edges[3, k]);
            RocketLineV(start, up, down, LineWait, -1).Play();
            PushOfThree(start, ZDirection.TOP, up, k, includeStart: true);
            PushOfThree(start, ZDirection.BOTTOM, down, k, includeStart: false);
        }
    }

    /// <summary>The time from the effect on the special piece to the start of its rockets.</summary>
    private static float LineWait => Seconds(Config.LINE_ERASE_WAIT_SEG);
    private static float SecondsPerCell => Seconds(Config.LINE_ERASE_GAP_SEG);

    private ZTweenAnim LineBurst(ZEraseElement e, bool removeView, bool hasBomb, string fxName, float turn, Action push) => Once(() =>
    {
        if (hasBomb) FxWithDuration(fxName, e.coordinate, 4, onBegin: burst => Turn(burst, turn));
        if (removeView) ReleaseErased(e);
        else ShowEraseFx(e);
        push();
    });

    private ZTweenAnim PropBurst(ZCoordinate co, Action push)
    {
        var sequence = Tweens.Sequence().AppendCallback(push);
        AppendEraseFx(_eraseMap?.GetTopElement(co), sequence);
        return Anim(sequence);
    }

    /// <summary>Creates the animation that shows rockets. Their sound is played when they start to move.</summary>
    private ZTweenAnim StartRockets(float delay, Action show) =>
        Anim(Tweens.Sequence().AppendCallback(show).AppendInterval(delay).AppendCallback(() => PlayAudio("m_line_erase")));

    private ZTweenAnim RocketPair(ZCoordinate center, (ZDirection Direction, ZCoordinate End) back,
        (ZDirection Direction, ZCoordinate End) ahead, float delay, int color) =>
        StartRockets(delay, () =>
        {
            FlashLine(center, back.Direction, back.End, delay, withStart: true);
            FlashLine(center, ahead.Direction, ahead.End, delay, withStart: false);
            ShowRocket(center, back.Direction, back.End, delay, color);
            ShowRocket(center, ahead.Direction, ahead.End, delay, color);
        });

    private void ShowRocket(ZCoordinate center, ZDirection direction, ZCoordinate end, float delay, int color)
    {
        float duration = SecondsPerCell * Steps(center, direction, end);
        // The rocket stops at the edge of the obstacle's cell.
        var arrival = end.ToMapPosition() - ZEraseDefine.DirectionToVec(direction) * HalfCell;
        FxWithDuration(ZEraseDefine.GetRocketFxByColor(color), center, delay + duration + Config.LINE_ERASE_EFFECT_REMOVE_DELAY, onBegin: rocket =>
        {
            Turn(rocket, direction switch { ZDirection.LEFT => 180, ZDirection.TOP => 90, ZDirection.BOTTOM => -90, _ => 0 });
            FlyRocket(rocket, arrival, delay, duration);
        });
        var grid = _mapBoard.currentMapGrid;
        bool onBoard = direction switch
        {
            ZDirection.LEFT => end.x >= 0,
            ZDirection.RIGHT => end.x < grid.width,
            ZDirection.TOP => end.y < grid.height,
            _ => end.y >= 0,
        };
        if (onBoard) FxWithPosDuration(RocketBurst, arrival, 1, delay + duration);
    }

    private static void FlyRocket(SceneObject rocket, Vector2 to, float delay, float duration) =>
        rocket.Transform.DOLocalMove(to, duration).WithDelay(delay).WithEase(Ease.Linear);

    private static void Turn(SceneObject fx, float degrees) => fx.Transform.LocalEulerAngles = new Vector3(0, 0, degrees);

    /// <summary>
    /// Lights up the cells of a line one after another. For lines to the right and to the top, an end below 1 means the last cell
    /// of the board.
    /// </summary>
    private void FlashLine(ZCoordinate start, ZDirection direction, ZCoordinate end, float delay, bool withStart)
    {
        if (_eraseMap == null) return;
        if (direction == ZDirection.RIGHT && end.x < 1) end.x = _eraseMap.width - 1;
        if (direction == ZDirection.TOP && end.y < 1) end.y = _eraseMap.height - 1;
        int steps = Steps(start, direction, end);
        var co = start;
        for (int i = 0; i <= steps; i++, co += direction)
        {
            // The end may be far outside the board, and the start may be one cell below it.
            if (i > 0 && !co.IsInBox(_eraseMap.width, _eraseMap.height)) break;
            if (i > 0 || withStart) FlashCellGround(co, delay + SecondsPerCell * i);
        }
    }

    private void PushBothWays(ZCoordinate start, (ZDirection Direction, ZCoordinate End) first, (ZDirection Direction, ZCoordinate End) second)
    {
        PushLine(start, first.Direction, first.End, includeStart: true);
        PushLine(start, second.Direction, second.End, includeStart: false);
    }

    private void PushLine(ZCoordinate start, ZDirection direction, ZCoordinate end, bool includeStart) =>
        LinePush(start, direction, Steps(start, direction, end),
        Config.PUSH_LINE_SPEED, Config.PUSH_LINE_AREA, Config.PUSH_LINE_FORCE, Config.PUSH_LINE_DELAY, includeStart);

    /// <summary>
    /// Pushes the pieces beside one of three parallel lines. The middle line pushes nothing sideways, since the other two lines lie
    /// next to it.
    /// </summary>
    private void PushOfThree(ZCoordinate start, ZDirection direction, ZCoordinate end, int line, bool includeStart) =>
        LinePush(start, direction, Steps(start, direction, end),
        Config.PUSH_LINE_SPEED, line == 1 ? 0 : Config.PUSH_THREE_LINE_AREA, Config.PUSH_LINE_FORCE, Config.PUSH_THREE_LINE_DEALY, includeStart);

    private static int Steps(ZCoordinate from, ZDirection direction, ZCoordinate to) => direction switch
    {
        ZDirection.LEFT => from.x - to.x,
        ZDirection.RIGHT => to.x - from.x,
        ZDirection.TOP => to.y - from.y,
        _ => from.y - to.y,
    };
}
