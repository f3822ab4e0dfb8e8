using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A sign in a locked area with the level that it takes to open it.</summary>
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
