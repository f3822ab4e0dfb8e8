using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;
using ZUIEvents;

namespace Cinderhold.Tests.Battle;

public sealed class DialogStackTests : IDisposable
{
    private readonly World _world = new();
    private readonly ZUIManager _stack = new SceneObject("stack").AddComponent<ZUIManager>();

    public void Dispose()
    {
        ZResourceManager.Release();
        ZEventManager.RemoveAllListeners();
        _world.Dispose();
    }

    /// <summary>Adds a dialog template: "full" covers the screen, "free" has no mask behind it.</summary>
    private static void Author(string name, params string[] kinds)
    {
        var template = new SceneObject(name);
        var dialog = template.AddComponent<Plain>();
        dialog.Set(kinds.Contains("full"), kinds.Contains("free"));
        ZResourceManager.AssetCache["Match/Dialogs/" + name] = template;
    }

    [Theory]
    [InlineData("plain plain plain", "1 1 1")]
    [InlineData("plain full plain", "0 1 1")]
    [InlineData("full plain full", "0 0 1")]
    public void What_a_full_screen_covers_is_not_drawn(string kinds, string shown)
    {
        var dialogs = Push(kinds);
        Assert.Equal(shown, string.Join(" ", dialogs.Select(dialog => dialog.SceneObject.ActiveSelf ? 1 : 0)));
        foreach (var dialog in dialogs.AsEnumerable().Reverse().Where(dialog => dialog.isFullScreen).ToList()) _stack.PopDialog(dialog);
        Assert.All(dialogs.Where(dialog => !dialog.isFullScreen), dialog => Assert.True(dialog.SceneObject.ActiveSelf));
    }

    [Theory]
    [InlineData("plain free free", "x 0 1 2")] // the mask is below the dialog that needs it
    [InlineData("plain plain free", "0 x 1 2")]
    [InlineData("plain plain plain", "0 1 x 2")]
    public void A_place_stays_free_for_the_mask(string kinds, string order)
    {
        var mask = new SceneObject("x");
        mask.Transform.SetParent(_stack.Transform);
        var dialogs = Push(kinds);
        mask.Transform.SiblingIndex = 0;
        _stack.ResetOrder();
        Assert.Equal(order, string.Join(" ", _stack.Transform.Children.Select(child =>
            dialogs.FindIndex(dialog => dialog.Transform == child) is >= 0 and var at ? at.ToString() : "x")));
    }

    [Fact]
    public void Dialogs_are_told_who_has_the_players_attention()
    {
        var dialogs = Push("plain plain plain");
        Assert.False(_stack.PopDialog(null));
        Assert.Equal("top lost", ((Plain)dialogs[0]).Told);
        _stack.ClearDialogsTillLevel(1);
        Assert.Equal(("top lost back", "top"), (((Plain)dialogs[0]).Told, ((Plain)dialogs[2]).Told));
        Assert.Throws<ArgumentException>(() => _stack.PushDialog("nobody made it"));
        Assert.Same(dialogs[0], _stack.GetTop());
    }

    private List<ZGameDialogBase> Push(string kinds)
    {
        var names = new List<string>();
        _stack.GetEventComp().Listen<DialogPush>(push => names.Add(push.dialogName));
        string[] all = kinds.Split(' ');
        for (int i = 0; i < all.Length; i++) Author("dialog" + i, all[i]);
        var dialogs = all.Select((_, i) => _stack.PushDialog("dialog" + i)).ToList();
        Assert.Equal(all.Length, names.Count);
        return dialogs;
    }

    private sealed class Plain : ZGameDialogBase
    {
        public string Told { get; private set; } = "";

        public void Set(bool isFull, bool isFree)
        {
            (openSound, closeSound) = (ButtonSound.None, ButtonSound.None);
            typeof(ZGameDialogBase).GetField("_isFullScreen",
                System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(this, isFull);
            typeof(ZGameDialogBase).GetField("_isIgnoreMask",
                System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(this, isFree);
        }

        public override void OnLoseTop() => Told += " lost";
        public override void OnBecomeTop(bool fromPush) => Told += fromPush ? "top" : " back";
    }
}
