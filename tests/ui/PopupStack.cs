using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Widgets;

namespace Cinderhold.Tests.Ui;

/// <summary>A stack of popups in an empty interface, with a log of their events.</summary>
public sealed class PopupStack : IDisposable
{
    public const uint Masked = 1, Timed = 2, Animated = 4;

    private readonly List<string> _told = [];

    public PopupStack(params BasePopupAction[] actions)
    {
        AbstractPopupView.ResetStatic();
        Popups = new DefaultPopupFacadeImplement(Ui.Panel, [new Noting(_told), .. actions], Animated, new UpdateCalls());
    }

    public Interface Ui { get; } = new();
    public DefaultPopupFacadeImplement Popups { get; }

    /// <summary>The events since the last call: "A in" before a popup opens, "A there" after it.</summary>
    public string Told
    {
        get
        {
            string all = string.Join(", ", _told);
            _told.Clear();
            return all;
        }
    }

    public Popup Make(string name, BasePopupAnimation? transition = null)
    {
        var root = new SceneObject(name);
        root.AddComponent<Panel>().depth = 2;
        root.AddComponent<ScriptViewSkin>();
        Interface.Add(root.Transform, "list").AddComponent<Panel>().depth = 5;
        return new Popup(root, transition, _told);
    }

    public Popup Show(string name, uint mode = 0, PopupQueueMode queue = PopupQueueMode.NoQueue, object? told = null, BasePopupAnimation? transition = null)
    {
        var popup = Make(name, transition);
        Popups.AddPopup(popup, mode, queue, told == null ? null : new() { [mode] = told });
        return popup;
    }

    public void Dispose()
    {
        Ui.Dispose();
        ResourceReleaseFacade.ResetStatic();
    }

    public sealed class Popup(SceneObject root, BasePopupAnimation? transition, List<string> told) : AbstractPopupView(root)
    {
        public override BasePopupAnimation? popupAnimation => transition;
        public int[] Depths => [.. panels.Select(panel => panel.depth)];

        public override void DoBeforeEnter() => told.Add(popupName + " in");
        public override void DoAfterEnter() => told.Add(popupName + " there");
        public override void DoBeforeExit() => told.Add(popupName + " out");
        public override void DoAfterExit() => told.Add(popupName + " gone");
    }

    /// <summary>Takes part in all events of mode 8, and logs them.</summary>
    private sealed class Noting(List<string> told) : BasePopupAction(8)
    {
        public override void ExecuteBeforeShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam) => told.Add("0");
        public override void ExecuteAfterShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam) => told.Add("1");
        public override void ExecuteBeforeHide(Transform? popupRoot, IPopupView? view, PopupParam? popupParam) => told.Add("2");
        public override void ExecuteAfterHide(Transform? popupRoot, IPopupView? view, PopupParam? popupParam) => told.Add("3");
        public override void Refresh(IPopupView? view, PopupParam? popupParam) => told.Add("4 " + popupParam!.GetExternalParam(mode));
    }
}
