using System;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>
/// A sample screen from which others are opened. It shows a building, the properties of a leader, buttons in all states, and
/// badges.
/// </summary>
internal sealed class HoldScreen
{
    private static readonly string[] _buttons = ["Mail", "Friends", "Bag", "Club"], _icons = ["mail", "friends", "bag", "alliance"];

    private readonly Transform _top;

    public HoldScreen(Action openMenu, Action openPopup)
    {
        var layer = UIManager.instance!.uiLayer;
        var backdrop = UiKit.Add(layer.Transform, "backdrop").AddComponent<TextureWidget>();
        backdrop.mainTexture = BuiltInAssets.Load<Texture2D>("art/backdrops/hold-at-dusk");
        backdrop.color = Color.Gray;
        backdrop.depth = -10;
        backdrop.SetAnchor(layer.SceneObject, -100, 0, 100, 0);
        _top = UiKit.Add(layer.Transform, "screen").Transform;

        var building = UiKit.Add(_top, "building", 0, 520).AddComponent<Widget>();
        building.SetDimensions(280, 340);
        UiKit.MakeTouchable(building);
        Building = building.Transform;
        InterfaceStage.Picture(Building, "art/town/watchtower", 0, 0, 272, 340, 1);
        EventListener.Get(Building.SceneObject).onClick += _ => openMenu();

        AddKeeper();
        AddButtons(openPopup);
        AddBadges();
    }

    public Transform Building { get; }

    private void AddKeeper()
    {
        var panel = InterfaceStage.Sprite(_top, "panel", 0, 40, 1000, 520, 2).Transform;
        InterfaceStage.Picture(panel, "art/people/maren", -270, 4, 300, 420, 3);
        InterfaceStage.Sprite(panel, "slot", 210, 0, 480, 440, 3);
        Star(panel, 0x0F2830, 4, 1, 1, 1, 1, 1);
        Star(panel, 0xFF8A2B, 5, 0.9f, 0.55f, 0.7f, 0.35f, 0.8f);
        string[] strengths = ["attack", "shield", "boot", "hourglass", "eye"];
        for (int i = 0; i < strengths.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / strengths.Length);
            InterfaceStage.Picture(panel, "art/icons/" + strengths[i], 210 + 176 * sin, -8 + 176 * cos, 56, 56, 6);
        }
    }

    private static void Star(Transform panel, uint color, int depth, params float[] strengths)
    {
        var star = InterfaceStage.Sprite<UIStarSprite>(panel, "white", 210, -8, 288, 288, depth);
        star.type = SpriteType.Stretched;
        star.PointsCount = strengths.Length;
        star.NormalizedValue = strengths;
        star.color = Color.FromHex(color);
        star.MarkAsChanged();
    }

    private void AddButtons(Action openPopup)
    {
        InterfaceStage.Button(_top, -340, -312, 320, "Open", openPopup);
        InterfaceStage.Button(_top, 0, -312, 320, "Pressed").GetComponent<Button>()!.SetState(ButtonState.Pressed, true);
        UiUtils.disabledButton(InterfaceStage.Button(_top, 340, -312, 320, "Not yet").GetComponent<Button>());
        string[] others = ["brown", "green", "red", "yellow"];
        for (int i = 0; i < others.Length; i++) InterfaceStage.Button(_top, -387 + i * 258, -464, 240, others[i], sprite: "button-" + others[i]);
        InterfaceStage.Button(_top, 0, -616, 500, "Grayed out").GetComponent<ScaledLabelSpriteComponent>()!.interactive = false;
    }

    private void AddBadges()
    {
        for (int i = 0; i < _buttons.Length; i++)
        {
            var slot = InterfaceStage.Sprite(_top, "slot", -360 + i * 240, -800, 160, 160, 2).Transform;
            InterfaceStage.Picture(slot, "art/icons/" + _icons[i], 0, 0, 104, 104, 3);
            string key = "Hold." + _buttons[i];
            RedPointSystem.Instance.AddRedPointNode(key);
            RedPointSystem.Instance.BindRedPointObj(key, InterfaceStage.Part("Badge", slot, 62, 62).GetComponent<RedPointObj>(), null, null);
            RedPointSystem.Instance.SetRedPointNum(key, i * i);
        }
    }
}
