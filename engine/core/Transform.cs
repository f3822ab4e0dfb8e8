using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The position, rotation and scale of a scene object, and its place in the object tree.</summary>
public class Transform : Component
{
    private readonly List<Transform> _children = [];
    private Vector3 _position, _scale = Vector3.One;
    // The rotation as it was set, and the normalized one. A quaternion of another length would also scale the object.
    private Quaternion _givenRotation = Quaternion.Identity, _rotation = Quaternion.Identity;
    private Matrix4x4 _toWorld = Matrix4x4.Identity, _toLocal = Matrix4x4.Identity;
    private bool _toWorldStale, _toLocalStale;
    private int _version;
    private Renderer? _watcher;

    public Transform? Parent { get; private set; }
    public Transform Root => Parent == null ? this : Parent.Root;
    public int ChildCount => _children.Count;
    public IReadOnlyList<Transform> Children => _children;
    public Transform GetChild(int index) => _children[index];

    public Vector3 LocalPosition { get => _position; set { _position = value; MarkMoved(); } }
    public Quaternion LocalRotation { get => _givenRotation; set { (_givenRotation, _rotation) = (value, Unit(value)); MarkMoved(); } }
    public Vector3 LocalScale { get => _scale; set { _scale = value; MarkMoved(); } }
    public Vector3 LocalEulerAngles { get => Engine.Rotation.ToEuler(_rotation); set => LocalRotation = Engine.Rotation.FromEuler(value); }

    public Vector3 Position
    {
        get => Parent == null ? _position : LocalToWorld.Translation;
        set => LocalPosition = Parent == null ? value : Parent.InverseTransformPoint(value);
    }

    public Quaternion Rotation
    {
        get => Parent == null ? _rotation : Parent.Rotation * _rotation;
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 EulerAngles { get => Engine.Rotation.ToEuler(Rotation); set => Rotation = Engine.Rotation.FromEuler(value); }

    /// <summary>
    /// The product of the scales of the object and its parents. It is an approximation when a rotated parent has an uneven scale.
    /// </summary>
    public Vector3 LossyScale => Parent == null ? _scale : Parent.LossyScale * _scale;

    public Vector3 Right { get => Rotation.Rotate(Vector3.UnitX); set => Rotation = Turn(Vector3.UnitX, value); }
    public Vector3 Up { get => Rotation.Rotate(Vector3.UnitY); set => Rotation = Turn(Vector3.UnitY, value); }
    public Vector3 Forward { get => Rotation.Rotate(Vector3.UnitZ); set => Rotation = Engine.Rotation.Look(value, Vector3.UnitY); }

    /// <summary>
    /// Changes whenever the object or one of its parents moves. Values computed from the position are valid while the version is
    /// unchanged.
    /// </summary>
    public int Version { get { Refresh(); return _version; } }

    public ref readonly Matrix4x4 LocalToWorld { get { Refresh(); return ref _toWorld; } }

    /// <summary>The inverse of <see cref="LocalToWorld"/>. An axis with scale 0 becomes 0, never infinite or NaN.</summary>
    public ref readonly Matrix4x4 WorldToLocal
    {
        get
        {
            Refresh();
            if (_toLocalStale)
            {
                _toLocalStale = false;
                var inverse = Matrix4x4.CreateTranslation(-_position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(_rotation))
                    * Matrix4x4.CreateScale(Inverse(_scale.X), Inverse(_scale.Y), Inverse(_scale.Z));
                _toLocal = Parent == null ? inverse : Parent.WorldToLocal * inverse;
            }
            return ref _toLocal;
        }
    }

    /// <summary>The matrix from this object to one of its parents, however far above.</summary>
    internal Matrix4x4 RelativeTo(Transform? above)
    {
        if (ReferenceEquals(this, above)) return Matrix4x4.Identity;
        WriteLocal(out var matrix);
        for (var at = Parent; at is not null && !ReferenceEquals(at, above); at = at.Parent)
        {
            at.WriteLocal(out var around);
            matrix *= around;
        }
        return matrix;
    }

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);
    public Vector3 InverseTransformPoint(Vector3 world) => Vector3.Transform(world, WorldToLocal);
    public Vector3 TransformVector(Vector3 local) => Vector3.TransformNormal(local, LocalToWorld);
    public Vector3 InverseTransformVector(Vector3 world) => Vector3.TransformNormal(world, WorldToLocal);
    /// <summary>Rotates a direction from local to world space, without scaling it.</summary>
    public Vector3 TransformDirection(Vector3 local) => Rotation.Rotate(local);

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    public void Translate(Vector3 step, bool ownAxes = true) => Position += ownAxes ? TransformDirection(step) : step;

