using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Handles the player's input on the board of a <see cref="BoardGame"/>.</summary>
public sealed class BoardHand : Component
{
    private BoardGame _game = null!;
    private ZCoordinate _pressed = ZCoordinate.Invalid;

    private void OnFirstFrame() => _game = GetComponent<BoardGame>()!;

    private void OnFrame()
    {
        if (Input.TouchCount == 0 || _game.Battle.HasEnded) return;
        var touch = Input.Touches[0];
        var at = Camera.Main!.ScreenToWorld(new Vector3(touch.Position, 0));
        var co = new ZCoordinate((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y));
        if (touch.Phase == TouchPhase.Began) _pressed = co;
        if (_game.Battle.Map.GetCell(_pressed) == null) return;

        if (co != _pressed)
        {
            // The piece is swapped toward the side where the pointer has left the cell.
            float x = at.X - _pressed.x - 0.5f, y = at.Y - _pressed.y - 0.5f;
            var to = _pressed + (MathF.Abs(x) > MathF.Abs(y) ? x > 0 ? ZDirection.RIGHT : ZDirection.LEFT : y > 0 ? ZDirection.TOP : ZDirection.BOTTOM);
            _game.Battle.Swap(_pressed, to);
            _pressed = ZCoordinate.Invalid;
        }
        else if (touch.IsOver)
        {
            _game.Battle.Tap(co);
        }
    }
}
