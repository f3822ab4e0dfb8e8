using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Draws a ribbon behind a moving object.</summary>
public sealed class TrailRenderer : QuadRenderer
{
    private struct Knot
    {
        public Vector3 Place;
        public double Born;
    }

    private static readonly List<TrailRenderer> _trails = [];

    static TrailRenderer() => GameLoop.Moving += MoveAll;

    // The past positions, the oldest first. The ribbon's last point is the object's present position.
    private readonly List<Knot> _knots = [];

    /// <summary>How long a part of the ribbon is visible, in seconds.</summary>
    [Authored] public float Lifetime { get; set; } = 0.5f;

    /// <summary>The width at the object and at the end of the ribbon, in units of the object.</summary>
    [Authored] public float StartWidth { get; set; } = 1;
    [Authored] public float EndWidth { get; set; }

    /// <summary>The color, from the object to the end of the ribbon.</summary>
    public ColorGradient Colors = new();

    /// <summary>The distance that the object must move before a new point is added.</summary>
    [Authored] public float Step { get; set; } = 0.1f;

    /// <summary>The sprite that is stretched along the ribbon, its right end at the object.</summary>
    public Sprite? Sprite;

    public override Bounds Bounds
    {
        get
        {
            Vector3 low = Transform.Position, high = low;
            foreach (var knot in _knots)
            {
                low = Vector3.Min(low, knot.Place);
                high = Vector3.Max(high, knot.Place);
            }
            return new Bounds((low + high) / 2, high - low + new Vector3(Scale * MathF.Max(StartWidth, EndWidth)));
        }
    }

    /// <summary>Removes the ribbon.</summary>
    public void Clear()
    {
        _knots.Clear();
        MarkStale();
    }

    private protected override Texture? Texture => Sprite is null ? null : Sprite.Texture;

    private float Scale => MathF.Abs(Transform.LossyScale.X);

    private static void MoveAll()
    {
        _trails.RemoveAll(static trail => trail.IsDestroyed);
        foreach (var trail in _trails) trail.Move();
    }

    private void Move()
    {
        int gone = 0;
        while (gone < _knots.Count && Time.Now - _knots[gone].Born > Lifetime) gone++;
        _knots.RemoveRange(0, gone);
        var place = Transform.Position;
        if (_knots.Count == 0 || Vector3.Distance(_knots[^1].Place, place) >= Step * Scale) _knots.Add(new Knot { Place = place, Born = Time.Now });
        MarkStale();
    }

    private protected override void Fill()
    {
        var corners = Begin(_knots.Count);
        var uv = Sprite is null ? new Rect(0, 0, 1, 1) : Sprite.UvRect;
        var ahead = Camera.Current is { } camera ? camera.Transform.Forward : Vector3.UnitZ;
        for (int i = 0; i < _knots.Count; i++, corners = corners[4..])
        {
            var (from, fromPart) = KnotAt(i);
            var (to, toPart) = KnotAt(i + 1);
            Vector3 fromSide = SideAt(i, fromPart, ahead), toSide = SideAt(i + 1, toPart, ahead);
            Color32 fromColor = Colors.Evaluate(fromPart), toColor = Colors.Evaluate(toPart);
            float fromU = uv.XMax - uv.Width * fromPart, toU = uv.XMax - uv.Width * toPart;
            corners[0] = new QuadVertex(from - fromSide, new Vector2(fromU, uv.Y), fromColor);
            corners[1] = new QuadVertex(from + fromSide, new Vector2(fromU, uv.YMax), fromColor);
            corners[2] = new QuadVertex(to + toSide, new Vector2(toU, uv.YMax), toColor);
            corners[3] = new QuadVertex(to - toSide, new Vector2(toU, uv.Y), toColor);
        }
    }

    /// <summary>
    /// A point of the ribbon, and its share of the way to the ribbon's end. The index after the last point is the object itself.
    /// </summary>
    private (Vector3 Place, float Part) KnotAt(int i) =>
        i >= _knots.Count ? (Transform.Position, 0) : (_knots[i].Place, (float)Math.Clamp((Time.Now - _knots[i].Born) / Lifetime, 0, 1));

    // Both sections that meet at a point use the same side vector, so that the ribbon has no gaps.
    private Vector3 SideAt(int i, float part, Vector3 ahead)
    {
        var side = Vector3.Cross(ahead, KnotAt(i + 1).Place - KnotAt(Math.Max(0, i - 1)).Place);
        float length = side.Length();
        return length < 1e-9f ? Vector3.Zero : side / length * (StartWidth + (EndWidth - StartWidth) * part) * Scale / 2;
    }

    private protected override void OnActivating()
    {
        base.OnActivating();
        _trails.Add(this);
        Clear();
    }

    private protected override void OnDeactivating()
    {
        base.OnDeactivating();
        _trails.Remove(this);
        _knots.Clear();
    }
}
