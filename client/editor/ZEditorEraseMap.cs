namespace Cinderhold;

/// <summary>A page that is being edited: always of the largest size, of which the level uses a part.</summary>
public class ZEditorEraseMap : ZEraseMapBase
{
    public int realWidth;
    public int realHeight;
}
