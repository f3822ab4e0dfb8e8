using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Updates all players of baked animations once per frame.</summary>
public class BakedAnimationUpdateFacade : Component
{
    public static readonly List<Mesh> allMeshes = [];

    public Action<float>? updateEvent;

    /// <summary>Destroys the meshes of all frames. The players make them again when they are needed.</summary>
    public static void ClearAllMesh()
    {
        foreach (var mesh in allMeshes)
            if (mesh != null) mesh.DestroyNow();
        allMeshes.Clear();
    }

    public static void ResetStatic() => allMeshes.Clear();

    private void OnFrame() => updateEvent?.Invoke(Time.SmoothDeltaTime);
}
