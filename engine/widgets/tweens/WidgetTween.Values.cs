namespace Cinderhold.Engine;

/// <summary>The common base of tweens that change one value of their object.</summary>
public abstract class WidgetTween<TSelf, T> : WidgetTween where TSelf : WidgetTween<TSelf, T>, new() where T : struct
{
    public T from, to;

    public abstract T value { get; set; }

    /// <summary>Starts a tween from the present value, with the object's component or a new one.</summary>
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
