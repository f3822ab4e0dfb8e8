/*
 * Checks rotations made from Euler angles and how transforms combine position, rotation and scale
 * along a parent chain. Most results are compared by Near within a thousandth, because they pass
 * through sines and square roots. Forward is +z and right is +x.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class TransformTests : IDisposable
{
    private readonly World _world = new();
    public void Dispose() => _world.Dispose();

    /// <summary>
    /// A NaN in either vector also fails, since no comparison with NaN is true.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, got {actual}");

    /// <summary>
    /// In the third case the x turn tips forward to (0, -0.5, 0.866) and the y turn then carries z
    /// over to x. In the other order the result would be (1, 0, 0).
    /// </summary>
    [Theory]
    [InlineData(0, 90, 0, 1, 0, 0)] // right-hand turn about y brings forward to the right
    [InlineData(90, 0, 0, 0, -1, 0)]
    [InlineData(30, 90, 0, 0.866f, -0.5f, 0)] // x before y
    public void Euler_angles_turn_forward(float x, float y, float z, float fx, float fy, float fz) =>
        Near(new(fx, fy, fz), Rotation.FromEuler(x, y, z).Rotate(Vector3.UnitZ));

    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(300, 200, 100)]
    [InlineData(90, 40, 0)]
    public void Euler_angles_come_back_as_the_same_rotation(float x, float y, float z)
    {
        var rotation = Rotation.FromEuler(x, y, z);
        var again = Rotation.FromEuler(Rotation.ToEuler(rotation));
        // Angles are not compared, because different angles can mean the same rotation. A
        // quaternion and its negative also do, hence the absolute value.
        Assert.True(MathF.Abs(Quaternion.Dot(rotation, again)) > 0.9999f);
    }

    [Fact]
    public void A_child_moves_with_its_parent_and_keeps_its_place_when_it_changes_parents()
    {
        var parent = new SceneObject("parent").Transform;
        var child = new SceneObject("child").Transform;
        child.SetParent(parent);
        child.LocalPosition = new(1, 0, 0);
        // The child's (1, 0, 0) is scaled to (2, 0, 0), turned to (0, 2, 0) and then moved to (10,
        // 2, 0).
        parent.LocalScale = new(2);
        parent.LocalEulerAngles = new(0, 0, 90);
        parent.Position = new(10, 0, 0);
        Near(new(10, 2, 0), child.Position);
        Near(new(1, 0, 0), parent.InverseTransformPoint(child.Position));

        int version = child.Version;
        child.SetParent(null);
        Near(new(10, 2, 0), child.Position);
        Near(new(2), child.LocalScale);
        Near(new(0, 0, 90), child.EulerAngles);
        // The version must change with the parent even though the place in the world stays the
        // same.
        Assert.NotEqual(version, child.Version);

        // The local numbers are now kept, so (10, 2, 0) is read relative to the parent.
        child.SetParent(parent, keepWorldPlacement: false);
        Near(new(10, 2, 0), child.LocalPosition);
    }

    [Fact]
    public void A_scale_of_nothing_gives_numbers_all_the_same()
    {
        var flat = new SceneObject("flat").Transform;
        // Keeping the world placement under this parent would divide by a z scale of 0. The local
        // values must stay finite, and the child's depth of 5 collapses to 0.
        flat.LocalScale = new(1, 1, 0);
        var child = new SceneObject("child").Transform;
        child.Position = new(3, 4, 5);
        child.SetParent(flat);
        Assert.False(float.IsNaN(child.LocalPosition.Z) || float.IsInfinity(child.LocalScale.Z));
        Near(new(3, 4, 0), child.Position);
    }

    /// <summary>
    /// Equal z and w mean a quarter turn about z, whatever the length, which takes right to (0, 1,
    /// 0).
    /// </summary>
    [Theory]
    [InlineData(1, 1, 0, 1)]
    [InlineData(0.1f, 0.1f, 0, 1)]
    [InlineData(0, 0, 1, 0)] // no rotation at all
    public void A_rotation_of_any_length_only_turns(float z, float w, float rightX, float rightY)
    {
        var original = new SceneObject().Transform;
        original.LocalRotation = new(0, 0, z, w);
        var (copy, right) = (EngineObject.Copy(original), new Vector3(rightX, rightY, 0));
        // The rotation is copied as it was given, without being normalised; only its use must
        // ignore the length.
        Assert.Equal(new(0, 0, z, w), copy.LocalRotation);
        Near(right, copy.Right);
        Near(right, copy.TransformPoint(Vector3.UnitX));
        Near(Vector3.UnitX, copy.InverseTransformPoint(right));
    }
}
