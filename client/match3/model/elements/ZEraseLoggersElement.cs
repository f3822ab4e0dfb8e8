/*
 * Shortens its stored length first and then lets its view, if there is one, show the new length.
 */
namespace Cinderhold;

/// <summary>A log that animates its own shortening. No element name creates this class.</summary>
public sealed class ZEraseLoggersElement : ZErasePitchedElement
{
    public int plaidNumber;

    public ZEraseLoggersElement(ZElementName elementName, string? eleParam, ZCellShape shape)
        : base(elementName, eleParam, shape, directionAt: 2)
    {
        plaidNumber = Pitches;
    }

    public void EraseLoggers()
    {
        plaidNumber--;
        // Only lowers the value: with 2 pitches left, 3 becomes 2, but 1 stays 1.
        if (GetCommonValue(CommonIntKey.SQUARE) > plaidNumber) SetCommonValue(CommonIntKey.SQUARE, plaidNumber);
        if (view is not ZEraseLoggersElementView loggers) return;
        loggers.ChangeTimberLength(plaidNumber);
        loggers.PlayBlockEffect();
    }
}
