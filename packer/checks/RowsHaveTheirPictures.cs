/*
 * Looks up the names in the game's tables among the packed content and reports those that lead
 * nowhere. Run builds a test for each kind of picture or template and applies it to columns of
 * sheets through Missing, and to members of JSON tables through MissingOnBoard.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Packer.Tables;
using ZMatch3;

namespace Cinderhold.Packer;

/// <summary>
/// Checks that the icons of buildings and of the dead exist, the templates of all buildings that the town has, and the pictures and
/// templates of all that lies on the board.
/// </summary>
public sealed class RowsHaveTheirPictures : IContentCheck
{
    private const string Buildings = "Prefabs/CityBuilding/Buildings/", BuildingIcons = "Atlas/Building", OtherIcons = "Atlas/Icon01";
    private const string Pieces = "Match3/Templates/Element/", PieceAtlases = "Match3/SpriteAtlas/";

    public IEnumerable<Fault> Run(Content content)
    {
        var data = new GameData(content.Folder);
        var buildings = data.Rows("Building_XQB").ToList();
        // Built once and used for both elements and goals, so the atlases are read a single time
        // for them.
        var isPicture = IconsIn([.. ZEraseManager.AtlasNameList.Select(name => PieceAtlases + name)]);
        return
        [
            .. Missing(buildings.Where(row => row["display"] == "1"), "model", HasTemplate, $"template in {Buildings}"),
            .. Missing(buildings, "icon", IconsIn(BuildingIcons), $"icon in {BuildingIcons}"),
            .. Missing(data.Rows("Npc"), "icon", IconsIn(OtherIcons), $"icon in {OtherIcons}"),
            .. MissingOnBoard("m3_element", "resource", isPicture, $"sprite in {PieceAtlases}Elements"),
            .. MissingOnBoard("m3_element", "template", name => content.At(Pieces + name).Any(), $"template in {Pieces}"),
            .. MissingOnBoard("m3_goal", "resource", isPicture, $"sprite in {PieceAtlases}Elements"),
        ];

        // Roads and fences are put together from the pieces of a pack.
        bool HasTemplate(string name) =>
            CityConst.SpritePackLib.ContainsKey(name) || content.At(Buildings + name).Any(source => source.Kind is TemplateKind);

        // Collects the sprite names of the atlases into a set and returns its Contains, so the
        // rows are tested without reading the atlases again. Case is ignored, and atlases that
        // cannot be read add no names.
        Func<string, bool> IconsIn(params string[] atlases) =>
            atlases.SelectMany(content.At).Where(source => source.Kind is AtlasKind && content.TryRead(source) != null)
                .SelectMany(content.SpritesOf).ToHashSet(StringComparer.OrdinalIgnoreCase).Contains;

        // An empty cell means that the row names nothing, so it is skipped.
        static IEnumerable<Fault> Missing(IEnumerable<SheetRow> rows, string column, Func<string, bool> exists, string what) =>
            from row in rows
            where row[column] != "" && !exists(row[column])
            select new Fault(new Place($"{row.Place}", 0), $"{column} names '{row[column]}', which is no {what}");

        // Only an absent member is skipped here; an empty text is looked up like any other name. A
        // table that cannot be read yields no faults.
        IEnumerable<Fault> MissingOnBoard(string table, string member, Func<string, bool> exists, string what) =>
            from row in content.TryRead($"match3/tables/{table}.json")?.Items ?? []
            let name = row[member]
            where name != null && !exists(name.Text)
            select name.Fault($"{member} names '{name.Text}', which is no {what}");
    }
}
