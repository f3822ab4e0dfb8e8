using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lifts a group of widgets together; each keeps its place among them.</summary>
public class EasyWidgetDepthHelper : Component
{
    [Authored]
    public class WidgetDepth
    {
        public Widget? widget;
        public int originDepth;
    }

    public int baseDepth;
    public List<WidgetDepth> allWidgets = [];

    public int Depth
    {
        set
        {
            foreach (var entry in allWidgets)
                if (entry.widget != null) entry.widget.depth = value + entry.originDepth;
        }
    }

    private void OnCreated() => Depth = baseDepth;
}
