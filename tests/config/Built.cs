using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using Selvane.Config;

namespace Cinderhold.Tests.Config;

/// <summary>Fills record tables from short texts (see <see cref="Tables"/>), and empties them when it is disposed.</summary>
internal sealed class Built : IDisposable
{
    private readonly List<Action> _cleaning = [];

    public static Built Texts(params (string Key, string Text)[] texts)
    {
        var stream = new MemoryStream();
        ConfigFormatter.SerializeLocale(stream,
            new Dictionary<string, Dictionary<string, string>> { ["English"] = texts.ToDictionary(t => t.Key, t => t.Text) });
        Language.SetLocale(stream.ToArray());
        var built = new Built();
        built._cleaning.Add(Language.ResetStatic);
        return built;
    }

    public static Built Table<T>(string rows)
        where T : MetaBase<T>, new() => new Built().And<T>(rows);

    public Built And<T>(string rows)
        where T : MetaBase<T>, new()
    {
        Clean<T>();
        _cleaning.Add(Clean<T>);
        var sheet = Tables.Sheet(rows);
        MetaBase<T>.GenerateMeta(sheet, false);
        MetaBase<T>.GenerateMeta(sheet, false);
        return this;
    }

    public void Dispose()
    {
        foreach (var clean in _cleaning) clean();
        MetaCache.ResetStatic();
        lock (ClientConfig.cacheMetaErrors) ClientConfig.cacheMetaErrors.Clear();
    }

    private static void Clean<T>()
        where T : MetaBase<T>, new()
    {
        MetaBase<T>.Init();
        typeof(T).GetMethod("ResetStatic", BindingFlags.Public | BindingFlags.Static)?.Invoke(null, null);
    }
}
