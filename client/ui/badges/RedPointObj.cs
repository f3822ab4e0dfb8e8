using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A badge that displays the value of a node in the tree of badges.</summary>
public class RedPointObj : Component
{
    [Authored] private RedPointChange _nodeType;
    [Authored] private SceneObject? _node;
    /// <summary>The label of the number, either a widget or a canvas element.</summary>
    [Authored] private Label? _num1;
    [Authored] private CanvasText? _num2;

    public RedPointChange NodeType => _nodeType;

    public void SetData(RedPointNode node)
    {
        switch (_nodeType)
        {
            case RedPointChange.Num: SetDataByNum(node); break;
            case RedPointChange.State: SetDataByState(node); break;
            default: Log.Error($"RedPointObj未实现的数据处理方式, enumType:{_nodeType}"); break;
        }
    }

    public void SetDataByNum(RedPointNode node)
    {
        if (_node != null) _node.SetActive(node.IsShow);
        string number = node.PointNum.ToString(CultureInfo.InvariantCulture);
        if (_num1 != null) _num1.text = number;
        if (_num2 != null) _num2.Text = number;
    }

    public void SetDataByState(RedPointNode node)
    {
        if (_node != null) _node.SetActive(node.IsShow);
        if (_num1 != null) _num1.SceneObject.SetActive(false);
        if (_num2 != null) _num2.SceneObject.SetActive(false);
    }
}
