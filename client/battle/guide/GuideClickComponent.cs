using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What the player must press or drag in a step of the guide. The scripts add it and say what the click does.</summary>
public class GuideClickComponent : Component
{
    /// <summary>Carries out the click.</summary>
    public interface IProxyListener
    {
        bool hasClickHandler { get; }
        void ExecuteClick(SceneObject target);
        void SetInteractive(bool open);
        void SkipClick();
    }

    /// <summary>Whether the step goes on after the click.</summary>
    public delegate bool RepeatClickDelegate();

    private bool _destroyed;

    /// <summary>A click is being carried out.</summary>
    public static bool active { get; private set; }
    public static object? currentClickParam { get; private set; }

    [NotAuthored] public IProxyListener? proxyListener;
    public bool applyClick = true;
    [NotAuthored] public object? clickParam;
    public string targetName = "";
    [NotAuthored] public RepeatClickDelegate? repeatClickHandler;

    /// <summary>The step is a drag.</summary>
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
