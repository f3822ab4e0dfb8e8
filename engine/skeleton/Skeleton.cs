namespace Cinderhold.Engine;

/// <summary>
/// A figure of parts that plays its clips. It is drawn by the mesh renderer beside it, which has the place in the drawing
/// order.
/// </summary>
public class Skeleton : Component, IAnimated
{
    private SkeletonData? _data;
    private string _animationName = "";

    /// <summary>Drawn with it instead of the figure's own, which all skeletons of the figure share. It is used when the skeleton is set up.</summary>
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

    /// <summary>Whether a clip that <see cref="AnimationName"/> sets plays again and again.</summary>
    [Authored] public bool Looping { get; set; } = true;

    /// <summary>1 is as it was drawn, 0 stands still.</summary>
    [Authored] public float Speed { get; set; } = 1;

    /// <summary>Its figure is loaded.</summary>
    public bool IsValid => _figure != null;

    /// <summary>What it plays; null until it is valid. <see cref="Initialize"/> makes a new one.</summary>
    public SkeletonState? State
    {
        get
        {
            Initialize(false);
            return _figure?.State;
        }
    }

    public MeshRenderer? Renderer { get; private set; }

    /// <summary>The clip on track 0. A name plays that clip from its start, "" ends it.</summary>
    [Authored]
    public string AnimationName
    {
        get => _figure == null ? _animationName : _figure.State.AnimationName(0);
        set
        {
            _animationName = value;
            if (_figure == null) return; // it begins when the figure is set up
            if (value == "") ClearTrack(0);
            else SetAnimation(0, value, Looping);
        }
    }

    /// <summary>Plays a clip by name, in place of what the track played.</summary>
    public bool SetAnimation(int track, string name, bool loop) => State is { } state && state.SetAnimation(track, name, loop);

    public void ClearTrack(int track) => State?.ClearTrack(track);

    /// <summary>Sets it up as it is drawn, with a new state.</summary>
    /// <param name="overwrite">Also when it is set up already.</param>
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
