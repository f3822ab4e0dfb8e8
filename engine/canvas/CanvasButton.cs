/*
 * Tints the graphic on its own object to show whether the button is pressed or disabled, and
 * passes clicks on to OnClick while Interactable is set.
 */
namespace Cinderhold.Engine;

/// <summary>A canvas element that can be clicked, and is darker while pressed.</summary>
public sealed class CanvasButton : Component, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler
{
    private static readonly Color _pressed = new(0.78f, 0.78f, 0.78f), _disabled = new(0.78f, 0.78f, 0.78f, 0.5f);

    private CanvasGraphic? _graphic;
    private Color _plain;

    [Authored] public EngineEvent OnClick { get; set; } = new();

    [Authored]
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            // Before OnCreated there is no graphic to tint, so a button disabled by then gets its
            // tint there.
            Tint(value ? Color.White : _disabled);
        }
    } = true;

    void IPointerDownHandler.OnPointerDown(PointerEvent pointer)
    {
        if (Interactable) Tint(_pressed);
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent pointer)
    {
        if (Interactable) Tint(Color.White);
    }

    void IPointerClickHandler.OnPointerClick(PointerEvent pointer)
    {
        if (Interactable) OnClick.Invoke();
    }

    private void OnCreated()
    {
        _graphic = GetComponent<CanvasGraphic>();
        if (_graphic != null) _plain = _graphic.Color;
        if (!Interactable) Tint(_disabled);
    }

    private void Tint(Color color)
    {
        // Starts from the color kept at creation, not the current one, so that repeated tints do
        // not build up.
        if (_graphic != null) _graphic.Color = _plain * color;
    }
}
