using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The widgets of one side of a bubble row: "self" for the player's own messages, "other" for all others.</summary>
internal sealed class ChatBubbleSide : IDisposable
{
    private AsyncTexture? _skinLoader;

    public ChatBubbleSide(ScriptViewSkin? skin, string side)
    {
        Content = skin.Part<SceneObject>(side + "Content");
        Head = skin.Part<GeneralPhoto>(side + "UserHead");
        Title = skin.Part<Label>(side + "Title");
        Time = skin.Part<Label>(side + "Time");
        Bubble = skin.Part<SpriteWidget>(side + "BubbleBg");
        Text = skin.Part<Label>(side + "BubbleContent");
        Vip = skin.Part<Label>(side + "BubbleVip");
        Sign = skin.Part<ChatSignGroup>(side + "SignGroup");
        TipPlace = skin.Part<SceneObject>(side + "TipPos");
        BubbleSkin = skin.Part<TextureWidget>(side + "BubbleSkin");
        Weapons = skin.Part<BaseListComponent>(side + "StrategicWeaponGrid");
        Weapons.itemFactory = new MainGenericItemRendererFactory<ChatStrategicWeaponItemRenderer>();
        TextColor = Text.color;
    }

    public SceneObject Content { get; }
    public GeneralPhoto Head { get; }
    public Label Title { get; }
    public Label Time { get; }
    public SpriteWidget Bubble { get; }
    public Label Text { get; }
    public Label Vip { get; }
    public ChatSignGroup Sign { get; }
    public SceneObject TipPlace { get; }
    public TextureWidget BubbleSkin { get; }
    public BaseListComponent Weapons { get; }

    /// <summary>The color of the text in the template.</summary>
    public Color TextColor { get; }

    public void LoadSkin(string name) => (_skinLoader ??= new AsyncTexture(BubbleSkin)).path = "UITexture/ChatSkin/" + name;

    public void Dispose()
    {
        if (Weapons != null) Weapons.Dispose();
        if (Bubble != null) EventListener.Get(Bubble.SceneObject).onClick = null;
        if (BubbleSkin != null) EventListener.Get(BubbleSkin.SceneObject).onClick = null;
        _skinLoader?.Dispose();
    }
}
