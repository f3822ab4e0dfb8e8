using System.Collections;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the alpha of all child widgets one second after it is activated.</summary>
public class UiAlpha : Component
{
    public float m_Alpha;

    private List<Widget> _childrenUIWidgets = [];

    private void OnActivated() => StartRoutine(Apply());
    private void OnDeactivated() => StopAllRoutines();

    private IEnumerator Apply()
    {
        yield return new WaitSeconds(1);
        _childrenUIWidgets = GetComponentsInChildren<Widget>(includeInactive: true);
        foreach (var widget in _childrenUIWidgets) widget.alpha = m_Alpha;
    }
}
