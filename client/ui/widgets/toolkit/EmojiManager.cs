using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Brings the pictures that texts may hold.</summary>
public class EmojiManager : Component
{
    public static EmojiManager? instance { get; private set; }

    public WidgetAtlas? atlas;
    public bool init;
    public int spaceCount = 6, faceWH = 22;

    /// <summary>Shows a label's pictures only if its text has some.</summary>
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
