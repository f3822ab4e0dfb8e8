using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A rectangular crowd of zombies that marches in a straight line and then stops. Its size changes during the march.</summary>
public partial class NoisyZombieComponent : Component
{
    /// <summary>The states of a crowd, which are row indices of <see cref="AnimationConfig.ANIMATION_2D_STATE_MAP"/>.</summary>
    public const int NoState = -1, Marching = 0, Arrived = 3;

    private const float VisibilityDelay = 0.1f;

    public NoisyZombieAnimateType noisyZombieAnimate;

    /// <summary>The parent of the figures; null for the crowd's own object.</summary>
    public SceneObject? scaleNode;

    /// <summary>The templates from which the figures are copied.</summary>
    public SceneObject?[] samples = [];

    /// <summary>The range of camera distances in which the scale of the figures changes, and the scales at both ends.</summary>
    public float minimumDistance, maximumDistance, minimumScale = 1, maximumScale = 1;

    private bool nextSetVisible;
    private Routine? _visibilityChange;
    private float _scale = 1, _cameraDistance = -1;

    public List<NoisyZombieController> zombies { get; } = [];
    public int zombieAmount { get; private set; }
    public float stayTime { get; private set; }

    /// <summary>Whether the crowd is visible. If not, the figures stop, but the time of the march continues.</summary>
    public bool IsVisible { get; set; }

    /// <summary>Creates new figures and starts their march.</summary>
    /// <param name="startSize">The size of the crowd at the start: its width and its length in the direction of the march.</param>
    /// <param name="gatherTime">The duration of the march in seconds.</param>
    public void GenerateZombies(
        int zombieAmount, Vector3 startPosition, Vector3 destPosition, Vector2 startSize, Vector2 endSize, float gatherTime, float stayTime)
    {
        foreach (var zombie in zombies)
            if (zombie.tranZombie != null) zombie.tranZombie.SceneObject.Destroy();
        zombies.Clear();
        CancelVisibilityChange();
        matRotate = matScale = Matrix4x4.Identity;
        this.zombieAmount = zombieAmount;
        this.startSize = startSize;
        this.endSize = endSize;
        gatherTimeCost = gatherTime;
        this.stayTime = stayTime;
        for (int i = 0; i < zombieAmount && samples.Length > 0; i++) AddZombie(samples[EngineRandom.Range(0, samples.Length)]);

        // The positions, the clips and the scale can only be set after the figures were created.
        IsVisible = true;
        timer = 0;
        _scale = 1;
        _cameraDistance = -1;
        OnPositionChanged(startPosition, destPosition);
    }

    /// <summary>Shows the crowd after a short delay and sets the time of its march.</summary>
    public void OnVisible(float timer)
    {
        _currentAnimationState = NoState;
        SetZombiesVisible(true);
        UpdateTimer(timer);
    }

    public void OnInvisible()
    {
        SetZombiesVisible(false);
        _currentAnimationState = NoState;
    }

    public void OnUpdateCameraDistance(float distance)
    {
        if (Math.Abs(distance - _cameraDistance) <= float.Epsilon) return;
        _cameraDistance = distance;
        float range = maximumDistance - minimumDistance;
        float scale = range == 0 ? minimumScale : float.Lerp(minimumScale, maximumScale, (distance - minimumDistance) / range);
        _scale = scale < minimumScale ? minimumScale : Math.Min(scale, maximumScale);
        foreach (var zombie in zombies) zombie.tranZombie.LocalScale = new Vector3(_scale);
    }

    private void AddZombie(SceneObject? sample)
    {
        if (sample == null) return;
        var figure = Copy(sample, Vector3.Zero, Quaternion.Identity, scaleNode != null ? scaleNode.Transform : Transform).Transform;
        figure.LocalScale = Vector3.One;
        var place = new Vector3(EngineRandom.Range(-startSize.X, startSize.X), EngineRandom.Range(-startSize.Y, startSize.Y), 0) / 2;
        zombies.Add(new NoisyZombieController(this, figure, place));
    }

    // The delay prevents a crowd at the edge of the view from being activated and deactivated with every movement of the camera.
    private void SetZombiesVisible(bool visible)
    {
        if (_visibilityChange != null && nextSetVisible == visible) return;
        CancelVisibilityChange();
        if (visible == IsVisible) return;
        nextSetVisible = visible;
        if (IsRunning) _visibilityChange = StartRoutine(ChangeVisibilitySoon());
        else ChangeVisibility();
    }

    private IEnumerator ChangeVisibilitySoon()
    {
        yield return new WaitSeconds(VisibilityDelay);
        ChangeVisibility();
    }

    private void ChangeVisibility()
    {
        (_visibilityChange, IsVisible) = (null, nextSetVisible);
        foreach (var zombie in zombies) zombie.SetVisible(IsVisible);
    }

    private void CancelVisibilityChange()
    {
        StopRoutine(_visibilityChange);
        _visibilityChange = null;
    }

    // A routine ends when its object is deactivated, so a pending change is performed immediately.
    private void OnDeactivated()
    {
        if (_visibilityChange == null) return;
        CancelVisibilityChange();
        ChangeVisibility();
    }
}
