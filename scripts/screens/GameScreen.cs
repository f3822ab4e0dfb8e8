using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The base of every screen, which consists of a template and the class that fills it. The template's skin lists the parts that the
/// class uses, so the packer reports a part that was renamed, removed or misspelt.
/// </summary>
public abstract class GameScreen : BaseScriptView
{
    private readonly ScriptViewSkin _skin;
    private readonly List<Action> _cleanUps = [];

    /// <param name="template">The template's path below bundles/Prefabs, such as "UI/TitleScreen".</param>
    /// <param name="layer">The parent of the screen, usually a layer of the <see cref="UIManager"/>. If the template's root has a
    /// panel, it fills the layer.</param>
    protected GameScreen(string template, Panel layer)
        : this(ResourceFacade.instance.LoadTemplate(template, false) ?? throw new ArgumentException($"there is no template '{template}'"))
    {
        Root.Transform.SetParent(layer.Transform, false);
        // The panel is anchored to its layer instead of the window, because a battle moves the layers out of view.
        if (Root.GetComponent<Panel>() is { } panel) panel.SetAnchor(layer.SceneObject, 0, 0, 0, 0);
    }

    /// <param name="root">An instance of a template that the client has already created and placed.</param>
    protected GameScreen(SceneObject root)
    {
        Root = root;
        _skin = root.GetComponent<ScriptViewSkin>() ?? throw new ArgumentException($"the template '{root.Name}' has no ScriptViewSkin");
        SetObjectAndViewSkin(root);
    }

    /// <summary>The width of the visible interface. In a wide window, that is the width of the column in the middle.</summary>
    protected static float ShownWidth => UiUtils.screenHeight * UIManager.instance!.uiCamera.Aspect;

    public SceneObject Root { get; }
    public bool IsClosed { get; private set; }

    /// <summary>Closes the screen. Further calls do nothing.</summary>
    public virtual void Close() => Dispose();

    public override void Dispose()
    {
        if (IsClosed) return;
        IsClosed = true;
        foreach (var cleanUp in _cleanUps) cleanUp();
        OnClosed();
        // The object is destroyed at the end of the frame, because a screen is often closed by a click on one of its own buttons.
        if (Root != null) Root.SetActive(false);
        Timers.Start(() => ResourceFacade.instance.Unload(Root));
        base.Dispose();
    }

    protected virtual void OnClosed()
    {
    }

    /// <summary>Returns the object that the skin's singlePropList contains under this name.</summary>
    protected SceneObject Part(string name) => _skin.GetSingleProperty(name) switch
    {
        SceneObject part => part,
        Component component => component.SceneObject,
        _ => throw new ArgumentException($"the skin of '{Root.Name}' lists no part '{name}'"),
    };

    protected T Part<T>(string name) where T : Component =>
        _skin.GetSingleProperty(name) as T ?? Part(name).GetComponent<T>()
        ?? throw new ArgumentException($"the part '{name}' of '{Root.Name}' lacks the component that its screen asks for");

    /// <summary>Returns the objects that the skin's multiplePropList contains under this name.</summary>
    protected SceneObject[] Parts(string name) =>
        (SceneObject[]?)_skin.GetMultipleProperty(name, typeof(SceneObject))
        ?? throw new ArgumentException($"the skin of '{Root.Name}' lists no parts '{name}'");

    protected void OnClick(string part, Action clicked) => OnClick(Part(part), clicked);

    protected void OnClick(SceneObject button, Action clicked) => EventListener.Get(button).onClick = _ =>
    {
        if (!IsClosed) clicked();
    };

    /// <summary>Listens to a notification or a dispatcher message until the screen is closed.</summary>
    protected void Listen(string notification, Action<object?> heard) => UntilClosed(new Listener(notification, heard).Stop);

    /// <summary>Calls a delegate in every frame in which the screen is visible.</summary>
    protected void EveryFrame(Action call) => Root.AddComponent<FrameCaller>().Call = call;

    /// <summary>
    /// Registers a handler of the Escape key. It is called unless a window is open or a screen that registered later handles the
    /// key.
    /// </summary>
    protected void OnEscape(Action pressed) => UntilClosed(EscapeKey.Add(() =>
    {
        if (!Root.ActiveInHierarchy) return false;
        pressed();
        return true;
    }));

    /// <summary>Registers a call that is made when the screen is closed, for instance to unsubscribe from a model's events.</summary>
    protected void UntilClosed(Action cleanUp) => _cleanUps.Add(cleanUp);
}
