using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using GPUInstanceRenderer;

namespace Cinderhold;

/// <summary>
/// Displays a zombie by its name. It is drawn as part of a crowd if the graphics card supports instancing, and otherwise with a
/// template of its own.
/// </summary>
public partial class SmartZombieRenderer : Component
{
    public enum ZombieRendererType { CustomSkinnedMeshRenderer, GPUInstancing }

    /// <summary>The path of the crowd template is only used if it is longer than this.</summary>
    private const int ShortestPath = 3;

    /// <summary>The name of the zombie that is displayed from the start, if a template sets it.</summary>
    public string _zombieName = "";

    private string _currentName = "", _currentTriggerType = "", _autoSetAnimationType = "";
    private ZombieRendererType _rendererType;
    private Animator? _animator;
    private GPUInstanceRendererGroupUpdater? _updater;
    private SceneObject? _instance;
    private IAsyncResourceRequest? _request;
    private Action<string>? _onAnimationFinished;

    /// <summary>Raised when the figure is ready to play its clips.</summary>
    public event Action? OnAnimatorReady;

    public Action<string>? OnAnimationFinished
    {
        set
        {
            _onAnimationFinished = value;
            if (_updater != null) _updater.OnAnimFinished = value;
        }
    }

    public void SetupZombie(string name)
    {
        if (string.IsNullOrEmpty(name) || name == _currentName) return;
        _currentName = name;
        if (GPUInstanceHelper.TryGetTemplatePathData(name) is not { } paths)
        {
            SceneObject.Destroy();
            return;
        }
        bool inCrowd = GPUInstanceGlobalRenderer.SupportStatus == RendererSupportStatus.Support && paths.gpuInstancePath.Length > ShortestPath;
        _rendererType = inCrowd ? ZombieRendererType.GPUInstancing : ZombieRendererType.CustomSkinnedMeshRenderer;
        Load(inCrowd ? paths.gpuInstancePath : paths.customSkinPath);
    }

    /// <summary>Starts a clip, immediately or as soon as the figure is loaded.</summary>
    public void SetAnimTrigger(string trigger)
    {
        if (trigger == _currentTriggerType)
        {
            _autoSetAnimationType = "";
            return;
        }
        if (_updater != null) _updater.SetTrigger(trigger);
        else if (_animator != null) _animator.SetTrigger(trigger);
        else
        {
            if (!string.IsNullOrEmpty(trigger)) _autoSetAnimationType = trigger;
            return;
        }
        (_currentTriggerType, _autoSetAnimationType) = (trigger, "");
    }

    private void Load(string path)
    {
        KeepClip();
        Unload();
        _request = ResourceFacade.instance.LoadTemplateAsync(path, false);
        _request.callback = OnLoaded;
    }

    private void OnLoaded(IAsyncResourceRequest request)
    {
        _request = null;
        if (request.asset is not SceneObject loaded) return;
        _instance = loaded;
        loaded.Name = "instance";
        loaded.Transform.SetParent(Transform, false);
        CommonUtil.ResetTransform(loaded.Transform);
        if (_rendererType == ZombieRendererType.GPUInstancing)
        {
            _updater = loaded.GetComponentInChildren<GPUInstanceRendererGroupUpdater>();
            if (_updater == null) return;
            _updater.OnAnimFinished = _onAnimationFinished;
            if (!_updater.RendererReady) _updater.OnAnimatorReady = TellReady;
            else TellReady();
        }
        else _animator = loaded.GetComponentInChildren<Animator>();
        ApplyPending();
    }

    private void TellReady()
    {
        var ready = OnAnimatorReady;
        OnAnimatorReady = null;
        ready?.Invoke();
    }

    private void ApplyPending()
    {
        if (_autoSetAnimationType != "") SetAnimTrigger(_autoSetAnimationType);
    }

    private void Unload()
    {
        _request?.Dispose();
        if (_instance != null) ResourceFacade.instance.Unload(_instance);
        _request = null;
        _instance = null;
        _updater = null;
        _animator = null;
    }

    private void OnFirstFrame()
    {
        if (string.IsNullOrEmpty(_zombieName) || _instance != null) return;
        string name = _zombieName;
        _zombieName = "";
        SetupZombie(name);
    }

    private void OnActivated() => ApplyPending();

    private void OnDeactivated() => KeepClip();

    /// <summary>Stores the current clip, so that it starts again when the object is activated or when the next template is loaded.</summary>
    private void KeepClip()
    {
        if (_currentTriggerType == "") return;
        (_autoSetAnimationType, _currentTriggerType) = (_currentTriggerType, "");
    }

    private void OnObjectDestroyed() => Unload();
}
