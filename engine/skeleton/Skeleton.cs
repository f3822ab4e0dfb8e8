namespace Cinderhold.Engine;

/// <summary>
/// Plays the clips of a figure that consists of jointed parts. The mesh renderer on the same object draws it and defines its
/// position in the drawing order.
/// </summary>
public class Skeleton : Component, IAnimated
{
    private SkeletonData? _data;
    private string _animationName = "";

    /// <summary>The material that replaces the figure's shared one. It is read when the skeleton is initialized.</summary>
    public Material? Material;

    private SkeletonFigure? _figure;

    [Authored]
    public SkeletonData? Data
    {
        get => _data;
        set
        {
            _data = value;
            if (IsRunning) Initialize(true);
        }
    }

    /// <summary>Whether a clip that is set through <see cref="AnimationName"/> loops.</summary>
    [Authored] public bool Looping { get; set; } = true;

    /// <summary>The speed factor; at 0 the figure stands still.</summary>
    [Authored] public float Speed { get; set; } = 1;

    /// <summary>Whether the figure is loaded.</summary>
    public bool IsValid => _figure != null;

    /// <summary>The clips that play; null until the skeleton is valid. <see cref="Initialize"/> creates a new state.</summary>
    public SkeletonState? State
    {
        get
        {
            Initialize(false);
            return _figure?.State;
        }
    }

    public MeshRenderer? Renderer { get; private set; }

    /// <summary>The clip on track 0. Setting a name plays that clip from its start; "" ends it.</summary>
    [Authored]
    public string AnimationName
    {
        get => _figure == null ? _animationName : _figure.State.AnimationName(0);
        set
        {
            _animationName = value;
            if (_figure == null) return; // the clip is started when the figure is initialized
            if (value == "") ClearTrack(0);
            else SetAnimation(0, value, Looping);
        }
    }

    /// <summary>Plays a clip by name instead of the track's present one.</summary>
    public bool SetAnimation(int track, string name, bool loop) => State is { } state && state.SetAnimation(track, name, loop);

    public void ClearTrack(int track) => State?.ClearTrack(track);

    /// <summary>Resets the figure to its drawn pose, with a new state.</summary>
    /// <param name="overwrite">Whether to do so even when the skeleton is already initialized.</param>
    public virtual void Initialize(bool overwrite)
    {
        if (IsValid && !overwrite) return;
        _figure?.Mesh.DestroyNow();
        _figure = null;
        if (_data == null) return;
        _figure = new SkeletonFigure(_data);
        if (Renderer == null) Renderer = GetComponent<MeshRenderer>();
        if (Renderer == null) Renderer = AddComponent<MeshRenderer>();
        if (Material == null) Material = _data.Material;
        (Renderer.Mesh, Renderer.SharedMaterial) = (_figure.Mesh, Material);
        if (_animationName != "") _figure.State.SetAnimation(0, _animationName, Looping);
    }

    void IAnimated.Animate() => _figure?.Advance(Time.DeltaTime * Speed);

    private protected override void OnActivating()
    {
        Initialize(false);
        Animations.Add(this);
    }

    private protected override void OnDeactivating() => Animations.Remove(this);

    private protected override void OnDestroying()
    {
        base.OnDestroying();
        _figure?.Mesh.DestroyNow();
    }
}
