using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The decoration at the foot of a building, which grows with its level: a lamp, a second lamp, a banner, and at last a fire.
/// </summary>
public sealed class AdornmentView(BuildingPlot building) : PlotView(building)
{
    public const string Template = "CityBuilding/Parts/Adornments", HallTemplate = "CityBuilding/Parts/HallAdornments";

    /// <summary>The lowest level of each decoration.</summary>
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
