using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A widget that gets a draw call of its own in its panel, but whose rectangles have no area.</summary>
public class UiInvisibleWidget : Widget
{
    private Texture2D? mTex;

    public override Texture? mainTexture { get => mTex; set { } }

    protected override void OnInit()
    {
        base.OnInit();
        mTex = new Texture2D(0, 0);
        // A widget without a material gets no draw call.
        material = new Material("Engine/Widget");
        MakesQuads = false;
        Quads.Clear();
        Vector2[] uvs = [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX];
        for (int i = 0; i < 4; i++)
        {
            // All corners lie on one line, so nothing is drawn.
            Quads.vertices.Add(new Vector3(i + 1, 0, 0));
            Quads.uvs.Add(uvs[i]);
            Quads.Colors.Add(Color.White);
        }
        Quads.ApplyTransform(Matrix4x4.Identity);
    }
}
