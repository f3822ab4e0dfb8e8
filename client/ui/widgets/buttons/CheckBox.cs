/*
 * Keeps selected and the visibility of fg in step, starting from whether fg is active at creation.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A check mark that can be shown or hidden.</summary>
public class CheckBox : Component
{
    public SpriteWidget? fg;
    private bool _selected = true;

    public bool selected
    {
        get => _selected;
        set
        {
            if (_selected == value) return;
            _selected = value;
            if (fg != null) fg.SceneObject.SetActive(value);
        }
    }

    /// <summary>
    /// Without fg the state starts as false.
    /// </summary>
    private void OnCreated() => _selected = fg != null && fg.SceneObject.ActiveSelf;
}
