using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a log that a saw cuts down.</summary>
public class ZEraseLoggersElementView : ZEraseElementView
{
    private const float SinkSeconds = 0.2f;

    public SortingGroup? objectLayer;
    public Transform? loggersContent, loggersTimber;
    public ClipPlayer? loggerShakeAnim;

    private bool _setOrder;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (!_setOrder)
        {
            _setOrder = true;
            if (objectLayer != null) objectLayer.SortingOrder = ZEraseDefine.GetOrderLayerByOldLayer(element.layer);
        }
        if (element is not ZEraseLoggersElement log) return;
        SetLoggerDirection(log);
        CalculationLoggerLength(log.plaidNumber);
    }

    public void SetLoggerDirection(ZEraseLoggersElement e)
    {
        if (loggersContent != null) loggersContent.EulerAngles = ZErasePitchedElementView.AnglesOf(e.direction);
    }

    public void CalculationLoggerLength(int count)
    {
        if (loggersTimber != null) loggersTimber.LocalPosition = loggersTimber.LocalPosition with { Y = count * ZEraseDefine.CELL_SIZE };
    }

    public void ChangeTimberLength(int height)
    {
        if (loggersTimber != null) loggersTimber.TweenLocalY(height * ZEraseDefine.CELL_SIZE, SinkSeconds).WithEase(Ease.OutSine);
    }

    public void PlayBlockEffect()
    {
        if (loggerShakeAnim != null) loggerShakeAnim.Play("famuji_01");
    }
}
