using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A tab of a group. It updates its look when the group sends its new current tab.</summary>
public class BaseTabNewItem : Component
{
    public Widget Widget = null!;

    /// <summary>The labels for the selected and the normal state.</summary>
    public Label LabA = null!, LabD = null!;

    public Transform Select = null!, Unselect = null!;
    public SceneObject? redPoint;
    public RedPoint? redNumber;

    [NotAuthored] public BaseTabNewBehaviour? baseTabNew;
    [NotAuthored] public int index;

    public void Init(BaseTabNewBehaviour owner, int index, int defaultTab, int width, string? label, string? icon)
    {
        baseTabNew = owner;
        this.index = index;
        Widget.width = width;
        LabA.text = LabD.text = label ?? "";
        SetSelect(defaultTab);
    }

    public void SetSelect(int curIndex) => SetSelect(curIndex == index);

    public void SetSelect(bool selected)
    {
        LabA.SceneObject.SetActive(selected);
        Select.SceneObject.SetActive(selected);
        LabD.SceneObject.SetActive(!selected);
        Unselect.SceneObject.SetActive(!selected);
    }

    public void OnRecvBaseTabNewSelect(Message message)
    {
        if (message.Data is BaseTabNewAndInt chosen && chosen.BaseTabNew == baseTabNew) SetSelect(chosen.IntValue);
    }

    private void OnCreated()
    {
        UITools.SetGameActive(redPoint, false);
        if (redNumber != null) redNumber.SetNumber(0);
    }

    private void OnActivated() => MessageDispatcher.AddListener(BaseTabNewBehaviour.SelectMessage, OnRecvBaseTabNewSelect, immediate: true);
    private void OnDeactivated() =>
        MessageDispatcher.RemoveListener(BaseTabNewBehaviour.SelectMessage, OnRecvBaseTabNewSelect, immediate: true);

    // Other kinds of groups handle the clicks on their tabs themselves.
    private void OnClick() => (baseTabNew as BaseTabNew)?.SetTab(index);
}
