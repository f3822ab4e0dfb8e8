using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Where the player picks a level.</summary>
public static class LevelMap
{
    private const int Columns = 4, RowsSeen = 7;
    private const float CellSize = 216;

    private static SceneObject? _screen;

    public static void Enter()
    {
        Leave();
        _screen = ResourceFacade.instance.LoadTemplate("UI/LevelMap", false)!;
        _screen.Transform.SetParent(UIManager.instance!.underUILayer!.Transform, false);
        EventListener.Get(_screen.Transform.Find("back")!.SceneObject).onClick = _ =>
        {
            Leave();
            TitleState.Enter();
        };
        var first = _screen.Transform.Find("frame/list/cell")!.SceneObject;
        for (int i = Campaign.Levels.Length - 1; i >= 0; i--) Show(i, i == 0 ? first : EngineObject.Copy(first, first.Transform.Parent));
        // The next level is in sight.
        _screen.Transform.Find("frame/list")!.GetComponent<ScrollView>()!.SetDragAmount(0, Campaign.Won / Columns < RowsSeen ? 0 : 1, false);
    }

    public static void Leave()
    {
        if (_screen != null) _screen.Destroy();
        _screen = null;
    }

    private static void Show(int index, SceneObject cell)
    {
        cell.Transform.LocalPosition = new Vector3((index % Columns - (Columns - 1) / 2f) * CellSize, 580 - index / Columns * CellSize, 0);
        bool open = index <= Campaign.Won;
        var face = cell.GetComponent<SpriteWidget>()!;
        if (index == Campaign.Won) face.spriteName = "button-normal";
        var number = cell.Transform.Find("number")!.GetComponent<Label>()!;
        number.text = (index + 1).ToString();
        if (!open) number.alpha = 0.35f;
        cell.Transform.Find("done")!.SceneObject.SetActive(index < Campaign.Won);
        if (open) EventListener.Get(cell).onClick = _ => LevelBattle.Play(index);
        else
        {
            var button = cell.GetComponent<ScaledLabelSpriteComponent>()!;
            (button.Enabled, button.mute) = (false, true);
        }
    }
}
