using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tints the materials of all renderers of an object. This also affects all other renderers with these materials.</summary>
public class NormalRendererColorAdjustor : Component
{
    public const string DEFAULT_COLOR_NAME = "_Color";

    public int colorNameId = -1;
    public Renderer?[] renderer = [];
    private Color _color = Color.White;

    public void SetColorParamName(string name) => colorNameId = ((ShaderProperty)name).Id;

    /// <summary>Looks for the renderers of the object and its active children, unless some are given.</summary>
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
