using System.Collections.Generic;
using Cinderhold;
using ZAD.Framework;

/// <summary>
/// Loads all templates of the town's plots in advance, so that no placeholders are shown and no tap has to wait for a file.
/// </summary>
public static class TownTemplates
{
    public const string Buildings = "CityBuilding/Buildings/", Roads = "CityRoad/Road/", Covers = "CityCover/Cover/";

    public static void Load()
    {
        HashSet<string> names =
        [
            ScaffoldView.Template, WorkBarView.Template, LevelSignView.Template, GoodsBubbleView.Template, AdornmentView.Template,
            AdornmentView.HallTemplate, ClearMarkView.Template, TownGuide.Template, Selection.RingTemplate,
            Buildings + BuildingSpriteComponent.ColorName, Buildings + BuildingPlot.StrawCottage,
        ];
        var tables = TownModel.Rules.Tables;
        foreach (string group in tables.Groups) names.Add(Of(group));
        foreach (string road in CityConst.ROAD_ASSETS) names.Add(Roads + CityConst.SpritePackLib[road]);
        foreach (var cover in tables.Covers) names.Add((cover.Becomes != null ? Buildings : Covers) + CoverPlot.ModelOf(cover));

        var manager = InstantiatedObjectManager.instance;
        foreach (string name in names)
            if (ResourceFacade.instance.LoadTemplate(name, true) != null)
                manager.Get(name, instance => manager.Recycle(instance!), InstantiatedCachedType.Always, false);
        ResourceFacade.instance.LoadTemplate(CityGridObjectAsyncTemplate.TEMPLATE_PATH, true);
    }

    /// <summary>Returns the template of a group's first level.</summary>
    public static string Of(string group)
    {
        string model = BuildingMeta.GetMeta(group, 1)!.model!;
        return group == CityConst.BuildingGroup.Road ? Roads + CityConst.SpritePackLib[model] : Buildings + model;
    }
}
