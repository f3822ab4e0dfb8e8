using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The rows of fog bank pictures that stand in the thick fog, with wisps and the shadows of pines among them.</summary>
public sealed class FogBanks
{
    private const int Columns = 7, Rows = 18, Seed = 7;
    private const float ColumnWidth = 0.125f, RowDepth = 0.064f, FadeSeconds = 1.5f;

    // Points of the ground that a picture hides, relative to its foot. The farthest one keeps the strip in front of the wall free
    // of pictures.
    private static readonly Vector3[] _hidden =
    [
        new(-0.04f, -0.02f, 0), new(0, -0.03f, 0), new(0.04f, -0.02f, 0), new(-0.06f, 0.012f, 0), new(0.06f, 0.012f, 0),
        new(0, 0.035f, 0), new(0, 0.08f, 0),
    ];

    /// <summary>The pictures that hide parts of the town, with the set of areas that each one hides.</summary>
    private readonly Dictionary<SpriteRenderer, ulong> _overAreas = [];

    public FogBanks(Transform root)
    {
        var middle = TownGrid.Middle(0, 0, CityConst.CityLogicWidth);
        var chance = new Random(Seed);
        for (int row = -Rows; row <= Rows; row++)
            for (int column = -Columns; column <= Columns; column++)
            {
                var place = middle + new Vector3((column + row % 2 * 0.5f) * ColumnWidth, row * RowDepth, 0)
                    + new Vector3(chance.Next(-25, 26), chance.Next(-15, 16), 0) / 1000;
                Stand("City/FogBank", root, place).Transform.LocalScale *= chance.Next(85, 125) / 100f;
                if (chance.Next(3) != 0) Stand("City/FogPine", root, place + new Vector3(0.035f, 0.028f, 0));
                if (chance.Next(2) == 0) Stand("City/FogWisp", root, place + new Vector3(-0.05f, -0.025f, 0));
            }
    }

    /// <summary>Removes the pictures that hide any of these areas.</summary>
    public void Open(ulong areas, bool fades)
    {
        foreach (var picture in new List<SpriteRenderer>(_overAreas.Keys))
        {
            if ((_overAreas[picture] & areas) == 0) continue;
            _overAreas.Remove(picture);
            if (fades) picture.TweenAlpha(0, FadeSeconds).OnComplete(() => MapProps.Remove(picture.SceneObject));
            else MapProps.Remove(picture.SceneObject);
        }
    }

    private SceneObject Stand(string template, Transform root, Vector3 place)
    {
        var picture = MapProps.Put(template, root, place);
        ulong hides = 0;
        foreach (var offset in _hidden) hides |= AreaSet.Of(AreaSet.Under(TownGrid.FromWorld(place + offset)));
        if (hides != 0) _overAreas.Add(picture.GetComponent<SpriteRenderer>()!, hides);
        return picture;
    }
}
