using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Changes the depth of a group of widgets together and keeps their order.</summary>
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
