using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Dyes all renderers of an object, and whatever else shares their materials.</summary>
public class NormalRendererColorAdjustor : Component
{
    public const string DEFAULT_COLOR_NAME = "_Color";

    public int colorNameId = -1;
    public Renderer?[] renderer = [];
    private Color _color = Color.White;

    public void SetColorParamName(string name) => colorNameId = ((ShaderProperty)name).Id;

    /// <summary>Takes the renderers of its object and the active ones below, if none are given.</summary>
    public void Excute()
    {
        if (renderer is not { Length: > 0 }) renderer = [.. GetComponentsInChildren<Renderer>()];
    }

    public Color GetColor() => _color;

    public void SetColor(Color c)
    {
        if (renderer is not { Length: > 0 } || c == _color) return;
        _color = c;
        foreach (var one in renderer)
            if (one != null && one.SharedMaterial is { } material && material != null) material.SetColor(colorNameId, c);
    }

    public Tween DOColor(Color endValue, float duration) => Tweens.To(GetColor, SetColor, endValue, duration).WithTarget(this);

    private void OnCreated()
    {
        SetColorParamName(DEFAULT_COLOR_NAME);
        Excute();
    }
}
