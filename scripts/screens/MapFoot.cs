using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The foot of every map: four tabs, and the place of the chat bar above them. It is made once and hidden between maps.</summary>
public sealed class MapFoot : GameScreen
{
    /// <summary>What tabs and chat bar cover; the buttons of a map stand above it.</summary>
    public const int Height = 300;

    private const int TabCount = 4, OpenHeight = 210, ClosedHeight = 194;
    private const float OpenIconY = 136, ClosedIconY = 127, LockedAlpha = 0.35f;

    private static readonly Color _bone = Color.FromHex(0xFFF1CF), _mist = Color.FromHex(0x8FC4B8);
    private static readonly Action?[] _opens = new Action?[TabCount];
    private static readonly bool[] _locked = new bool[TabCount];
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

    /// <summary>The middle of the chat bar's row, 1048 x 88. What hangs on it comes and goes with the foot.</summary>
    public static Transform ChatBarPlace => Instance.Part("chatBar").Transform;

    private static MapFoot Instance => _foot != null && _foot.Root != null ? _foot : _foot = new MapFoot();

    /// <summary>Says what a click on a tab does.</summary>
    public static void Plug(FootTab tab, Action open) => _opens[(int)tab] = open;

    /// <summary>A locked tab is dim, and a click on it says that it opens later.</summary>
    public static void SetLocked(FootTab tab, bool locked)
    {
        _locked[(int)tab] = locked;
        Instance.Refresh();
    }

    /// <summary>Shows a number on a tab; 0 takes the badge away.</summary>
    public static void SetBadge(FootTab tab, int count)
    {
        var badge = Instance._badges[(int)tab];
        badge.SetActive(count > 0);
        badge.GetComponentInChildren<Label>(true)!.text = count > 99 ? "99+" : count.ToString();
    }

    /// <summary>Shows the foot with this tab open, or hides it.</summary>
    public static void Show(FootTab? tab)
    {
        if (tab == null && _foot == null) return;
        Instance._chosen = tab;
        Instance._clickedInFlight = null;
        Instance.Root.SetActive(tab != null);
        Instance.Refresh();
    }

    private static bool IsLocked(int tab) => _locked[tab] || _opens[tab] == null;

    /// <summary>Does what a click on a tab does.</summary>
    public static void Choose(FootTab tab)
    {
        // No state is left while the camera flies: the click acts when it has arrived.
        Instance._clickedInFlight = States.Current is { IsBusy: true } ? tab : null;
        if (tab == Instance._chosen || Instance._clickedInFlight != null) return;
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
            _words[i].GetComponent<Label>()!.color = isChosen ? _bone : _mist;
        }
    }
}
