using Cinderhold.Engine;

namespace GameBase;

public delegate void SpawnEvent(SceneObject targetSceneObject, ObjectPool sender);

public delegate void DespawnEvent(SceneObject targetSceneObject, ObjectPool sender);

/// <summary>A component on the template that hears of every object that its pool hands out.</summary>
public interface ISpawnEvent
{
    void OnSpawned(SceneObject targetSceneObject, ObjectPool sender);
}

/// <summary>A component on the template that hears of every object that its pool takes back.</summary>
public interface IDespawnEvent
{
    void OnDespawned(SceneObject targetSceneObject, ObjectPool sender);
}
