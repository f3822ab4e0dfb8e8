using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A sign in a locked area that shows the level required to unlock it.</summary>
public class UnlockCityLevelSign : Component
{
    [Authored] private TextRenderer? _text;

    public string? level
    {
        get;
        set
        {
            field = value;
            if (_text == null) _text = GetComponentInChildren<TextRenderer>();
            if (_text != null) _text.Text = value ?? "";
        }
    }
}
