using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Where the player picks a level.</summary>
public sealed class LevelMap : GameScreen
{
    private const int Columns = 4, RowsSeen = 7;
    private const float CellSize = 216;

    public LevelMap() : base("UI/LevelMap", UIManager.instance!.underUILayer!)
    {
        var first = Part("cell");
        for (int i = Campaign.Levels.Length - 1; i >= 0; i--) Show(i, i == 0 ? first : EngineObject.Copy(first, first.Transform.Parent));
        Part<ScrollView>("list").SetDragAmount(0, Campaign.Won / Columns < RowsSeen ? 0 : 1, false);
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
        if (open) EventListener.Get(cell).onClick = _ => RoadState.Play(index);
        else
        {
            var button = cell.GetComponent<ScaledLabelSpriteComponent>()!;
            (button.Enabled, button.mute) = (false, true);
        }
    }
}
