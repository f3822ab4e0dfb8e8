using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Loads the emoji that texts can contain.</summary>
public class EmojiManager : Component
{
    public static EmojiManager? instance { get; private set; }

    public WidgetAtlas? atlas;
    public bool init;
    public int spaceCount = 6, faceWH = 22;

    /// <summary>Enables the emoji of a label only if its text contains any.</summary>
    public void ProcessEmoji(Label label)
    {
        if (label.emojiTexture != null) label.emojiTexture.SceneObject.SetActive(label.text.Contains("[#", StringComparison.Ordinal));
    }

    private void OnCreated()
    {
        instance = this;
        if (atlas == null) return;
        DefaultEmojiProvider.instance.mAtlas = atlas;
        DefaultEmojiProvider.instance.LoadEmojis();
    }
}
