/*
 * Keeps a small board of pieces in a shared cell list and sends a troop up the column of each
 * cleared piece. Begin sets up the pictures, the zombies and the pieces. A swap, by dragging or by
 * MakeAMove, starts ClearMatches, which clears and refills until no match is left, while _isBusy
 * refuses further swaps. _dead holds the standing zombie of a column; an arriving troop removes
 * it, and Raise puts up a new one after a delay.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>The minimal rules for the small board: swapping, clearing and dropping pieces, and troops that knock down zombies.</summary>
internal sealed class SkirmishBoard : Component
{
    private const int Cell = 144, BottomY = -800, DeadY = 480, LostY = 900;
    private const float SecondsToDrop = 0.3f, SecondsUntilBack = 2;
    /// <summary>
    /// One new piece in five carries a gem on average.
    /// </summary>
    private const int PiecesToAGem = 5;
    private static readonly string[] Kinds = ["flame", "shield", "bell", "leaf"];
    private static readonly int[] ColumnsOfTheDead = [1, 3, 5];

    private readonly SysModelHotProxy _cells = SysModelHotProxy.Instance;
    private readonly SupportHotProxy _moves = new();
    private readonly Dictionary<int, ParticlePoolItem> _dead = [];
    /// <summary>
    /// The fixed seed makes the same moves lead to the same pieces in each run.
    /// </summary>
    private readonly Random _random = new(7);
    private UiKit _kit = null!;
    private MiniPuzzleBoardEffectSkin _skin = null!;
    private bool _isBusy;

    /// <summary>
    /// OfType also leaves out the null entries that stand for cleared cells.
    /// </summary>
    private IEnumerable<MatchItemHotProxy> Pieces => _cells.cellList.OfType<MatchItemHotProxy>();

    public void Begin(UiKit kit)
    {
        _kit = kit;
        var skin = (SceneObject)ResourceFacade.instance.LoadTemplate("Effects/Templates/Puzzle/puzzle_skin", false)!;
        WidgetMath.AddChildWithoutCreate(SceneObject, skin);
        _skin = skin.GetComponent<MiniPuzzleBoardEffectSkin>()!;
        kit.Sprite(Transform, "panel", 0, BottomY + 2 * Cell, 7 * Cell + 56, 5 * Cell + 56);
        // The pool must be ready before the first Raise, which takes its figure from it.
        PuzzleParticePool.Instance.Init(UiKit.AddPanel(Transform, "effects", 5).SceneObject);
        foreach (int x in ColumnsOfTheDead) Raise(x);
        _cells.InitCellList();
        // The list runs row by row from the bottom, so the remainder is the column and the
        // quotient is the row.
        for (int i = 0; i < _cells.cellList.Count; i++) Make(i % _cells.XLEN, i / _cells.XLEN);
        // Make chooses kinds at random, which may leave matches or no possible move; dealing again
        // settles both.
        Deal();
    }

    public void MakeAMove()
    {
        if (FindMovable() is { } piece) Swap(piece, _moves.MoveChecker(piece.OrderX, piece.OrderY));
    }

    /// <summary>
    /// Column 3 is at the center and row 0 at the bottom: (1, 2) lies at x = -2 * 144 = -288 and y
    /// = -800 + 2 * 144 = -512.
    /// </summary>
    private static Vector3 PlaceOf(int x, int y) => new((x - 3) * Cell, BottomY + y * Cell, 0);

    private static void Show(List<MiniPuzzleBoardEffectSequence> effects, Vector3 place)
    {
        // Plays only the first sequence of the list, which must not be empty.
        foreach (var effect in effects[0].effectList)
            PuzzleParticePool.GetPoolObject(effect.particleName).transform.LocalPosition = place;
    }

    /// <summary>Returns the pieces that form a match of three or more with this piece; none if there is no match.</summary>
    private static IEnumerable<MatchItemHotProxy> MatchOf(MatchItemHotProxy piece)
    {
        var cell = new Vector2(piece.OrderX, piece.OrderY);
        // A piece where a row and a column cross is returned more than once, so ClearMatches
        // removes duplicates.
        return piece.GetRow(cell, piece._Type, piece).Concat(piece.GetColl(cell, piece._Type, piece));
    }

    private MatchItemHotProxy? FindMovable() => Pieces.FirstOrDefault(piece => _moves.MoveChecker(piece.OrderX, piece.OrderY) != null);

    /// <summary>Gives the pieces new kinds, until there is no match but at least one possible move.</summary>
    private void Deal()
    {
        // Each piece is chosen again until it is part of no match. No match can survive a full
        // pass, since the last piece chosen in it would have been chosen again. The outer loop
        // repeats the pass if no move is possible.
        do
            foreach (var piece in Pieces)
                do ChooseKind(piece);
                while (MatchOf(piece).Any());
        while (FindMovable() == null);
    }

    /// <summary>
    /// The type is also the index into Kinds, so the picture and the type are set together and
    /// cannot differ.
    /// </summary>
    private void ChooseKind(MatchItemHotProxy piece) =>
        piece.GetComponent<SpriteWidget>()!.spriteName = Kinds[piece._Type = _random.Next(Kinds.Length)];

    private MatchItemHotProxy Make(int x, int y)
    {
        var picture = _kit.Sprite(Transform, Kinds[0], PlaceOf(x, y).X, PlaceOf(x, y).Y, Cell - 8, Cell - 8, 2);
        UiKit.MakeTouchable(picture);
        var piece = picture.AddComponent<MatchItemHotProxy>();
        piece.Tran = piece.Transform;
        ChooseKind(piece);
        if (_random.Next(PiecesToAGem) == 0)
        {
            piece.Level = 2;
            var gem = UiKit.Add(Transform, "gem").AddComponent<TextureWidget>();
            var star = PluzzleAssetManager.Instance.LoadSpriteItem(IconType.BattleUI, "star")!;
            (gem.mainTexture, gem.ShownPart) = (star.Texture, star.UvRect);
            gem.width = 64;
            gem.height = 64;
            gem.depth = 3;
            piece.GemObj = gem.SceneObject;
        }
        _cells.SaveItem(x, y, piece._Type, piece.Level, piece);
        // An object that is no piece gives null here, which Swap ignores.
        EventListener.Get(piece.SceneObject).DraggedOver = (_, dragged) => Swap(dragged?.GetComponent<MatchItemHotProxy>(), piece);
        return piece;
    }

    private void Swap(MatchItemHotProxy? first, MatchItemHotProxy? second)
    {
        if (_isBusy || first == null || second == null) return;
        // Kept before SaveItem gives the first piece its new cell, because the second piece has to
        // move to the old one.
        var (x, y) = (first.OrderX, first.OrderY);
        // The distances add up to 1 only for cells that share a side. Diagonal neighbors give 2
        // and a piece with itself gives 0.
        bool areNeighbors = Math.Abs(x - second.OrderX) + Math.Abs(y - second.OrderY) == 1;
        // It is enough that one of the two pieces can move to the other; the swap is refused only
        // if neither can.
        if (!areNeighbors || !_moves.CanMove(first, second) && !_moves.CanMove(second, first)) return;
        _cells.SaveItem(second.OrderX, second.OrderY, first._Type, 1, first);
        _cells.SaveItem(x, y, second._Type, 1, second);
        (first.Transform.LocalPosition, second.Transform.LocalPosition) = (PlaceOf(first.OrderX, first.OrderY), PlaceOf(x, y));
        StartRoutine(ClearMatches());
    }

    private IEnumerator ClearMatches()
    {
        _isBusy = true;
        // The list is a copy, because the loop empties cells that Pieces reads. After each refill
        // the board is searched again, so matches made by falling pieces are cleared as well.
        while (Pieces.SelectMany(MatchOf).Distinct().ToList() is { Count: > 0 } matched)
        {
            foreach (var piece in matched)
            {
                Show(_skin.puzzleMatchEffects, piece.Transform.LocalPosition);
                SendTroop(piece);
                if (piece.GemObj != null) ReleaseGem(piece);
                // The entry is set to null and not removed, since the position in the list is the
                // cell. The effect, the troop and the gem come before this, while the piece is
                // still intact.
                _cells.cellList[_cells.cellList.IndexOf(piece)] = null;
                piece.SceneObject.Destroy();
            }
            for (int x = 0; x < _cells.XLEN; x++) Refill(x);
            // Waits a little longer than the drop, so the pieces have landed before the next
            // matches are cleared.
            yield return new WaitSeconds(SecondsToDrop + 0.1f);
        }
        // The pieces stay in place and only get new kinds. Swaps are allowed again after that.
        if (FindMovable() == null) Deal();
        _isBusy = false;
    }

    private void Refill(int x)
    {
        // Copied before SaveItem changes the cells. The order of the cell list puts the lowest
        // piece of the column first, so the remaining pieces keep their order as they move down.
        var left = Pieces.Where(piece => piece.OrderX == x).ToList();
        for (int y = 0; y < _cells.YLEN; y++)
        {
            var piece = y < left.Count ? left[y] : Make(x, y);
            // New pieces start above the board, one over the other: with five rows and three
            // pieces left, rows 3 and 4 are filled from rows 5 and 6. The old row must be read
            // before SaveItem overwrites it.
            int from = y < left.Count ? piece.OrderY : _cells.YLEN + y - left.Count;
            _cells.SaveItem(x, y, piece._Type, 1, piece);
            piece.StartMoveAnim(PlaceOf(x, y).X, PlaceOf(x, from).Y, PlaceOf(x, y).Y, SecondsToDrop);
        }
    }

    private void SendTroop(MatchItemHotProxy piece)
    {
        // The column and the position are copied, because the piece is destroyed long before the
        // troop arrives.
        int x = piece.OrderX;
        var start = piece.Transform.LocalPosition;
        var made = PluzzleAssetManager.Instance.LoadTemplate("Effects/Templates/Puzzle/puzzle_troop")!;
        var troop = made.GetComponent<CommonAttackItemHotProxy>()!;
        troop.Transform.SetParent(Transform, keepWorldPlacement: false);
        troop.Transform.LocalPosition = start;
        var picture = troop.GetComponent<SpriteWidget>()!;
        (picture.spriteName, picture.alpha) = (Kinds[piece._Type], 1);
        troop.SetData(picture, null, null, null);
        troop.Locked = false;
        troop.hasTarget = _dead.ContainsKey(x);
        troop.speed = 300;
        troop.Addspeed = 60;
        troop.matchTopPosY = PlaceOf(0, _cells.YLEN).Y;
        // With a target the troop stops at 480 + 60 = 540; without one it flies on to 900, past
        // the zombies.
        troop.endPos = troop.hasTarget ? DeadY + 60 : LostY;
        troop.OnArrived = () =>
        {
            var place = troop.Transform.LocalPosition;
            troop.Locked = true;
            PluzzleAssetManager.Instance.UnLoadTemplate(troop.SceneObject);
            // Several troops may fly up the same column at once. The first to arrive removes the
            // zombie, and the later ones find no entry and end here without effect.
            if (!troop.hasTarget || !_dead.Remove(x, out var figure)) return;
            Show(_skin.victoryConditionCompeleteEffects, place);
            PuzzleParticePool.UnSpawn(figure);
            // Until then the column has no entry, so troops sent in the meantime have no target.
            this.Delay(SecondsUntilBack, () => Raise(x));
        };
    }

    /// <summary>Lets the light of a gem gather at one of the zombies.</summary>
    private void ReleaseGem(MatchItemHotProxy piece)
    {
        piece.GemObj!.Destroy();
        // The gem is gone in any case, but without a standing zombie there is nothing for its
        // light to fly to.
        if (_dead.Count == 0) return;
        var light = PuzzleParticePool.GetPoolObject("puzzle_gather");
        light.transform.LocalPosition = piece.Transform.LocalPosition;
        var sparks = light.PM_comp["sparks"];
        // Takes the first zombie that the dictionary yields, whatever the column of the piece.
        sparks.SetTarget(_dead.Values.First().transform);
        sparks.Play();
    }

    private void Raise(int x)
    {
        _dead[x] = PuzzleParticePool.GetPoolSkeletonObject("puzzle_zombie");
        // Only the x of the column is used; the height is the same for all zombies.
        _dead[x].transform.LocalPosition = PlaceOf(x, 0) with { Y = DeadY };
    }
}
