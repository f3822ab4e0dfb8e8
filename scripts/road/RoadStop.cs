using System;
using System.Numerics;
using Cinderhold.Engine;

/// <summary>One stop of the road: a level that is won, open or locked, or the boss at the end.</summary>
public sealed class RoadStop : GameScreen
{
    /// <summary>The name of every stop's collider.</summary>
    public const string TouchName = "stop-touch";

    private const int SmallNumber = 46, BossNumber = 56, OpenNumber = 84;

    // The clickable size of a stop. It includes the word below the open stop.
    private static readonly Vector3 _touchSize = new(176, 160, 0), _openTouchSize = new(224, 300, 0), _openTouchCenter = new(0, -60, 0);

    private readonly int _index;
    private readonly bool _isBoss;
    private readonly Label _number;

    public RoadStop(Panel picture, int index, bool isBoss, Vector2 place, Action chosen) : base("UI/Road/RoadStop", picture)
    {
        _index = index;
        _isBoss = isBoss;
        Root.Name = $"stop-{index + 1}";
        Root.Transform.LocalPosition = new Vector3(place, 0);
        _number = Part<Label>("number");
        _number.text = (index + 1).ToString();
        if (isBoss) _number.Transform.LocalPosition = new Vector3(0, 16, 0);
        OnClick("touch", chosen);
        // A drag that begins on a stop moves the road. The stop moves with the pointer, so the release would otherwise count as a
        // click.
        EventListener.Get(Part("touch")).onPress = (_, _) => WidgetInput.EventTouch!.ClickRule = ClickNotification.UnlessMoved;
    }

    public void Show(int openStop)
    {
        bool isWon = _index < openStop, isOpen = _index == openStop;
        Part("boss").SetActive(_isBoss);
        Part("head").SetActive(!isWon);
        Part("won").SetActive(!_isBoss && isWon);
        Part("open").SetActive(!_isBoss && isOpen);
        Part("locked").SetActive(!_isBoss && !isWon && !isOpen);
        var touch = Part("touch").GetComponent<BoxCollider>()!;
        touch.Size = isOpen ? _openTouchSize : _touchSize;
        touch.Center = isOpen ? _openTouchCenter : Vector3.Zero;
        _number.fontSize = _isBoss ? BossNumber : isOpen ? OpenNumber : SmallNumber;
        _number.color = _isBoss || isWon || isOpen ? Palette.Bone : Palette.Mist;
    }
}
