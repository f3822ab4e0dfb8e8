using System.Collections.Generic;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Shell;

public class PrefaceTests
{
    [Fact]
    public void A_click_in_every_frame_skips_no_line()
    {
        using var world = new World();
        LoadingAnimation.Load();
        var preface = LoadingAnimation.loadingPanelAnimation!;
        var framesShown = new Dictionary<string, int>();
        world.Step();
        preface.OnLoginFinishAndPlayGuide();
        for (int i = 0; i < 200; i++)
        {
            preface.OnClickDialogue();
            world.Step();
            var words = preface.dialogueText!;
            if (words.SceneObject.ActiveInHierarchy) framesShown[words.text] = framesShown.GetValueOrDefault(words.text) + 1;
        }
        LoadingAnimation.UnLoad();
        Assert.Equal(2, framesShown.Count);
        Assert.All(framesShown.Values, frames => Assert.InRange(frames, 30, 60));
    }
}
