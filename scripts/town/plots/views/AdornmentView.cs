using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>What a building gains at its foot as it is raised: a lamp, another, a banner, at last a fire.</summary>
public sealed class AdornmentView(BuildingPlot building) : PlotView(building)
{
    public const string Template = "CityBuilding/Parts/Adornments";

    /// <summary>The levels from which on each look is shown.</summary>
    private static readonly int[] _levels = [2, 3, 5, 8];

    public override void Refresh()
    {
        var body = ((SceneObject)Part("body")).Transform;
        body.LocalPosition = Building.LocalMiddle;
        body.LocalScale = new Vector3(MapPicture.ScalePerTile * Building.Size);
        var looks = (SceneObject[])_viewSkin!.GetMultipleProperty("looks", typeof(SceneObject))!;
        int shown = Array.FindLastIndex(_levels, level => level <= Building.Plot.Level);
        for (int i = 0; i < looks.Length; i++) looks[i].SetActive(i == shown);
    }
}
