using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Loads an effect in the background and fits it into the interface.</summary>
public abstract class ParticleLoader : Component
{
    private LocalAsyncTemplate? _loader;

    public string loadPath = "";

    /// <summary>The parent of the loaded effect. Without one, the effect stays where it was loaded.</summary>
    public Transform? parent;

    protected abstract void Fit(SceneObject effect);

    protected void TellMissing(string component) => D.error($"{GetType().Name}: {loadPath} has no {component}");

    private void OnFirstFrame()
    {
        _loader = new LocalAsyncTemplate(parent, null, true, true, true);
        _loader.onLoadTemplateComplete += OnLoaded;
        _loader.path = loadPath;
    }

    private void OnLoaded()
    {
        if (_loader?.template is { } effect && effect != null) Fit(effect);
    }

    private void OnObjectDestroyed()
    {
        if (_loader == null) return;
        _loader.onLoadTemplateComplete -= OnLoaded;
        _loader.Dispose();
        _loader = null;
    }
}
