using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A piece of the small board. It finds the matches that it would form in another cell, and animates its fall.</summary>
public class MatchItemHotProxy : Component
{
    private const int ShortestRun = 2;
    private const float GemDepth = 10;

    [NotAuthored] public SysModelHotProxy sysModel = SysModelHotProxy.Instance;
    [NotAuthored] public object? bindData;

    /// <summary>The kind of the piece. Pieces of the same kind match.</summary>
    public int _Type;
    public int OrderX, OrderY;

    /// <summary>
    /// The level of the piece. From level 2 on, it has a gem, which is visible while <see cref="_type"/> is not negative.
    /// </summary>
    public int Level, _type;
    public SceneObject? GemObj;

    // Flags that only the scripts use.
    public bool Checked, IsRealChange = true;

    /// <summary>The transform that is moved when the piece falls.</summary>
    public Transform? Tran;
    [NotAuthored] public bool showMoveAnim;
    private float during, startX, startY, endY;
    private double startTimer;

    public static void SetGameActive(SceneObject obj, bool isActive) => UITools.SetActiveVirtual(obj, isActive);

    // These methods add the adjacent pieces of a kind on one side of a cell. The y coordinate increases downward.
    public void GetLeft(int posX, int posY, int type, List<MatchItemHotProxy> list) => Scan(new(posX, posY), -Vector2.UnitX, type, list);
    public void GetRight(int posX, int posY, int type, List<MatchItemHotProxy> list) => Scan(new(posX, posY), Vector2.UnitX, type, list);
    public void GetTop(int posX, int posY, int type, List<MatchItemHotProxy> list) => Scan(new(posX, posY), -Vector2.UnitY, type, list);
    public void GetBot(int posX, int posY, int type, List<MatchItemHotProxy> list) => Scan(new(posX, posY), Vector2.UnitY, type, list);

    public List<MatchItemHotProxy> GetLeft(Vector2 pos, int type) => Scan(pos, -Vector2.UnitX, type, []);
    public List<MatchItemHotProxy> GetRight(Vector2 pos, int type) => Scan(pos with { X = (int)pos.X }, Vector2.UnitX, type, []);
    public List<MatchItemHotProxy> GetTop(Vector2 pos, int type) => Scan(pos, -Vector2.UnitY, type, []);
    public List<MatchItemHotProxy> GetBot(Vector2 pos, int type) => Scan(pos, Vector2.UnitY, type, []);

    /// <summary>
    /// Fills the list with the matching pieces to the left and right of a cell, followed by the bonus piece. The list is empty if
    /// there is no match.
    /// </summary>
    public void GetRow(int posX, int posY, int type, MatchItemHotProxy? bonus, List<MatchItemHotProxy> list) =>
        Fill(new(posX, posY), Vector2.UnitX, type, bonus, list);

    public void GetColl(int posX, int posY, int type, MatchItemHotProxy? bonus, List<MatchItemHotProxy> list) =>
        Fill(new(posX, posY), Vector2.UnitY, type, bonus, list);

    /// <summary>
    /// Returns the matching pieces to the left and right of a cell, with the bonus piece between them; an empty list if there is no
    /// match.
    /// </summary>
    public List<MatchItemHotProxy> GetRow(Vector2 p, int type, MatchItemHotProxy? bonus) => Join(GetLeft(p, type), bonus, GetRight(p, type));

    public List<MatchItemHotProxy> GetColl(Vector2 p, int type, MatchItemHotProxy? bonus) => Join(GetTop(p, type), bonus, GetBot(p, type));

    public void StartMoveAnim(float startX, float startY, float endY, float during)
    {
        this.startX = startX;
        this.startY = startY;
        this.endY = endY;
        this.during = during;
        (startTimer, showMoveAnim) = (-1, true);
    }

    private static List<MatchItemHotProxy> Join(List<MatchItemHotProxy> first, MatchItemHotProxy? bonus, List<MatchItemHotProxy> second) =>
        first.Count + second.Count < ShortestRun ? [] : bonus != null ? [.. first, bonus, .. second] : [.. first, .. second];

    private void Fill(Vector2 cell, Vector2 axis, int type, MatchItemHotProxy? bonus, List<MatchItemHotProxy> list)
    {
        list.Clear();
        Scan(cell, -axis, type, list);
        Scan(cell, axis, type, list);
        if (list.Count < ShortestRun) list.Clear();
        else if (bonus != null) list.Add(bonus);
    }

    /// <summary>
    /// Adds the adjacent pieces of a kind in one direction. The search stops at this piece's own column or row, since the piece
    /// leaves its cell in a swap.
    /// </summary>
    private List<MatchItemHotProxy> Scan(Vector2 cell, Vector2 step, int type, List<MatchItemHotProxy> run)
    {
        for (var at = cell + step; at.X >= 0 && at.Y >= 0 && (step.X != 0 ? at.X != OrderX : at.Y != OrderY); at += step)
        {
            var piece = sysModel.GetItem((int)at.X, (int)at.Y);
            if (piece == null || piece._Type != type) break;
            run.Add(piece);
        }
        return run;
    }

    private void OnFrame()
    {
        if (Level > 1 && GemObj != null)
        {
            SetGameActive(GemObj, SceneObject.ActiveSelf && _type >= 0);
            GemObj.Transform.Position = Transform.Position with { Z = GemDepth };
        }
        if (showMoveAnim) Drop();
    }

    private void Drop()
    {
        if (startTimer < 0) startTimer = Time.Now;
        float seconds = (float)(Time.Now - startTimer);
        showMoveAnim = seconds <= during;
        float part = showMoveAnim && during > 0 ? Math.Max(0, seconds / during) : 1;
        if (Tran != null) Tran.LocalPosition = new Vector3(startX, float.Lerp(startY, endY, 2 * part - part * part), 0);
    }
}
