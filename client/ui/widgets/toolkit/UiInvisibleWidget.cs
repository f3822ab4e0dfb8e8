using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A widget that has its own draw call in its panel but is invisible.</summary>
public class UiInvisibleWidget : Widget
{
    private Texture2D? mTex;

    public override Texture? mainTexture { get => mTex; set { } }

    protected override void OnInit()
    {
        base.OnInit();
        mTex = new Texture2D(0, 0);
        // A widget without a material has no draw call.
        material = new Material("Engine/Widget");
        MakesQuads = false;
        Quads.Clear();
        Vector2[] uvs = [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX];
        for (int i = 0; i < 4; i++)
        {
            // All corners are on one line, so the rectangles have no area.
            Quads.vertices.Add(new Vector3(i + 1, 0, 0));
            Quads.uvs.Add(uvs[i]);
            Quads.Colors.Add(Color.White);
        }
        Quads.ApplyTransform(Matrix4x4.Identity);
    }
}
