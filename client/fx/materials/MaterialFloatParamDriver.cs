using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves a number of its object's material from one value to another, each time the component is activated.</summary>
public class MaterialFloatParamDriver : Component
{
    /// <summary>The longest time that counts for one frame, so that the value does not jump after a slow one.</summary>
    private const float LongestFrame = 0.0333f;

    public string paramName = "";
    public float startVal, endVal;

    /// <summary>The duration in seconds.</summary>
    public float duration = 1;

    private float _currentTime;
    private Material? _material;

    private void OnActivated() => _currentTime = 0;
    private void OnDeactivated() => _currentTime = 0;

    private void OnFirstFrame()
    {
        _material = GetComponent<Renderer>()?.SharedMaterial;
        if (duration == 0) duration = 1;
    }

    private void OnLateFrame()
    {
        if (_material == null || !_material.HasProperty(paramName)) return;
        _currentTime += Math.Clamp(Time.SmoothDeltaTime, 0, LongestFrame);
        _material.SetFloat(paramName, float.Lerp(startVal, endVal, Math.Min(1, _currentTime / duration)));
    }
}
