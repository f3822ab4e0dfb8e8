using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>One page of emoji.</summary>
public class ChatEmojiItem : ViewListItem
{
    private const int InARow = 8, CellWidth = 94, CellHeight = 88;

    public static new readonly string TypeName = "chatitem";

    [NotAuthored] public Action<string>? clickEmoji;
    public ChatEmojiIco emojiTemplate = null!;
    private readonly List<ChatEmojiIco> emojiList = [];

    public override string Type => TypeName;

    public void Create(int pageIndex, int pageCount)
    {
        Clear();
        int first =
            pageIndex * ChatEmoji.eachPageNum, count = pageIndex < pageCount - 1 ? ChatEmoji.eachPageNum : ChatEmoji.totalNum - first;
        for (int i = 0; i < count; i++)
        {
            var icon = Copy(emojiTemplate, Transform);
            icon.SetShown(true);
            icon.PlaceAt(i % InARow * CellWidth, -(i / InARow) * CellHeight);
            icon.emoji.spriteName = $"#{first + i:000}";
            icon.clickHandler = ClickEmojiHandler;
            emojiList.Add(icon);
        }
    }

    public void Clear()
    {
        for (int i = emojiList.Count - 1; i >= 0; i--) emojiList[i].SceneObject.Destroy();
        emojiList.Clear();
    }

    public void ClickEmojiHandler(string spriteName) => clickEmoji?.Invoke(spriteName);
}
