using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Masks listed words in the player's messages, ignoring case. The scripts add the words in lower case.</summary>
public class WordFilter
{
    private const char Mask = '*';

    private static WordFilter? _instance;

    private readonly Dictionary<char, List<string>> wordDict = [];

    public static WordFilter Instance => _instance ??= new WordFilter();

    public static void ResetStatic() => _instance = null;

    public void AddWord(string word)
    {
        ArgumentException.ThrowIfNullOrEmpty(word);
        if (!wordDict.TryGetValue(word[0], out var words)) wordDict[word[0]] = words = [];
        words.Add(word);
    }

    public void Clear() => wordDict.Clear();

    public string replaceSensitive(string text, int startIndex)
    {
        string lower = text.ToLowerInvariant();
        for (int at = startIndex; at < text.Length; at++)
        {
            if (lower[at] == Mask || !wordDict.TryGetValue(lower[at], out var words)) continue;
            foreach (string word in words) lower = lower.Replace(word, make_sensitive(word.Length), StringComparison.Ordinal);
        }

        char[] result = text.ToCharArray();
        for (int i = 0; i < result.Length; i++)
            if (lower[i] == Mask) result[i] = Mask;
        return new string(result);
    }

    public string make_sensitive(int n) => new(Mask, n);

    public bool isSensitive(string text, int startIndex) => false;

    /// <summary>Whether the text contains a listed word, in exactly the listed case.</summary>
    public bool isSensitive(string text, int totalLength, int startIndex)
    {
        for (int at = startIndex; at < Math.Min(totalLength, text.Length); at++)
            if (wordDict.TryGetValue(text[at], out var words) && words.Exists(word => text.Contains(word, StringComparison.Ordinal)))
                return true;
        return false;
    }
}
