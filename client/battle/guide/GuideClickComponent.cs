using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Marks the object that the player must click or drag in a step of the tutorial. The scripts add this component and define the
/// effect of the click.
/// </summary>
public class GuideClickComponent : Component
{
    /// <summary>Handles the click for the scripts.</summary>
    public interface IProxyListener
    {
        bool hasClickHandler { get; }
        void ExecuteClick(SceneObject target);
        void SetInteractive(bool open);
        void SkipClick();
    }

    /// <summary>Returns true if the step continues after the click.</summary>
    public delegate bool RepeatClickDelegate();

    private bool _destroyed;

    /// <summary>Whether a click is currently being handled.</summary>
    public static bool active { get; private set; }
    public static object? currentClickParam { get; private set; }

    [NotAuthored] public IProxyListener? proxyListener;
    public bool applyClick = true;
    [NotAuthored] public object? clickParam;
    public string targetName = "";
    [NotAuthored] public RepeatClickDelegate? repeatClickHandler;

    /// <summary>Whether the player must drag the object instead of clicking it.</summary>
    public bool isSlider;
    public bool isSliderFinish;

    public static void ResetStatic() => (active, currentClickParam) = (false, null);

    public bool isClickCD() => false;

    public void OnClick()
    {
        if (_destroyed || isSlider) return;
        bool isFinished = !applyClick || repeatClickHandler == null || !repeatClickHandler();
        ApplyClick();
        if (isFinished) FinishStep();
    }

    public void OnDragEnd()
    {
        if (_destroyed || !isSlider) return;
        if (isSliderFinish) FinishStep();
        ApplyClick();
    }

    public void Dispose()
    {
        _destroyed = true;
        proxyListener?.SetInteractive(true);
        proxyListener = null;
    }

    private static void FinishStep() => ApplicationFacade.instance.SendNotification("FinishCurrentGuide");

    private void ApplyClick()
    {
        if (proxyListener is not { hasClickHandler: true }) return;
        if (!applyClick)
        {
            proxyListener.SkipClick();
            return;
        }
        (active, currentClickParam) = (true, clickParam);
        try
        {
            proxyListener.ExecuteClick(SceneObject);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
        }
        (active, currentClickParam) = (false, null);
    }
}
