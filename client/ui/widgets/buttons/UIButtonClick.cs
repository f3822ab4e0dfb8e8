using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Makes a widget a simple button that accepts at most one click per quarter of a second.</summary>
public class UIButtonClick : Component
{
    private const float btnCD = 0.26f;

    public List<EventDelegate> onClick = [];
    public bool PlayAuio = true;
    [Authored] private string audioNmae = "";
    private double clickTime;

    public string AudioName { get => audioNmae; set => audioNmae = value; }

    private void OnCreated()
    {
        if (GetComponent<BoxCollider>() == null) AddComponent<BoxCollider>();
        GetComponent<Widget>()!.ResizeCollider();
    }

    private void OnClick()
    {
        if (clickTime > Time.Now) return;
        clickTime = Time.Now + btnCD;
        EventDelegate.Execute(onClick);
    }
}