    public void Rotate(Vector3 degrees, bool ownAxes = true)
    {
        var turn = Engine.Rotation.FromEuler(degrees);
        if (ownAxes) LocalRotation *= turn;
        else Rotation = turn * Rotation;
    }

    public void LookAt(Vector3 world) => LookAt(world, Vector3.UnitY);
    public void LookAt(Vector3 world, Vector3 up) => Rotation = Engine.Rotation.Look(world - Position, up);

    /// <summary>Moves the object under another parent, or none. It keeps its position in the world, or its local values.</summary>
    public void SetParent(Transform? parent, bool keepWorldPlacement = true)
    {
        if (parent == null) parent = null; // a destroyed parent counts as none
        if (SceneObject.IsDoomed || ReferenceEquals(parent, Parent)) return;
        for (var at = parent; at is not null; at = at.Parent)
            if (ReferenceEquals(at, this)) throw new InvalidOperationException($"{Name} cannot be put under its own part {parent!.Name}");

        var (position, rotation, scale) = keepWorldPlacement ? (Position, Rotation, LossyScale) : default;
        if (Parent is null) Scenes.RemoveRoot(SceneObject);
        else Parent._children.Remove(this);
        Parent = parent;
        if (parent is null) Scenes.AddRoot(SceneObject);
        else parent._children.Add(this);

        if (keepWorldPlacement)
        {
            var above = parent is null ? Vector3.One : parent.LossyScale;
            _scale = new(scale.X * Inverse(above.X), scale.Y * Inverse(above.Y), scale.Z * Inverse(above.Z));
            SetPositionAndRotation(position, rotation);
        }
        MarkMoved();
        ParentChanged();
        SceneObject.UpdateActive();
    }

