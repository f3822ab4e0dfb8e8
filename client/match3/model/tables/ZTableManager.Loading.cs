using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// Loading, at the start and when a player is given other tables.
public sealed partial class ZTableManager
{
    private bool _isReloadingAsync;

    /// <summary>Loads every table from the folder, such as "Tables/0". A missing one keeps what it held.</summary>
    public void LoadTables(string filepath)
    {
        foreach (var (name, reader) in _tableDict)
        {
            if (LoadText($"{filepath}/{name}_0") is { } content) reader.LoadTable(content);
            else OutputLogger.Error($"LoadTables  {filepath}/{name}==null");
        }
    }

    /// <summary>Loads every table from a bundle, where a table's text bears the table's name.</summary>
    public void LoadTables(AssetBundle bundle)
    {
        foreach (var (name, reader) in _tableDict)
        {
            var asset = bundle.LoadAsset<TextAsset>(name);
            if (asset != null) reader.LoadTable(asset.Text);
            else OutputLogger.Error("Table not found: " + name);
        }
    }

    /// <summary>Loads the listed tables, or all, from a group of tables; what the group lacks comes from group 0.</summary>
    public void ReloadTables(string filepath, int groupId, List<string>? filterList)
    {
        foreach (var (name, reader) in _tableDict)
            if (filterList == null || filterList.Contains(name))
                ReloadTable(name, reader, filepath, groupId);
    }

    /// <summary>The same, one table a frame. A second reload waits until the first is done.</summary>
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
            // Also when a table is broken or the routine is stopped: the next reload must not wait forever.
            _isReloadingAsync = false;
        }
        callback?.Invoke();
    }

    /// <summary>Loads one table's text for the current language, where there is one.</summary>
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
