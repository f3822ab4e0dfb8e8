using System.Collections.Generic;

namespace Cinderhold.Scenes;

/// <summary>The title screen, as the game's scripts show it.</summary>
public sealed class TitleScene : VisualScene
{
    public override string About => "the first screen of the game";

    public override IEnumerable<SceneStep> Steps => [new("stands", static () => { }, 3)];

    public override void Build()
    {
        GameAssets.Use();
        Speech.Use("English");
        _ = new TitleScreen(new UiKit().Panel);
    }
}
