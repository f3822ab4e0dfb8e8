using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// Loads the tables at the start, and when a player is assigned another group of tables.
public sealed partial class ZTableManager
{
    private bool _isReloadingAsync;

    /// <summary>Loads every table from a folder such as "Tables/0". A table without a file keeps its rows.</summary>
    public void LoadTables(string filepath)
    {
        foreach (var (name, reader) in _tableDict)
        {
            if (LoadText($"{filepath}/{name}_0") is { } content) reader.LoadTable(content);
            else OutputLogger.Error($"LoadTables  {filepath}/{name}==null");
        }
    }

    /// <summary>Loads every table from an asset bundle, in which each text has the name of its table.</summary>
    public void LoadTables(AssetBundle bundle)
    {
        foreach (var (name, reader) in _tableDict)
        {
            var asset = bundle.LoadAsset<TextAsset>(name);
            if (asset != null) reader.LoadTable(asset.Text);
            else OutputLogger.Error("Table not found: " + name);
        }
    }

    /// <summary>
    /// Loads the listed tables, or all of them, from a group of tables. Tables that the group lacks are loaded from group 0.
    /// </summary>
    public void ReloadTables(string filepath, int groupId, List<string>? filterList)
    {
        foreach (var (name, reader) in _tableDict)
            if (filterList == null || filterList.Contains(name))
                ReloadTable(name, reader, filepath, groupId);
    }

    /// <summary>
    /// Reloads the tables like <see cref="ReloadTables"/>, but one table per frame. A second reload waits for the end of the first.
    /// </summary>
    public IEnumerator ReloadTablesCo(string filepath, int groupId, Action? callback, List<string>? filterList)
    {
        while (_isReloadingAsync) yield return null;
        _isReloadingAsync = true;
        try
        {
            foreach (var (name, reader) in _tableDict)
            {
                if (filterList != null && !filterList.Contains(name)) continue;
                ReloadTable(name, reader, filepath, groupId);
                yield return null;
            }
        }
        finally
        {
            // The flag is also reset when a table is invalid or the routine is stopped, since the next reload would otherwise wait
            // forever.
            _isReloadingAsync = false;
        }
        callback?.Invoke();
    }

    /// <summary>Loads the text of a table for the current language, if there is one.</summary>
    public void ReloadPartialTable(string filepath, int groupId, string tableKey, string newPartialName)
    {
        var reader = FindReader(tableKey);
        if (reader == null) return;

        string lang = ZLocalizationManager.Instance.CurrentLang.ToLowerInvariant();
        string? content = LoadText($"{filepath}/{groupId}/{tableKey}_{lang}_{groupId}")
            ?? LoadText($"{filepath}/0/{tableKey}_{lang}_0");
        if (content != null) reader.LoadTable(content);
    }

    private static void ReloadTable(string name, ZTableInterface reader, string filepath, int groupId)
    {
        string? content = LoadText($"{filepath}/{groupId}/{name}_{groupId}") ?? LoadText($"{filepath}/0/{name}_0");
        if (content != null) reader.LoadTable(content);
        else OutputLogger.Error("Table not found: " + name);
    }

    private static string? LoadText(string path)
    {
        var asset = ZResourceManager.Instance.CreateSync<TextAsset>(path, false);
        return asset != null ? asset.Text : null;
    }
}
