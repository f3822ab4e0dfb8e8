using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The bar at the bottom of every map: four tabs, and the place of the chat bar above them. It is created once and hidden between
/// maps.
/// </summary>
public sealed class MapFoot : GameScreen
{
    /// <summary>The height that the tabs and the chat bar cover. A map's own buttons are placed above it.</summary>
    public const int Height = 300;

    private const int TabCount = 4, OpenHeight = 210, ClosedHeight = 194;
    private const float OpenIconY = 136, ClosedIconY = 127, LockedAlpha = 0.35f;

    private static readonly Action?[] _opens = new Action?[TabCount];
    private static readonly bool[] _locked = new bool[TabCount];
    private static readonly int[] _counts = new int[TabCount];
    private static MapFoot? _foot;

    private readonly SceneObject[] _tabs, _icons, _words, _badges;
    private FootTab? _chosen, _clickedInFlight;

    private MapFoot() : base("UI/MapFoot", UIManager.instance!.uiLayer)
    {
        _tabs = Parts("tabs");
        _icons = Parts("icons");
        _words = Parts("words");
        _badges = Parts("badges");
        for (int i = 0; i < TabCount; i++)
        {
            var tab = (FootTab)i;
            OnClick(_tabs[i], () => Choose(tab));
        }
        EveryFrame(() =>
        {
            if (_clickedInFlight is { } tab) Choose(tab);
        });
        Root.SetActive(false);
    }

    /// <summary>
    /// The parent for the chat bar, at the middle of its row of 1048 x 88 pixels. Its children are shown and hidden with the foot.
    /// </summary>
    public static Transform ChatBarPlace => Instance.Part("chatBar").Transform;

    private static MapFoot Instance => _foot != null && _foot.Root != null ? _foot : _foot = new MapFoot();

    /// <summary>Sets the action of a tab.</summary>
    public static void Plug(FootTab tab, Action open) => _opens[(int)tab] = open;

    /// <summary>Locks or unlocks a tab. A locked tab is dimmed, and a click on it only says that it opens later.</summary>
    public static void SetLocked(FootTab tab, bool locked)
    {
        _locked[(int)tab] = locked;
        Instance.Refresh();
    }

    /// <summary>Shows a number on a tab, as soon as the tab is open; 0 hides the badge.</summary>
    public static void SetBadge(FootTab tab, int count)
    {
        _counts[(int)tab] = count;
        Instance.Refresh();
    }

    /// <summary>Shows the foot with this tab selected; null hides the foot.</summary>
    public static void Show(FootTab? tab)
    {
        if (tab == null && _foot == null) return;
        Instance._chosen = tab;
        Instance._clickedInFlight = null;
        Instance.Root.SetActive(tab != null);
        Instance.Refresh();
    }

    private static bool IsLocked(int tab) => _locked[tab] || _opens[tab] == null;

    /// <summary>Selects a tab, as a click on it does.</summary>
    public static void Choose(FootTab tab)
    {
        // No state can be left while the camera is flying, so the click is stored and handled after the flight. If a battle has begun
        // by then, the click is dropped: the chat would cover the board.
        Instance._clickedInFlight = States.Current is { IsBusy: true } ? tab : null;
        if (tab == Instance._chosen || Instance._clickedInFlight != null || States.Current is { Kind: StateKind.Battle }) return;
        if (IsLocked((int)tab)) Toast.Say("foot_locked");
        else _opens[(int)tab]!();
    }

    private void Refresh()
    {
        for (int i = 0; i < TabCount; i++)
        {
            bool isChosen = (FootTab)i == _chosen;
            var face = _tabs[i].GetComponent<SpriteWidget>()!;
            face.spriteName = isChosen ? "tab-on" : "tab-off";
            face.height = isChosen ? OpenHeight : ClosedHeight;
            _icons[i].Transform.LocalPosition = new Vector3(0, isChosen ? OpenIconY : ClosedIconY, 0);
            _icons[i].GetComponent<Widget>()!.alpha = !isChosen && IsLocked(i) ? LockedAlpha : 1;
            _words[i].GetComponent<Label>()!.color = isChosen ? Palette.Bone : Palette.Mist;
            _badges[i].SetActive(_counts[i] > 0 && !IsLocked(i));
            _badges[i].GetComponentInChildren<Label>(true)!.text = _counts[i] > 99 ? "99+" : _counts[i].ToString();
        }
    }
}
