using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZMatch3;

/// <summary>When the player swaps two pieces by clicking one after the other, marks the first piece. Used in every battle.</summary>
public sealed class ChosenMark : GameScreen
{
    private readonly SceneObject _mark;

    public ChosenMark() : base("UI/ChosenMark", UIManager.instance!.matchLayer!)
    {
        _mark = Part("mark");
        EveryFrame(Follow);
    }

    private static SceneObject? ChosenPiece()
    {
        if (MatchManager.Instance is not { IsFighting: true } || ZEraseManager.Instance.eraseController is not { } battle) return null;
        // Any other move clears the selection, because the cell may hold another piece afterwards.
        if (!battle.isWaitingForInput || battle.boosterButtonPressed) battle.eraseFlow.lastTapCoordinate = ZCoordinate.Invalid;
        var cell = battle.eraseFlow.lastTapCoordinate;
        return cell == ZCoordinate.Invalid ? null : ZEraseManager.Instance.GetElementView(cell);
    }

    private void Follow()
    {
        var piece = ChosenPiece();
        _mark.SetActive(piece != null);
        if (piece == null) return;
        var board = piece.Transform.Parent!;
        _mark.Transform.Position = piece.Transform.Position;
        _mark.Transform.LocalScale = new Vector3(board.LossyScale.X / Root.Transform.LossyScale.X);
    }
}