    public int SiblingIndex
    {
        get => Siblings().IndexOf(this);
        set
        {
            if (SceneObject.IsDoomed) return;
            var siblings = Siblings();
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            if (Parent is null) Scenes.SetRootOrder(siblings);
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public bool IsChildOf(Transform other)
    {
        for (var at = this; at is not null; at = at.Parent)
            if (ReferenceEquals(at, other)) return true;
        return false;
    }

    /// <summary>Finds a child by name, or a descendant by a path such as "pivot/trail_1", including inactive ones.</summary>
    public Transform? Find(string path)
    {
        int slash = path.IndexOf('/');
        var name = slash < 0 ? path.AsSpan() : path.AsSpan(0, slash);
        foreach (var child in _children)
        {
            if (!name.SequenceEqual(child.Name)) continue;
            if (slash < 0) return child;
            if (child.Find(path[(slash + 1)..]) is { } found) return found;
        }
        return null;
    }

    /// <summary>Tells the engine's own components on the object and below it that a parent has changed.</summary>
    private void ParentChanged()
    {
        foreach (var component in SceneObject.Components) component.OnParentChanged();
        foreach (var child in _children) child.ParentChanged();
    }

    /// <summary>Removes the object from the tree without any callback.</summary>
    internal void Detach()
    {
        LeaveSiblings();
        ForgetParent();
    }

    internal void LeaveSiblings() => Parent?._children.Remove(this);
    internal void ForgetParent() => Parent = null;

    internal override void TakeBasics(Component original)
    {
        base.TakeBasics(original);
        var other = (Transform)original;
        _position = other._position;
        _givenRotation = other._givenRotation;
        _rotation = other._rotation;
        _scale = other._scale;
        MarkMoved();
    }

    internal void TakeOver(Transform other)
    {
        _position = other._position;
        _givenRotation = other._givenRotation;
        _rotation = other._rotation;
        _scale = other._scale;
        (_watcher, other._watcher) = (other._watcher, null);
        TellWatchers(Stale.All);
        CountedBy = other.CountedBy;
        foreach (var child in other._children) child.Parent = this;
        _children.AddRange(other._children);
        Parent = other.Parent;
        if (Parent is not null) Parent._children[Parent._children.IndexOf(other)] = this;
        MarkMoved();
    }

    /// <summary>Attaches a part to its parent while a template or a copy is being built.</summary>
    internal void Hang(Transform parent)
    {
        Parent = parent;
        parent._children.Add(this);
        MarkMoved();
    }

    /// <summary>Changes when the object itself was moved, not when a parent was.</summary>
    internal int OwnVersion { get; private set; }

    /// <summary>The shared counter of moves, if the object has one.</summary>
    internal MoveCount? CountedBy { get; set; }

    protected void MarkMoved()
    {
        OwnVersion++;
        if (CountedBy is { } count) count.Moves++;
        MarkStale();
    }

    private void MarkStale()
    {
        if (_toWorldStale) return; // then the matrices of all descendants are outdated, too
        _toWorldStale = true;
        TellWatchers(Stale.Place);
        foreach (var child in _children) child.MarkStale();
    }

    /// <summary>Registers a renderer of this object, which is told when the object's position or layer changes.</summary>
    internal void Watch(Renderer renderer) => (renderer.NextOnObject, _watcher) = (_watcher, renderer);

    internal void Unwatch(Renderer renderer)
    {
        if (ReferenceEquals(_watcher, renderer)) _watcher = renderer.NextOnObject;
        for (var at = _watcher; at is not null; at = at.NextOnObject)
            if (ReferenceEquals(at.NextOnObject, renderer)) at.NextOnObject = renderer.NextOnObject;
        renderer.NextOnObject = null;
    }

    internal void TellWatchers(Stale what)
    {
        for (var at = _watcher; at is not null; at = at.NextOnObject) Renderers.Mark(at.Slot, what);
    }

    private void Refresh()
    {
        if (!_toWorldStale) return;
        _toWorldStale = false;
        _toLocalStale = true;
        _version++;
        WriteLocal(out _toWorld);
        if (Parent is not null) _toWorld *= Parent.LocalToWorld;
    }

    // The product of scale, rotation and translation, written out. Maps and boards move thousands of objects in a frame, and
    // multiplying three matrices takes three times as long.
    private void WriteLocal(out Matrix4x4 matrix)
    {
        var (x, y, z, w) = (_rotation.X, _rotation.Y, _rotation.Z, _rotation.W);
        matrix.M11 = _scale.X * (1 - 2 * (y * y + z * z));
        matrix.M12 = _scale.X * 2 * (x * y + w * z);
        matrix.M13 = _scale.X * 2 * (x * z - w * y);
        matrix.M21 = _scale.Y * 2 * (x * y - w * z);
        matrix.M22 = _scale.Y * (1 - 2 * (x * x + z * z));
        matrix.M23 = _scale.Y * 2 * (y * z + w * x);
        matrix.M31 = _scale.Z * 2 * (x * z + w * y);
        matrix.M32 = _scale.Z * 2 * (y * z - w * x);
        matrix.M33 = _scale.Z * (1 - 2 * (x * x + y * y));
        matrix.M41 = _position.X;
        matrix.M42 = _position.Y;
        matrix.M43 = _position.Z;
        matrix.M14 = matrix.M24 = matrix.M34 = 0;
        matrix.M44 = 1;
    }

    private List<Transform> Siblings() => Parent is null ? Scenes.RootTransforms() : Parent._children;

    private Quaternion Turn(Vector3 axis, Vector3 to)
    {
        if (to.LengthSquared() < 1e-12f) return Rotation;
        to = Vector3.Normalize(to);
        float dot = Vector3.Dot(axis, to);
        if (dot < -0.99999f) return Engine.Rotation.AboutAxis(180, axis == Vector3.UnitY ? Vector3.UnitX : Vector3.UnitY);
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(axis, to), 1 + dot));
    }

    private static Quaternion Unit(Quaternion rotation) => rotation.LengthSquared() switch
    {
        > 0.99999f and < 1.00001f => rotation, // true for nearly all rotations, and saves the square root
        > 1e-12f => Quaternion.Normalize(rotation),
        _ => Quaternion.Identity,
    };

    private static float Inverse(float scale) => scale == 0 ? 0 : 1 / scale;
}
