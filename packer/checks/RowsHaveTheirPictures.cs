using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Packer.Tables;

namespace Cinderhold.Packer;

/// <summary>Checks that the icons of buildings and of the dead exist, and the templates of all buildings that the town has.</summary>
public sealed class RowsHaveTheirPictures : IContentCheck
{
    private const string Buildings = "Prefabs/CityBuilding/Buildings/", BuildingIcons = "Atlas/Building", OtherIcons = "Atlas/Icon01";

    public IEnumerable<Fault> Run(Content content)
    {
        var data = new GameData(content.Folder);
        var buildings = data.Rows("Building_XQB").ToList();
        return
        [
            .. Missing(buildings.Where(row => row["display"] == "1"), "model", HasTemplate, $"template in {Buildings}"),
            .. Missing(buildings, "icon", IconsIn(BuildingIcons), $"icon in {BuildingIcons}"),
            .. Missing(data.Rows("Npc"), "icon", IconsIn(OtherIcons), $"icon in {OtherIcons}"),
        ];

        // Roads and fences are put together from the pieces of a pack.
        bool HasTemplate(string name) =>
            CityConst.SpritePackLib.ContainsKey(name) || content.At(Buildings + name).Any(source => source.Kind is TemplateKind);

        Func<string, bool> IconsIn(string atlas) =>
            content.At(atlas).Where(source => source.Kind is AtlasKind && content.TryRead(source) != null)
                .SelectMany(content.SpritesOf).ToHashSet(StringComparer.OrdinalIgnoreCase).Contains;

        static IEnumerable<Fault> Missing(IEnumerable<SheetRow> rows, string column, Func<string, bool> exists, string what) =>
            from row in rows
            where row[column] != "" && !exists(row[column])
            select new Fault(new Place($"{row.Place}", 0), $"{column} names '{row[column]}', which is no {what}");
    }
}
