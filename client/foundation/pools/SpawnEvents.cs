using Cinderhold.Engine;

namespace GameBase;

public delegate void SpawnEvent(SceneObject targetSceneObject, ObjectPool sender);

public delegate void DespawnEvent(SceneObject targetSceneObject, ObjectPool sender);

/// <summary>A component of the template that is called for every object the pool hands out.</summary>
public interface ISpawnEvent
{
    void OnSpawned(SceneObject targetSceneObject, ObjectPool sender);
}

/// <summary>A component of the template that is called for every object the pool takes back.</summary>
public interface IDespawnEvent
{
    void OnDespawned(SceneObject targetSceneObject, ObjectPool sender);
}
