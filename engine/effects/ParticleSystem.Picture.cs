using System;
using System.Numerics;

namespace Cinderhold.Engine;

// Particles are flat and always face the camera.
public sealed partial class ParticleSystem
{
    public override Bounds Bounds
    {
        get
        {
            if (Count == 0) return new Bounds(Transform.Position, Vector3.Zero);
            Vector3 low = _particles[0].Position, high = low;
            float largest = 0;
            foreach (ref readonly var particle in _particles.AsSpan(0, Count))
            {
                low = Vector3.Min(low, particle.Position);
                high = Vector3.Max(high, particle.Position);
                largest = MathF.Max(largest, particle.Size);
            }
            // Extra room, since curves and speed can make particles larger than they began.
            const float room = 2;
            var bounds = new Bounds((low + high) / 2, high - low + new Vector3(largest * room * MathF.Max(1, LengthScale)));
            return SpaceMatrix is { IsIdentity: false } matrix ? bounds.Transformed(matrix) : bounds;
        }
    }

    private protected override Material DefaultMaterial => DefaultMaterials.Particles;
    private protected override Texture? Texture => Sprites is [{ } first, ..] ? first.Texture : null;

    /// <summary>The matrix from the particles' space to the world.</summary>
    private Matrix4x4 SpaceMatrix => Space switch
    {
        ParticleSpace.Local => Transform.LocalToWorld,
        ParticleSpace.Custom when CustomSpace != null => CustomSpace.LocalToWorld,
        _ => Matrix4x4.Identity,
    };

    private protected override void Fill()
    {
        var corners = Begin(Count);
        if (Count == 0) return;
        var space = SpaceMatrix;
        float scale = new Vector3(space.M11, space.M12, space.M13).Length();
        Vector3 right = Vector3.UnitX, up = Vector3.UnitY;
        if (Camera.Current is { } camera) (right, up) = (camera.Transform.Right, camera.Transform.Up);

        for (int i = 0; i < Count; i++, corners = corners[4..])
        {
            ref readonly var particle = ref _particles[i];
            float part = particle.Part, size = particle.Size * scale;
            if (SizeOverLife.Keys.Count > 0) size *= SizeOverLife.Evaluate(part);
            Color32 color = ColorOverLife.Keys.Count > 0 ? particle.Color * ColorOverLife.Evaluate(part) : particle.Color;

            float angle = float.DegreesToRadians(particle.Angle), length = LengthScale;
            if (PointsAhead || VelocityScale != 0)
            {
                var way = Vector3.TransformNormal(particle.Velocity + Velocity, space);
                angle = MathF.Atan2(Vector3.Dot(way, up), Vector3.Dot(way, right));
                length += VelocityScale * way.Length() / MathF.Max(scale, 1e-9f);
            }
            var (sin, cos) = MathF.SinCos(angle);
            var sprite = Sprites.Length > 0 ? Sprites[Math.Min(particle.Sprite, Sprites.Length - 1)] : null;
            var shape = sprite is null ? Vector2.One : sprite.Rect.Size / MathF.Max(1, MathF.Max(sprite.Rect.Width, sprite.Rect.Height));
            Vector3 across = (right * cos + up * sin) * (size * length * shape.X / 2), along = (up * cos - right * sin) * (size * shape.Y / 2);
            var at = Vector3.Transform(particle.Position, space);
            var uv = sprite is null ? new Rect(0, 0, 1, 1) : sprite.UvRect;
            corners[0] = new QuadVertex(at - across - along, new Vector2(uv.X, uv.Y), color);
            corners[1] = new QuadVertex(at - across + along, new Vector2(uv.X, uv.YMax), color);
            corners[2] = new QuadVertex(at + across + along, new Vector2(uv.XMax, uv.YMax), color);
            corners[3] = new QuadVertex(at + across - along, new Vector2(uv.XMax, uv.Y), color);
        }
    }

    internal override void Place(ref DrawEntry entry)
    {
        base.Place(ref entry);
        entry.Stand = Transform.Position;
        if (Count == 0) entry.LayerBit = 0;
    }
}
