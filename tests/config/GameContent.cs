using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using Cinderhold.Packer.Tables;

namespace Cinderhold.Tests.Config;

/// <summary>
/// The game's own tables and texts, packed once. The static data that they fill is restored when the object is disposed.
/// </summary>
public sealed class GameContent : IDisposable
{
    private static readonly Lazy<(byte[] Tables, byte[] English, string[] Faults)> Packed = new(Pack);

    private readonly List<(FieldInfo Field, object? Value)> _before =
    [
        .. from type in new[] { typeof(Settings), typeof(MapPlaceConfig), typeof(ClientConfig) }
           from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           where !field.IsInitOnly && !field.IsLiteral
           select (field, field.GetValue(null)),
    ];

    public static byte[] Tables => Packed.Value.Tables;
    public static byte[] English => Packed.Value.English;
    public static string[] Faults => Packed.Value.Faults;

    public static string Folder { get; } = Repository.PathOf("content");

    public void Dispose()
    {
        foreach (var type in typeof(BuildingMeta).Assembly.GetTypes())
        {
            if (type.BaseType is not { IsGenericType: true } meta || meta.GetGenericTypeDefinition() != typeof(MetaBase<>)) continue;
            meta.GetMethod("Init")!.Invoke(null, null);
            type.GetMethod("ResetStatic", BindingFlags.Static | BindingFlags.Public)?.Invoke(null, null);
        }
        Settings.Init();
        MetaCache.ResetStatic();
        MetaManager.ResetStatic();
        Language.ResetStatic();
        foreach (var (field, value) in _before) field.SetValue(null, value);
        ClientConfig.cacheMetaErrors.Clear();
    }

    private static (byte[] Tables, byte[] English, string[] Faults) Pack()
    {
        using var unchanged = new GameContent();
        var folder = Directory.CreateTempSubdirectory("cinderhold-");
        string[] faults = [.. new TableContent().Pack(Folder, folder.FullName)];
        byte[] Read(string file) => File.Exists(Path.Combine(folder.FullName, file)) ? File.ReadAllBytes(Path.Combine(folder.FullName, file)) : [];
        var packed = (Read("Config/Common/meta_Main.bytes"), Read("Config/Common/Locale_English.bytes"), faults);
        folder.Delete(recursive: true);
        return packed;
    }
}
