/*
 * Writes two columns of text in each frame, one with the state and goals of the battle and one
 * with its timeline, and then fits the camera around the board and both columns. WriteState and
 * WriteSegments share one StringBuilder, so each clears it first and hands over its text before
 * the other begins. The battle and its map are read anew each time, so a change of level also
 * changes the layout.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows the time, the goals and the upcoming events of a battle. It also arranges itself and the board in the window.</summary>
public sealed class BoardPanel : Component
{
    private const float Width = 4, Margin = 0.5f, LineHeight = 0.42f;
    /// <summary>
    /// The longest list of segments to be written. Arrange reserves three more lines: the tick, the
    /// empty line after it and the line that counts the rest.
    /// </summary>
    private const int MostSegments = 14;

    private readonly Camera _camera = Camera.Main!;
    private readonly TextRenderer _state = MakeText(0xFFF1CF), _segments = MakeText(0x8FC4B8);
    private readonly StringBuilder _text = new();
    private readonly List<ZTimelineSegmentBase> _listed = [];
    private BoardGame _game = null!;

    private void OnFirstFrame() => _game = GetComponent<BoardGame>()!;

    private void OnLateFrame()
    {
        WriteState();
        WriteSegments();
        Arrange();
    }

    private void WriteState()
    {
        var battle = _game.Battle;
        var runtime = battle.Runtime;
        // The end of the battle is tested first, so a finished battle is not reported as bonus or
        // as waiting for a move.
        string state = battle.HasEnded ? battle.IsWon ? "won" : battle.WasStuck ? "lost: no move left" : "lost"
            : battle.Flow.isInBonusMode ? "bonus" : battle.Flow.isWaitingForInput ? "your move" : "playing";
        _text.Clear().Append($"{_game.Level}\n{state}{(_game.IsPaused ? ", paused" : "")}{(_game.IsAutomatic ? ", the bot plays" : "")}\n\n");
        _text.Append(runtime.mode == ZMapMode.TIME ? $"seconds  {runtime.timeLeft:0}\n" : $"moves  {runtime.moveLeft}\n");
        foreach (var goal in runtime.goal.targets) _text.Append($"{goal.target}  {goal.current} / {goal.need}\n");
        _text.Append("\ndrag or click: play\nB: the bot plays\nspace: pause, T: one tick\nleft, right: other level\nR: once more");
        _state.Text = _text.ToString();
    }

    private void WriteSegments()
    {
        var timeline = _game.Battle.Flow.timeline;
        _listed.Clear();
        timeline.Traverse(_listed.Add);
        _text.Clear().Append($"tick {timeline.CurrentTick()}\n\n");
        // False sorts before true, so the running segments come first, and within both groups the
        // smallest SegCountDown leads.
        foreach (var segment in _listed.OrderBy(segment => !segment.IsRunning).ThenBy(segment => segment.SegCountDown).Take(MostSegments))
            _text.Append(segment.IsRunning ? $"{segment.SegType}: {segment.SegFinishCountDown} to go\n" : $"{segment.SegType}: in {segment.SegCountDown}\n");
        if (_listed.Count > MostSegments) _text.Append($"and {_listed.Count - MostSegments} more");
        _segments.Text = _text.ToString();
    }

    /// <summary>Places the panel beside the board in a wide window, and below it in a tall one.</summary>
    private void Arrange()
    {
        var map = _game.Battle.Map;
        var board = new Vector2(map.width, map.height);
        bool isWide = _camera.Aspect > 1;
        // Below the board the text needs height of its own: (14 + 3) * 0.42 = 7.14 units. Beside
        // the board it takes width instead.
        float lines = isWide ? 0 : (MostSegments + 3) * LineHeight;
        var low = new Vector2(-Margin, -Margin - lines);
        // Both columns lie to the right in a wide window. A board of 9 by 9 then reaches from -0.5
        // to 17.5 across and from -0.5 to 9.5 upward, which makes 18 by 10.
        var high = new Vector2(board.X + Margin + (isWide ? 2 * Width : 0), board.Y + Margin);

        var size = high - low;
        _camera.Transform.Position = new Vector3((low + high) / 2, -10);
        // The orthographic size is half of the visible height. An area of 18 by 10 at an aspect of
        // 1.5 needs a height of 18 / 1.5 = 12 to show its width, so the size is 6 and not 5.
        _camera.OrthographicSize = float.Max(size.Y, size.X / _camera.Aspect) / 2;
        // The texts are anchored at their upper left, so they hang down from this corner: from the
        // top edge of the board when beside it, or from just under its bottom edge.
        var corner = isWide ? new Vector2(board.X + Margin, board.Y) : new Vector2(0, -Margin);
        _state.Transform.Position = new Vector3(corner, 0);
        _segments.Transform.Position = new Vector3(corner.X + (isWide ? Width : board.X / 2), corner.Y, 0);
    }

    private static TextRenderer MakeText(uint color)
    {
        var text = new SceneObject("text").AddComponent<TextRenderer>();
        text.Size = 0.3f;
        text.Color = Color.FromHex(color);
        text.Anchor = TextAnchor.UpperLeft;
        text.Alignment = TextAlignment.Left;
        text.SortingOrder = 10;
        return text;
    }
}
