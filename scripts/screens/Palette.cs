using Cinderhold.Engine;

/// <summary>The text colors that scripts set at run time. All other colors are set in the templates.</summary>
public static class Palette
{
    public static readonly Color Bone = Color.FromHex(0xFFF1CF), Mist = Color.FromHex(0x8FC4B8), Glow = Color.FromHex(0xFFC65A);

    /// <summary>The color of an amount that the player cannot pay, and of a level that he cannot attack yet.</summary>
    public static readonly Color Lacking = Color.FromHex(0xFF7A5C);
}
