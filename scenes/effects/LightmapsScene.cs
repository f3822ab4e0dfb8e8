/*
 * Places three squares above each other and lets the steps change the lightmaps that light them.
 * Bake paints textures whose two halves hold different light, and AddYard gives each square an
 * index and an offset that select a map and a half of it. The steps begin with the map set in
 * Build, go on without one, and then call OnModify twice on a component that holds two lists of
 * maps.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows three squares with the same material. Two use different halves of a lightmap, and the lowest has none.</summary>
public sealed class LightmapsScene : VisualScene
{
    private const int Side = 64;

    private ModifyLightmapping _hours = null!;

    public override string About => "light that was baked into a scene, and a change of it";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("as the scene begins", static () => { }),
        new("unlit", static () => Lightmaps.Colors = []),
        new("fire", () => _hours.OnModify()),
        new("moon", () => _hours.OnModify()),
    ];

    public override void Build()
    {
        GameAssets.Use();
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.Orthographic = true;
        camera.OrthographicSize = 9.6f;
        camera.BackgroundColor = UiKit.Night;
        _hours = camera.AddComponent<ModifyLightmapping>();
        (_hours.lightMappingList0, _hours.lightMappingList1) = ([Bake(UiKit.Glow)], [Bake(UiKit.Cold)]);
        camera.AddComponent<LightmapAutoSetter>().lightmaps = [Bake(UiKit.Bone)];

        var stone = new Material("Brindle/ZAD/Uber_Standard");
        AddYard(stone, 6, lightmap: 0, from: 0);
        AddYard(stone, 0, lightmap: 0, from: 0.5f);
        AddYard(stone, -6, lightmap: -1, from: 0);
    }

    private static void AddYard(Material material, float y, int lightmap, float from)
    {
        var yard = new SceneObject("yard", active: false);
        yard.Transform.Position = new Vector3(0, y, 0);
        // These corners follow the order of the vertices below, lower left first and then
        // clockwise. A change of one list needs the same change of the other.
        Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        var renderer = yard.AddComponent<MeshRenderer>();
        renderer.Mesh = new Mesh
        {
            Vertices = [new(-2.5f, -2.5f, 0), new(-2.5f, 2.5f, 0), new(2.5f, 2.5f, 0), new(2.5f, -2.5f, 0)],
            Uv2 = corners,
            Triangles = [0, 1, 2, 0, 2, 3]
        };
        renderer.SharedMaterial = material;
        var setter = yard.AddComponent<RendererLightmapParamSetter>();
        setter.targetRenderer = renderer;
        setter.lightmapIndex = lightmap;
        // The first two numbers scale the lightmap coordinates and the last two shift them. With
        // from at 0.5, the range 0 to 1 becomes 0.5 to 1, the right half.
        setter.lightmapParam = new Vector4(0.5f, 1, from, 0);
        yard.SetActive(true);
    }

    /// <summary>
    /// Creates a lightmap with a bright spot in the middle of its left half, and a bright upper edge in its right half.
    /// </summary>
    private static Texture2D Bake(Color light)
    {
        var map = new Texture2D(Side * 2, Side) { Name = "lightmap" };
        for (int y = 0; y < Side; y++)
            for (int x = 0; x < Side; x++)
            {
                float fromMiddle = Vector2.Distance(new(x, y), new(Side / 2)) / (Side / 2);
                // The factor is -0.3 in the middle, 0.35 halfway out and 1 at the rim, so the spot
                // has a bright core before it fades.
                map.SetPixel(x, y, Color.Lerp(light, UiKit.Ink, fromMiddle * 1.3f - 0.3f));
                // The factor is -1 in the lowest row, 0 at half height and about 0.97 in the top
                // row, so only the upper half brightens.
                map.SetPixel(Side + x, y, Color.Lerp(UiKit.Ink, light, y * 2f / Side - 1));
            }
        return map;
    }
}
