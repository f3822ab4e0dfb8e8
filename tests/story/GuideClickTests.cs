/*
 * Checks when a guided click is carried out, skipped or ignored, and what follows it. The test
 * object is the click's proxy listener and also observes the notification that ends a guide step,
 * so both sides write into one list. The test sends a touch, disposes of the component, sends the
 * touch again and compares the order of the words.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Ketch.Core;
using Ketch.Patterns;
using Xunit;

namespace Cinderhold.Tests.Story;

public sealed class GuideClickTests : IDisposable, GuideClickComponent.IProxyListener
{
    private const string Finish = "FinishCurrentGuide";

    private readonly World _world = new();
    private readonly List<string> _heard = [];

    /// <summary>
    /// The test itself is the key under which Dispose removes the observer from the shared View, so
    /// the two must match.
    /// </summary>
    public GuideClickTests() => View.Instance.RegisterObserver(Finish, new Observer(_ => _heard.Add("finish"), this));

    bool GuideClickComponent.IProxyListener.hasClickHandler => true;

    public void Dispose()
    {
        View.Instance.RemoveObserver(Finish, this);
        _world.Dispose();
    }

    [Theory]
    [InlineData("OnClick", true, false, false, "click:farm finish open")]
    [InlineData("OnClick", true, true, false, "click:farm open")]
    [InlineData("OnClick", false, true, false, "skip finish open")]
    [InlineData("OnClick", true, false, true, "open")]
    [InlineData("OnDragEnd", true, true, true, "finish click:farm open")]
    [InlineData("OnDragEnd", true, false, false, "open")]
    public void A_click_is_carried_out_and_ends_its_step_even_when_it_fails(string touch, bool applies, bool repeats, bool isSlider, string heard)
    {
        var target = new SceneObject("target");
        var click = target.AddComponent<GuideClickComponent>();
        click.proxyListener = this;
        click.clickParam = "farm";
        click.applyClick = applies;
        (click.isSlider, click.isSliderFinish) = (isSlider, isSlider);
        click.repeatClickHandler = () => repeats;
        target.Send(touch);
        click.Dispose();
        // A touch after disposal must add nothing, so no row has a word after "open".
        target.Send(touch);
        Assert.Equal(heard, string.Join(' ', _heard));
        Assert.Equal((false, null), (GuideClickComponent.active, GuideClickComponent.currentClickParam));
    }

    void GuideClickComponent.IProxyListener.ExecuteClick(SceneObject target)
    {
        _heard.Add($"click:{GuideClickComponent.currentClickParam}");
        // The failure is deliberate: in the first row "finish" must still follow the click, while
        // with a slider it comes before.
        throw new InvalidOperationException("the script has failed");
    }

    void GuideClickComponent.IProxyListener.SetInteractive(bool open) => _heard.Add("open");
    void GuideClickComponent.IProxyListener.SkipClick() => _heard.Add("skip");
}
