namespace Cinderhold.Engine;

/// <summary>Moves one value of its object between two ends.</summary>
public abstract class WidgetTween<TSelf, T> : WidgetTween where TSelf : WidgetTween<TSelf, T>, new() where T : struct
{
    public T from, to;

    public abstract T value { get; set; }

    /// <summary>Moves an object from what it has now, with the component that it has for this or a new one.</summary>
    public static TSelf Begin(SceneObject of, float duration, T to, float delay = 0)
    {
        var tween = of.GetComponent<TSelf>() ?? of.AddComponent<TSelf>();
        (tween.from, tween.to) = (tween.value, to);
        tween.Begin(duration, delay);
        return tween;
    }

    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;

    protected override void OnUpdate(float factor, bool isFinished) => value = Blend<T>.Mix(from, to, factor);
}
