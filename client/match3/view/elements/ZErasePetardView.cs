using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a box of fireworks with four columns of two buttons.</summary>
public class ZErasePetardView : ZEraseElementView
{
    // The sorting orders: the box, and above it the buttons, with the upper row first.
    private const int BoxOrder = 400, UpperButtons = 410, LowerButtons = 406, OrderOnTop = 450;

    public SpriteRenderer? RootSp;
    public PetardButtonView[] PetardBtnViews = [];
    public SceneObject?[] fxPonits = [];

    private ZErasePetardElement? _petardElement;
    private PetardButtonView?[][] _petardButtonViews = [];
    private ClipPlayer?[][] _petardBtnAnimList = [];

    /// <summary>Plays the movement of the whole box.</summary>
    public ClipPlayer? pointAnim { get; private set; }

    public override void InitElement(ZEraseElement element)
    {
        _element = element;
        pointAnim = RootSp?.GetComponent<ClipPlayer>();
        _petardButtonViews = Table<PetardButtonView>();
        _petardBtnAnimList = Table<ClipPlayer>();
        if (element is not ZErasePetardElement petard) return;

        _petardElement = petard;
        if (RootSp != null) (RootSp.SortingLayerName, RootSp.SortingOrder) = ("Element", BoxOrder);
        for (int i = 0; i < PetardBtnViews.Length; i++)
        {
            var button = PetardBtnViews[i];
            _petardButtonViews[button.Column][button.Row] = button;
            _petardBtnAnimList[button.Column][button.Row] = button.Sp?.GetComponent<ClipPlayer>();
            if (button.FxPoint != null) button.FxPoint.SetActive(false);
            if (i < fxPonits.Length && fxPonits[i] is { } point && point != null) point.SetActive(false);
            if (button.Sp == null) continue;
            button.Sp.Transform.LocalPosition = default;
            (button.Sp.SortingLayerName, button.Sp.SortingOrder) = ("Element", i < ZErasePetardElement.ColumnNum ? UpperButtons : LowerButtons);
        }
        ActivePetardChild();
    }

    /// <summary>Shows the buttons that have not been pressed.</summary>
    public void ActivePetardChild()
    {
        foreach (var button in PetardBtnViews)
            if (button.Sp != null && _petardElement != null)
                button.Sp.SceneObject.SetActive(!_petardElement.GetPetardButtonState(button.Column, button.Row));
    }

    public void ErasePetardChild(ZErasePetardElement.PetardButtonData buttonData, int count)
    {
        if (_petardBtnAnimList[buttonData.Column][buttonData.Row] is { } button && button != null) button.Play();
    }

    public Transform? GetPetardChild(ZErasePetardElement.PetardButtonData petardBtnData) =>
        _petardButtonViews[petardBtnData.Column][petardBtnData.Row]?.Sp?.Transform;

    public void SetSortingLayer()
    {
        if (RootSp != null) (RootSp.SortingLayerName, RootSp.SortingOrder) = ("Effect", OrderOnTop);
    }

    private static T?[][] Table<T>() where T : class
    {
        var columns = new T?[ZErasePetardElement.ColumnNum][];
        for (int i = 0; i < columns.Length; i++) columns[i] = new T?[ZErasePetardElement.RowNum];
        return columns;
    }
}
