namespace Cinderhold;

/// <summary>The sounds of buttons and dialogs. The numbers are keys of the match-3 audio table.</summary>
public enum ButtonSound
{
    None = -1,
    Open = 1,
    Close = 2,
    Button = 3,
    Invalid = 5,
    Switch = 2015,
    OpenGift = 2045,
}
