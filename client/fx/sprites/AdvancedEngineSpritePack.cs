/*
 * Looks up sprite records by template path in a dictionary that is built from the groups at the
 * first lookup and then kept. GetSprite is the base of the other lookups, and a null, empty or
 * unknown path gives null or false. The pack only hands out the placement values; applying them is
 * up to the caller.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sprites that replace whole templates to save time. They are found by the paths of the templates.</summary>
public class AdvancedEngineSpritePack : Component
{
    /// <summary>A sprite, and the placement that makes it look like the template.</summary>
    [Authored]
    public class SingleSpriteInfo
    {
        public string path = "";
        public Sprite? sprite;
        public Vector3 pos;
        public Quaternion rotation = Quaternion.Identity;
        public Vector3 scale = Vector3.One, flagPosition;
        public int sortingOrder;

        /// <summary>The material of the sprite's group.</summary>
        [NotAuthored] public Material? mat;
        public int size;
        public bool flipX;
        public Vector2 savePivoit;
        public Vector3 worldMapOffset;
        public Vector2 fogTilling, fogOffset;
        public float fogMaskLimit;
    }

    [Authored]
    public class EngineSpriteGroup
    {
        public Material? mat;
        public SingleSpriteInfo[] sprites = [];
    }

    public EngineSpriteGroup[] groups = [];

    /// <summary>
    /// Null means not built yet. Changes to groups after the first lookup are not seen.
    /// </summary>
    private Dictionary<string, SingleSpriteInfo>? _spriteMap;

    public SingleSpriteInfo? GetSprite(string? path) => string.IsNullOrEmpty(path) ? null : Sprites.GetValueOrDefault(path);

    public bool HasSprite(string? path) => GetSprite(path) != null;

    public Material? GetSpriteMat(string? name) => GetSprite(name)?.mat;

    private Dictionary<string, SingleSpriteInfo> Sprites
    {
        get
        {
            if (_spriteMap != null) return _spriteMap;
            _spriteMap = [];
            for (int i = 0; i < groups.Length; i++)
            {
                // The whole group is skipped, so its sprites can't be found at all, even though
                // they have paths.
                if (groups[i].mat == null)
                {
                    OutputLogger.Error("group mat is null:" + i);
                    continue;
                }
                foreach (var info in groups[i].sprites)
                {
                    // The material is authored once per group and copied to each record here, so
                    // mat is set only after the map is built.
                    info.mat = groups[i].mat;
                    // When a path occurs twice, the later record wins.
                    _spriteMap[info.path] = info;
                }
            }
            return _spriteMap;
        }
    }
}
