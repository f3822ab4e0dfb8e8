using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Drawing steps that are written down once and run whenever a camera draws, or when asked.</summary>
public sealed class CommandBuffer : IDisposable
{
    private readonly List<Action> _steps = [];

    public string Name { get; set; } = "";
    public int Count => _steps.Count;

    public void SetTarget(RenderTexture? target) => _steps.Add(() => Graphics.SetTarget(target));
    public void ClearTarget(bool depth, bool color, Color background) => _steps.Add(() => Graphics.Clear(color ? background : null, depth));

    /// <summary>Draws a renderer, seen by the camera that runs this, with another material. Whether it is enabled makes no difference.</summary>
    public void DrawRenderer(Renderer renderer, Material material, int subMesh = 0, int pass = 0) =>
        _steps.Add(() => Painter.DrawNow(renderer, material, subMesh, pass));

    public void Copy(Texture source, RenderTexture? destination, Material? material = null, int pass = 0) =>
        _steps.Add(() => Graphics.Copy(source, destination, material, pass));

    public void SetGlobalVector(ShaderProperty property, Vector4 value) => _steps.Add(() => Shader.Globals.SetVector(property, value));
    public void SetGlobalTexture(ShaderProperty property, Texture? value) => _steps.Add(() => Shader.Globals.SetTexture(property, value));

    /// <summary>Calls code of one's own between the other steps.</summary>
    public void Call(Action<int> function, int eventId) => _steps.Add(() => function(eventId));

    public void Clear() => _steps.Clear();

    public void Run()
    {
        for (int i = 0; i < _steps.Count; i++) _steps[i]();
    }

    /// <summary>It holds nothing afterwards.</summary>
    public void Dispose() => Clear();
}
