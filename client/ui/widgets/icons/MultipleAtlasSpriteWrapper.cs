using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Shows an icon by its name in a sprite widget and finds the atlas that contains it. The atlas is referenced until another one is
/// shown or the wrapper is disposed of.
/// </summary>
public partial class MultipleAtlasSpriteWrapper : IDisposable
{
    private const string AtlasFolder = "UI/Atlas/", FallbackAtlas = "NewUniversalAtlas", FallbackSprite = "ui_daoju_jianying";
    private const float Life = 30;

    /// <summary>Atlases that are part of the program instead of the content.</summary>
    public static List<string> InResourceAtlas = ["PuzzleMiniTargetAtlas", "PuzzleMiniPiecesAtlas", "PuzzleMiniPieces2Atlas", "PuzzleMiniPiecesGuideAtlas"];

    private readonly string[]? _queryAtlas;
    private readonly SpriteWidget _sprite;
    private readonly WidgetAtlas? _originalAtlas;
    private WidgetAtlas? _currentAtlas;

    /// <summary>
    /// The cache that counts the reference. It is stored because a soft restart creates a new cache while the widget may continue
    /// to exist.
    /// </summary>
    private RefCacheFacade? _cache;

    public MultipleAtlasSpriteWrapper(SpriteWidget sprite) => (_sprite, _originalAtlas) = (sprite, sprite.atlas);

    /// <param name="queryAtlas">The atlases to search, in this order; null for all atlases.</param>
    public MultipleAtlasSpriteWrapper(SpriteWidget sprite, string[]? queryAtlas) : this(sprite) => _queryAtlas = queryAtlas;

    /// <param name="queryAtlas">The names of the atlases, or arrays of names.</param>
    public MultipleAtlasSpriteWrapper(SpriteWidget sprite, object[]? queryAtlas) : this(sprite)
    {
        string[] names = [.. (queryAtlas ?? []).SelectMany(static part => part as string[] ?? (part is string name ? [name] : [])).Distinct()];
        _queryAtlas = names.Length > 0 ? names : null;
    }

    public SpriteWidget sprite => _sprite;

    public string? spriteName
    {
        get => _sprite.atlas == null ? null : _sprite.spriteName;
        set
        {
            if (value == spriteName) return;
            if (value == null)
            {
                _sprite.spriteName = null!;
                return;
            }
            string? atlasName = UIAtlasSpriteInfoCollector.instace.QueryUIAtlasBySpriteName(value, _queryAtlas);
            Hold(Load(atlasName ?? FallbackAtlas));
            _sprite.spriteName = atlasName == null ? FallbackSprite : value;
        }
    }

    /// <summary>Releases the atlas. The widget gets its own atlas back and shows nothing.</summary>
    public void Dispose()
    {
        _sprite.atlas = _originalAtlas;
        _sprite.spriteName = "";
        LetGo();
        GC.SuppressFinalize(this);
    }

    public bool HasAtlas(string atlasName) => _queryAtlas?.Contains(atlasName) == true;
    public bool CanDisplaySprite(string spriteName) => true;

    public static void UnloadAtlas(EngineObject atlas) => ResourceFacade.Destroy(((Component)atlas).SceneObject);

    /// <summary>Loads an atlas and adds a reference to it.</summary>
    private static WidgetAtlas? Load(string name)
    {
        if (RefCacheFacade.instance.RetrieveCache(EngineObjectType.Other, name) is WidgetAtlas known) return known;
        bool comesWithGame = InResourceAtlas.Contains(name);
        var holder = comesWithGame
            ? BuiltInAssets.Load<SceneObject>(AtlasFolder + name)
            : ResourceFacade.instance.LoadTemplateWithoutInstantiate(AtlasFolder + name);
        var atlas = holder == null ? null : holder.GetComponent<WidgetAtlas>();
        RefCacheFacade.instance.SaveCache(atlas, name, Life, comesWithGame ? null : UnloadAtlas);
        return atlas;
    }

    /// <summary>Stores the reference that <see cref="Load"/> added and releases the previous one.</summary>
    private void Hold(WidgetAtlas? atlas)
    {
        if (atlas != _currentAtlas) _sprite.atlas = atlas;
        LetGo();
        (_currentAtlas, _cache) = (atlas, RefCacheFacade.instance);
    }

    private void LetGo()
    {
        if (_currentAtlas != null) _cache!.ReleaseCache(_currentAtlas);
        _currentAtlas = null;
    }
}
