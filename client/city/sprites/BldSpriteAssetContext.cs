/*
 * Remembers the names and the outline setting wanted for a plot, and raises a flag when one of
 * them changes. BuildingSpriteComponent.OnAppear reads the template flag to decide whether to
 * unload and request again. A raised flag stays raised until it is reset, even if the old value
 * comes back in between.
 */
namespace Cinderhold;

/// <summary>The template and the sprite of a plot, and which of them have changed.</summary>
public class BldSpriteAssetContext
{
    public string? fallBackPath;
    public bool outLineStateDirty;

    private string? _templateName, _spriteName;
    private bool _addOutLine;

    public bool isTemplatePathDirty { get; set; }
    public bool isSpritePathDirty { get; set; }
    public bool isDirty => isTemplatePathDirty || isSpritePathDirty || outLineStateDirty;

    public string? templateName
    {
        get => _templateName;
        set
        {
            isTemplatePathDirty |= _templateName != value;
            _templateName = value;
        }
    }

    public string? spriteName
    {
        get => _spriteName;
        set
        {
            isSpritePathDirty |= _spriteName != value;
            _spriteName = value;
        }
    }

    public bool addOutLine
    {
        get => _addOutLine;
        set
        {
            outLineStateDirty |= _addOutLine != value;
            _addOutLine = value;
        }
    }

    public void ResetDirty() => isTemplatePathDirty = isSpritePathDirty = outLineStateDirty = false;

    public void Dispose()
    {
        // The fields below are written directly, since the setters would raise the flags again and
        // a pooled context would start out as changed.
        ResetDirty();
        _addOutLine = false;
        _spriteName = null;
        _templateName = null;
    }
}
