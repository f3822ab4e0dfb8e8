/*
 * Keeps the edited layout in results and the IDs in use in _ids, and reports changes through
 * notifications. StartEditting must come first, because CreateEntity, which loading also uses,
 * does nothing outside the editing mode. SaveEditting writes a header and one line of padded,
 * comma-separated fields for each object; LoadEditting deletes the current objects and creates
 * those of the file in their place.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A tool for editing the objects of a city and storing them in a file. Each change is sent as a notification to the code that
/// displays the city.
/// </summary>
[NotWired]
public class CityEntitiesEditTool : Component
{
    /// <summary>An object in the palette.</summary>
    public class Context
    {
        public string? assetPath;
        public int size = 1, type;
    }

    /// <summary>An object in the city. Its tile and its size are texts, as in the file.</summary>
    public class ResContext
    {
        public int id, unLockArea, type;
        public string? assetPath, x, y, index, size;
    }

    public const string ENTER_CITY_EDITTING_MODE = "EnterCityEdittingMode", LEAVE_CITY_EDITTING_MODE = "LeaveCityEdittionMode";
    public const string SEND_CREATE_BULDING_COMMAND = "SendCreateBuildingCommand";
    public const string SEND_DELETE_BULDING_COMMAND = "SendDeleteBuildingCommand", ON_SELECT_BUILDING = "OnSelectBuilding";

    /// <summary>
    /// The negative widths pad on the right and never cut a longer value. Loading trims the
    /// padding, so the widths can change without making stored files unreadable.
    /// </summary>
    private const string LineFormat = "{0,-10},{1,-20},{2,-10},{3,-30},{4,-40},{5,-10},{6,-10},{7,-10}";
    /// <summary>
    /// Generated IDs range from 65537 to 66036.
    /// </summary>
    private const int FirstId = 65537, IdCount = 500, NewId = -1;

    public static CityEntitiesEditTool? instance;
    public static bool inEdittingMode;

    public List<Context> items = [];
    public List<ResContext> results = [];

    /// <summary>
    /// May lag behind the public list results, so GenerateId merges the IDs of that list first.
    /// </summary>
    private readonly HashSet<int> _ids = [];

    public int id { get; set; }

    public static string LayoutFile => Folders.Application + "/CityEditConfig.txt";

    public static void ResetStatic() => (instance, inEdittingMode) = (null, false);

    /// <summary>
    /// The mode is set before the notification, so a receiver can already create objects while
    /// handling it.
    /// </summary>
    public void StartEditting()
    {
        inEdittingMode = true;
        Tell(ENTER_CITY_EDITTING_MODE, null);
    }

    public void EndEditting()
    {
        inEdittingMode = false;
        Tell(LEAVE_CITY_EDITTING_MODE, null);
    }

    public void AddItem() => items.Add(new Context());

    public void RefreshAssets(string[]? names)
    {
        items.Clear();
        foreach (string name in names ?? []) items.Add(new Context { assetPath = name });
    }

    /// <param name="idd">The ID of the object; -1 to use a new one.</param>
    public void CreateEntity(string size, string x, string y, string index, string asset, int idd, int area, int type)
    {
        if (!inEdittingMode) return;
        // Only -1 requests a new ID. Other values are taken as they are, even if an object already
        // has them.
        if (idd == NewId) idd = GenerateId();
        _ids.Add(idd);
        var placed =
            new ResContext { id = idd, size = size, x = x, y = y, index = index, assetPath = asset, unLockArea = area, type = type };
        // The object is in the list before the notification goes out, so receivers can find it
        // there.
        results.Add(placed);
        Tell(SEND_CREATE_BULDING_COMMAND, placed);
    }

    /// <summary>Returns the smallest unused ID, or 0 if there is none.</summary>
    public int GenerateId()
    {
        _ids.UnionWith(results.Select(placed => placed.id));
        return Enumerable.Range(FirstId, IdCount).FirstOrDefault(free => !_ids.Contains(free));
    }

    /// <summary>Stores the new tile of an object that was moved.</summary>
    public void RefreshEntityData(long id, int x, int y)
    {
        foreach (var placed in results.Where(placed => placed.id == id))
        {
            placed.index = $"{CityGridPosToIndex(x, y)}";
            placed.x = $"{x}";
            placed.y = $"{y}";
            placed.unLockArea = GetAreaID(x, y);
        }
    }

    public int CityGridPosToIndex(int x, int y) => CityUtils.CityGridPosToIndex(x, y);

    /// <summary>
    /// Areas are 8 x 8 tiles behind a border of 2, with 8 areas in a row: tile (10, 19) gives 17 /
    /// 8 * 8 + 8 / 8 = 17. The numbers are fixed here and do not follow changes to the values in
    /// CityConst.
    /// </summary>
    public int GetAreaID(int x, int y) => (y - 2) / 8 * 8 + (x - 2) / 8;

    /// <summary>
    /// The index is the position in results, not the tile index of the object. The caller must
    /// ensure that it belongs to the ID, as this is not checked.
    /// </summary>
    public void RemoveResult(int id, int index)
    {
        results.RemoveAt(index);
        Forget(id);
    }

    /// <summary>Removes an object without sending a notification.</summary>
    public void RemoveResult(long id)
    {
        // Only the first object with the ID is removed. If another one has it too, GenerateId
        // still treats the ID as used.
        if (results.Find(placed => placed.id == id) is { } first) results.Remove(first);
        _ids.Remove((int)id);
    }

    public void LocateBuilding(long id) => Tell(ON_SELECT_BUILDING, id);

    public void SaveEditting()
    {
        try
        {
            // The order of the columns must match the field numbers in Create. The header takes up
            // the first line, which loading skips.
            WholeFile.Replace(LayoutFile, next => File.WriteAllLines(next,
            [
                Line("clientId", "id", "size", "model", "x", "y", "area", "type"),
                .. results.Select(o => Line(o.id, o.index, o.size, o.assetPath, o.x, o.y, o.unLockArea, o.type)),
            ]));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{LayoutFile}: {exception.Message}");
        }
    }

    /// <summary>
    /// Loads the layout. If the file cannot be read, the current layout is kept. Loading stops at the first invalid line.
    /// </summary>
    public void LoadEditting()
    {
        // Stays 0 until the file has been read, so that the message names a line only if that line
        // caused the error.
        int at = 0;
        try
        {
            string[] lines = File.ReadAllLines(LayoutFile);
            // Iterates over a copy, since a receiver of the delete notification may change
            // results, which would break the enumeration.
            foreach (var placed in results.ToArray()) Forget(placed.id);
            results.Clear();
            // An empty line ends the layout. Objects from the lines before an invalid one remain.
            for (at = 1; at < lines.Length && lines[at] != ""; at++) Create(lines[at].Split(',', StringSplitOptions.TrimEntries));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Error($"{LayoutFile}{(at > 0 ? $", line {at + 1}" : "")}: {exception.Message}");
        }
    }

    protected void OnCreated()
    {
        // The first component stays the instance until ResetStatic; later ones do not replace it.
        if (instance == null) instance = this;
    }

    private void Create(string[] fields)
    {
        if (fields.Length < 6) throw new FormatException($"expected at least 6 fields, got {fields.Length}");
        // The numbers are parsed before the call, so an invalid line creates nothing. The area and
        // the type may be missing and are then 0, but a field that is present and empty is an
        // error.
        CreateEntity(fields[2], fields[4], fields[5], fields[1], fields[3], Number(0), Number(6), Number(7));

        int Number(int column) =>
            column >= fields.Length ? 0 :
            int.TryParse(fields[column], CultureInfo.InvariantCulture, out int number) ? number :
            throw new FormatException($"expected a whole number in field {column + 1}, got '{fields[column]}'");
    }

    private void Forget(int placedId)
    {
        _ids.Remove(placedId);
        // Sent as a long, as in LocateBuilding. A receiver that unboxes the body must use exactly
        // this type.
        Tell(SEND_DELETE_BULDING_COMMAND, (long)placedId);
    }

    private static string Line(params object?[] values) => string.Format(CultureInfo.InvariantCulture, LineFormat, values);

    private static void Tell(string name, object? body) => ApplicationFacade.instance.SendNotification(name, body);
}
