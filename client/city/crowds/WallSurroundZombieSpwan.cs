using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using GPUInstanceRenderer;

namespace Cinderhold;

/// <summary>
/// Creates a group of zombies at a wall, one every few frames. The rectangles are relative to <see cref="zombieParent"/>.
/// </summary>
public class WallSurroundZombieSpwan : Component
{
    [Authored] private WallZombieState _animState = WallZombieState.Idle;

    /// <summary>The rotation of a standing zombie in Euler angles.</summary>
    public Vector3 idleZombieLookat = new(-90, 0, -90);

    /// <summary>The number of frames between the creation of two zombies.</summary>
    public int loadFrame = 3;

    /// <summary>Whether the range of the number of zombies comes from the game's settings. The maximum is exclusive.</summary>
    public bool useSettingCount = true;
    public int maxSpawn = 3, minSpawn;

    /// <summary>The areas in which the zombies wander, attack and appear.</summary>
    public Vector2 minPos = new(-0.0641f, -0.0616f), maxPos = new(0.0159f, -0.0595f);
    public Vector2 minPosAttack = new(-0.0616f, -0.0641f), maxPosAttack = new(0.0159f, -0.0595f);
    public Vector2 newBornMinPosAttack = new(-0.0616f, -0.0641f), newBornMaxPosAttack = new(0.0159f, -0.0595f);

    /// <summary>The templates of the zombies. The first one is never used.</summary>
    public List<SceneObject?> templates = [];

    /// <summary>The ranges of the parts in <see cref="tweenPositions"/>, in the same order.</summary>
    public List<WallAttackedInfo> wallAttackedInfos = [];
    public float z = 0.0234f;

    [NotAuthored] public List<TweenPosition> tweenPositions = [];
    [NotAuthored] public List<Vector3> tweenPositionsTransformPos = [];

    private readonly List<SceneObject> _instanceZombieList = [];
    private List<SceneObject>? _spwaned;
    private int _curFrame, _spawnCount, _spawnIndex;
    private string? wallModel;

    public SceneObject? zombieParent { get; set; }

    public virtual void Spawn(string wallModel)
    {
        if (_spwaned != null) return;
        Enabled = true;
        this.wallModel = wallModel;
        loadFrame = Math.Max(1, loadFrame);
        zombieParent = new SceneObject("[zombies]");
        zombieParent.Transform.SetParent(Transform, false);
        zombieParent.Transform.LocalPosition = new Vector3(0, 0, z);
        if (useSettingCount) (minSpawn, maxSpawn) = (Settings.wallZombieRandomRange_csr.X, Settings.wallZombieRandomRange_csr.Y);
        _spawnCount = Math.Max(0, EngineRandom.Range(minSpawn, maxSpawn));
        _spwaned = new List<SceneObject>(_spawnCount);
    }

    public virtual void Dispose()
    {
        _curFrame = 0;
        _spawnCount = 0;
        _spawnIndex = 0;
        if (_spwaned != null)
        {
            GPUInstanceHelper.OnWallZombiesDisposed(_spwaned.Count);
            foreach (var zombie in _spwaned) ResourceFacade.instance.Unload(zombie);
        }
        if (zombieParent != null) zombieParent.DestroyNow();
        _instanceZombieList.Clear();
        (_spwaned, zombieParent) = (null, null);
    }

    public void SetZombieState(WallZombieState state)
    {
        _animState = state;
        foreach (var controller in Controllers()) controller.state = state;
    }

    public void ResetToNewBornPosition()
    {
        foreach (var controller in Controllers()) controller.ResetToNewBornPosition();
    }

    /// <summary>
    /// Loads the next template that <see cref="WallContent"/> lists for the model of the wall. Must be called in every frame.
    /// </summary>
    public void InstantiateAllTemplate()
    {
        if (_spwaned == null || wallModel == null || !WallContent.WallZombieInfo.TryGetValue(wallModel, out var ids)) return;
        if (_curFrame++ % loadFrame != 0 || _instanceZombieList.Count >= ids.Length) return;
        string path = string.Format(WallContent.WallZombieInfo_PreSTR, ids[_instanceZombieList.Count]);
        if (ResourceFacade.instance.LoadTemplate(path, false) is not { } zombie) return;
        _instanceZombieList.Add(zombie);
        Enlist(zombie);
    }

    private void OnCreated()
    {
        tweenPositions = GetComponentsInChildren<TweenPosition>(includeInactive: true);
        tweenPositionsTransformPos = tweenPositions.ConvertAll(static tween => tween.Transform.LocalPosition);
    }

    private void OnFirstFrame() => Enabled = true;

    private void OnLateFrame()
    {
        if (_spawnIndex >= _spawnCount || templates.Count == 0)
        {
            Enabled = false;
            return;
        }
        if (_curFrame % loadFrame == 0)
        {
            int drawn = EngineRandom.Range(0, templates.Count);
            if (drawn == 0) return;
            if (templates[drawn] != null) Enlist(Copy(templates[drawn]!));
            _spawnIndex++;
        }
        _curFrame++;
    }

    private void Enlist(SceneObject zombie)
    {
        _spwaned!.Add(zombie);
        zombie.Transform.SetParent(zombieParent == null ? null : zombieParent.Transform, false);
        if (zombie.GetComponent<WallZombieAnimController>() is not { } controller) return;
        (controller.spawner, controller.standRot) = (this, idleZombieLookat);
        controller.StartAnim();
        controller.state = _animState;
    }

    private IEnumerable<WallZombieAnimController> Controllers()
    {
        foreach (var zombie in _spwaned ?? [])
            if (zombie != null && zombie.GetComponent<WallZombieAnimController>() is { } controller) yield return controller;
    }
}
