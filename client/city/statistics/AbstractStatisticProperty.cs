/*
 * Calculates its values lazily: marking it as changed only sends a notification, and the next read
 * of a value runs RefreshValue through Fresh. A subclass stores its results with the setters,
 * which neither calculate nor touch the flag.
 */
namespace Cinderhold;

/// <summary>A value of the building statistics. After it was marked as changed, it is calculated again when it is read.</summary>
public abstract class AbstractStatisticProperty(int id)
{
    private bool _isPropDirty, _boolValue;
    private int _intValue, _intValue2, _intValue3;
    private MapLandVO? _refBuilding;

    public int id { get; set; } = id;

    public virtual bool isPropDirty
    {
        get => _isPropDirty;
        set
        {
            // Marking it repeatedly sends one notification until a read or a reset clears the
            // flag.
            if (_isPropDirty == value) return;
            _isPropDirty = value;
            if (value) SendNotificationAfterDirty();
        }
    }

    public virtual int intValue { get => Fresh()._intValue; set => _intValue = value; }
    public virtual int intValue2 { get => Fresh()._intValue2; set => _intValue2 = value; }
    public virtual int intValue3 { get => Fresh()._intValue3; set => _intValue3 = value; }
    public virtual bool boolValue { get => Fresh()._boolValue; set => _boolValue = value; }

    /// <summary>The plot from which the value comes.</summary>
    public MapLandVO? refBuilding { get => Fresh()._refBuilding; set => _refBuilding = value; }

    public abstract void RefreshValue();

    public virtual void SendNotificationAfterDirty()
    {
    }

    public virtual void Reset()
    {
        refBuilding = null;
        intValue = 0;
        intValue2 = 0;
        isPropDirty = false;
        boolValue = false;
    }

    private AbstractStatisticProperty Fresh()
    {
        if (!isPropDirty) return this;
        // Cleared before the calculation, so that RefreshValue can read its own values without
        // starting itself again.
        isPropDirty = false;
        RefreshValue();
        return this;
    }
}
