using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The base of every screen: one template and the class that fills it. The template's skin lists the parts that the class
/// uses, so the packer reports a part that was renamed, removed or misspelt.
/// </summary>
public abstract class GameScreen : BaseScriptView
{
    private readonly ScriptViewSkin _skin;
    private readonly List<Action> _cleanUps = [];

    /// <param name="template">Its path below bundles/Prefabs, as "UI/TitleScreen".</param>
    /// <param name="layer">Where it hangs: mostly a layer of the <see cref="UIManager"/>. A panel at the template's root fills it.</param>
    protected GameScreen(string template, Panel layer)
        : this(ResourceFacade.instance.LoadTemplate(template, false) ?? throw new ArgumentException($"there is no template '{template}'"))
    {
        Root.Transform.SetParent(layer.Transform, false);
        // The panel is anchored to its layer, not to the window, so that it leaves the view with the layer when a battle begins.
        if (Root.GetComponent<Panel>() is { } panel) panel.SetAnchor(layer.SceneObject, 0, 0, 0, 0);
    }

    /// <param name="root">A copy of a template that the client has made and placed.</param>
    protected GameScreen(SceneObject root)
    {
        Root = root;
        _skin = root.GetComponent<ScriptViewSkin>() ?? throw new ArgumentException($"the template '{root.Name}' has no ScriptViewSkin");
        SetObjectAndViewSkin(root);
    }

    /// <summary>In a wide window the width of the column in its middle, in which the interface stands.</summary>
    protected static float ShownWidth => UiUtils.screenHeight * UIManager.instance!.uiCamera.Aspect;

    public SceneObject Root { get; }
    public bool IsClosed { get; private set; }

    /// <summary>Takes the screen away. Closing it again does nothing.</summary>
    public virtual void Close() => Dispose();

    public override void Dispose()
    {
        if (IsClosed) return;
        IsClosed = true;
        foreach (var cleanUp in _cleanUps) cleanUp();
        OnClosed();
        // Destroyed at the end of the frame: a screen is often closed from within a click on it.
        if (Root != null) Root.SetActive(false);
        Timers.Start(() => ResourceFacade.instance.Unload(Root));
        base.Dispose();
    }

    protected virtual void OnClosed()
    {
    }

    /// <summary>The object that the skin's singlePropList has under this name.</summary>
    protected SceneObject Part(string name) => _skin.GetSingleProperty(name) switch
    {
        SceneObject part => part,
        Component component => component.SceneObject,
        _ => throw new ArgumentException($"the skin of '{Root.Name}' lists no part '{name}'"),
    };

    protected T Part<T>(string name) where T : Component =>
        _skin.GetSingleProperty(name) as T ?? Part(name).GetComponent<T>()
        ?? throw new ArgumentException($"the part '{name}' of '{Root.Name}' lacks the component that its screen asks for");

    /// <summary>The objects that the skin's multiplePropList has under this name.</summary>
    protected SceneObject[] Parts(string name) =>
        (SceneObject[]?)_skin.GetMultipleProperty(name, typeof(SceneObject))
        ?? throw new ArgumentException($"the skin of '{Root.Name}' lists no parts '{name}'");

    protected void OnClick(string part, Action clicked) => OnClick(Part(part), clicked);

    protected void OnClick(SceneObject button, Action clicked) => EventListener.Get(button).onClick = _ =>
    {
        if (!IsClosed) clicked();
    };

    /// <summary>Listens to a notification, or a message of the dispatcher, until the screen is closed.</summary>
    protected void Listen(string notification, Action<object?> heard) => UntilClosed(new Listener(notification, heard).Stop);

    /// <summary>Calls in every frame in which the screen is shown.</summary>
    protected void EveryFrame(Action call) => Root.AddComponent<FrameCaller>().Call = call;

    /// <summary>Lets Escape reach this screen, unless a window or a later screen lies over it.</summary>
    protected void OnEscape(Action pressed) => UntilClosed(EscapeKey.Add(() =>
    {
        if (!Root.ActiveInHierarchy) return false;
        pressed();
        return true;
    }));

    /// <summary>Runs when the screen is closed: for leaving the events of a model.</summary>
    protected void UntilClosed(Action cleanUp) => _cleanUps.Add(cleanUp);
}
