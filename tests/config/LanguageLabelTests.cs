using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Config;

public class LanguageLabelTests
{
    [Fact]
    public void Labels_show_the_text_of_their_key_and_follow_the_language()
    {
        using var world = new World();
        var (following, fixedText, silent) = (new SceneObject("a"), new SceneObject("b"), new SceneObject("c"));
        foreach (var holder in new[] { following, fixedText, silent }) holder.SetActive(false); // so that the keys come first, as from a template
        following.AddComponent<Label>();
        following.AddComponent<LanguageString>().LanguageKey = "hello";
        fixedText.AddComponent<Label>();
        fixedText.AddComponent<LanguageText>().LanguageListID = "hello";
        silent.AddComponent<Label>().text = "as it was";
        silent.AddComponent<LanguageString>();

        using (Built.Texts(("hello", "Hello")))
        {
            foreach (var holder in new[] { following, fixedText, silent }) holder.SetActive(true);
            world.Step();
            Assert.Equal(("Hello", "Hello", "as it was"), (Text(following), Text(fixedText), Text(silent)));
        }
        using (Built.Texts(("hello", "你好")))
        {
            MessageDispatcher.Send("MSG_LANGUAGE_CHANGE");
            Assert.Equal(("你好", "Hello"), (Text(following), Text(fixedText)));
            fixedText.GetComponent<LanguageText>()!.refreshUI();
            Assert.Equal("你好", Text(fixedText));
        }
        following.DestroyNow();
        MessageDispatcher.Send("MSG_LANGUAGE_CHANGE");
        Assert.Empty(world.Errors);
    }

    private static string Text(SceneObject holder) => holder.GetComponent<Label>()!.text;
}
