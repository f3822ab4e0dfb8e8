using System.Collections.Generic;
using System.Text.Json;

namespace Cinderhold;

/// <summary>The index of all atlases and their sprites, by which an icon is found by its name.</summary>
public class UIAtlasSpriteInfoCollector
{
    private static UIAtlasSpriteInfoCollector? _instance;

    // The sprites of each atlas. Atlases are never removed. If two atlases contain a sprite of the same name, the one that was
    // added first is used.
    private readonly Dictionary<string, HashSet<string>> _spriteInfoSet = [];

    public static UIAtlasSpriteInfoCollector instace
    {
        get => _instance ??= new UIAtlasSpriteInfoCollector();
        set { }
    }

    public static void ResetStatic() => _instance = null;

    public void AddSpriteInfo(string atlasName, string[] spriteNames)
    {
        if (!_spriteInfoSet.TryGetValue(atlasName, out var names)) _spriteInfoSet.Add(atlasName, names = []);
        names.UnionWith(spriteNames);
    }

    /// <summary>Adds an index that the packer has written. It contains the names of the atlases and their sprites.</summary>
    public void AddSpriteInfo(string json)
    {
        foreach (var (atlasName, spriteNames) in JsonSerializer.Deserialize<Dictionary<string, string[]>>(json) ?? []) AddSpriteInfo(atlasName, spriteNames);
    }

    /// <param name="specifyAtlasArr">The atlases to look in, in this order; all atlases if it is empty.</param>
    public string? QueryUIAtlasBySpriteName(string spriteName, string[]? specifyAtlasArr = null)
    {
        if (specifyAtlasArr is { Length: > 0 })
        {
            foreach (string atlasName in specifyAtlasArr)
                if (_spriteInfoSet.TryGetValue(atlasName, out var names) && names.Contains(spriteName)) return atlasName;
            return null;
        }
        foreach (var (atlasName, names) in _spriteInfoSet)
            if (names.Contains(spriteName)) return atlasName;
        return null;
    }

    public void Reset() => _spriteInfoSet.Clear();
}
