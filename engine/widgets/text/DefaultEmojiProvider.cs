using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;

namespace Cinderhold.Engine;

/// <summary>Provides emoji from an atlas. The sprite "#007" is written as "[#007]" in a text.</summary>
public sealed class DefaultEmojiProvider : EmojiProvider
{
    private static DefaultEmojiProvider? _instance;

    private readonly Dictionary<int, EmojiVO> mEmojiMatchCache = [];
    private List<EmojiVO> mEmojis = [];
    private Regex? _pattern;
    private string mLastMatchText = "";

    /// <summary>The path of the atlas, which is loaded when none is set. After setting either, call <see cref="LoadEmojis"/>.</summary>
    public string mAtlasPath = "";
    public WidgetAtlas? mAtlas;

    public DefaultEmojiProvider() => LoadEmojis();

    /// <summary>The provider that labels use.</summary>
    public static DefaultEmojiProvider instance => _instance ??= new DefaultEmojiProvider();

    public override Texture? mainTexture => mAtlas == null ? null : mAtlas.texture;

    public void LoadEmojis()
    {
        if (mAtlas == null && mAtlasPath != "") mAtlas = BuiltInAssets.Load<WidgetAtlas>(mAtlasPath);
        if (mAtlas == null || mAtlas.AllSprites.Count == 0) return;
        mEmojis = [.. mAtlas.AllSprites.Select(sprite =>
            new EmojiVO { symbol = new BitmapSymbol { sequence = $"[{sprite.name}]", spriteName = sprite.name } })];
        _pattern = new Regex("(" + string.Join('|', mEmojis.Select(emoji => Regex.Escape(emoji.symbol.sequence))) + ")");
        mLastMatchText = "";
        mEmojiMatchCache.Clear();
    }

    public override bool HasEmojis(string text) => mEmojis.Count > 0;
    public override List<EmojiVO> GetAllEmojis() => mEmojis;

    /// <summary>Finds the positions of all pictures in a text.</summary>
    public void CheckEmojiMatches(string text)
    {
        mEmojiMatchCache.Clear();
        // Without any pictures, the pattern would be empty and match everywhere.
        if (_pattern == null) return;
        foreach (Match match in _pattern.Matches(text))
            if (mEmojis.Find(emoji => emoji.symbol.sequence == match.Value) is { } emoji) mEmojiMatchCache[match.Index] = emoji;
    }

    public override EmojiVO? MatchEmoji(string text, int offset, int length)
    {
        if (length < 1 || string.IsNullOrEmpty(text)) return null;
        if (text != mLastMatchText)
        {
            mLastMatchText = text;
            CheckEmojiMatches(text);
        }
        if (!mEmojiMatchCache.TryGetValue(offset, out var emoji) || emoji.symbol.length > length || !emoji.symbol.Validate(mAtlas)) return null;
        return emojiFilter == null || emojiFilter(text, emoji.symbol) ? emoji : null;
    }
}
