using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves all players of baked movements, once a frame.</summary>
public class BakedAnimationUpdateFacade : Component
{
    public static readonly List<Mesh> allMeshes = [];

    public Action<float>? updateEvent;

    /// <summary>Players make the meshes of their frames anew.</summary>
    public static void ClearAllMesh()
    {
        foreach (var mesh in allMeshes)
            if (mesh != null) mesh.DestroyNow();
        allMeshes.Clear();
    }

    public static void ResetStatic() => allMeshes.Clear();

    private void OnFrame() => updateEvent?.Invoke(Time.SmoothDeltaTime);
}
