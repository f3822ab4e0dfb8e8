using System.Collections.Generic;
using System.Text.Json;

namespace Cinderhold;

/// <summary>Knows which atlas holds which sprites, so that an icon can be shown by its name alone.</summary>
public class UIAtlasSpriteInfoCollector
{
    private static UIAtlasSpriteInfoCollector? _instance;

    // Atlases are only ever added. Where two have a sprite of the same name, the one that was added first wins.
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

    /// <summary>Takes over an index as the packer writes it: the names of the atlases, each with those of its sprites.</summary>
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
