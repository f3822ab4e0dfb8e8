namespace Cinderhold.Engine;

/// <summary>Where a text lies about its object's place: what of it stands there.</summary>
public enum TextAnchor { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

public enum TextAlignment { Left, Center, Right }

/// <summary>Text in the world. Its lines end where the text has a line break.</summary>
public sealed class TextRenderer : Renderer
{
    [Authored] public string Text { get; set { field = value ?? ""; OnLookChanged(); } } = "";

    /// <summary>None is the game's own.</summary>
    [Authored] public Font? Font { get; set { field = value; OnLookChanged(); } }

    /// <summary>The height of a line of text, in units.</summary>
    [Authored] public float Size { get; set { field = value; OnLookChanged(); } } = 1;
    [Authored] public FontStyle Style { get; set { field = value; OnLookChanged(); } }
    [Authored] public Color Color { get; set { field = value; OnLookChanged(); } } = Color.White;
    [Authored] public TextAnchor Anchor { get; set { field = value; OnLookChanged(); } } = TextAnchor.MiddleCenter;
    [Authored] public TextAlignment Alignment { get; set { field = value; OnLookChanged(); } } = TextAlignment.Center;
    /// <summary>From one baseline to the next, in parts of the size.</summary>
    [Authored] public float LineSpacing { get; set { field = value; OnLookChanged(); } } = 1.4f;

    public override Bounds Bounds => new(Transform.Position, default);

    private protected override Material DefaultMaterial => DefaultMaterials.Text;
}
