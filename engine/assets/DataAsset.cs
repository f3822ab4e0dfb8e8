namespace Cinderhold.Engine;

/// <summary>
/// An asset that consists of its authored members. Derive from this class; a file in content/ names the derived class as its type.
/// </summary>
public abstract class DataAsset : EngineObject
{
    private protected override EngineObject CopyAsset()
    {
        var type = AuthoredType.Of(GetType());
        var copy = (DataAsset)type.Make();
        type.Copy(this, copy);
        copy.Name = Name;
        return copy;
    }
}
