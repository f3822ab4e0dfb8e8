using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>One emoji of the panel.</summary>
public class ChatEmojiIco : Component
{
    public SpriteWidget emoji = null!;
    [NotAuthored] public Action<string>? clickHandler;

    public void OnClick() => clickHandler?.Invoke(emoji.spriteName);
}
