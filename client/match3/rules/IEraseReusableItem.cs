namespace Cinderhold;

/// <summary>An object that <see cref="ZErasePool"/> keeps and hands out again.</summary>
public interface IEraseReusableItem
{
    /// <summary>Called when the object is handed out again, not when it is put back.</summary>
    void Reuse();
}
