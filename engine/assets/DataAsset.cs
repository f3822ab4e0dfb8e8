namespace Cinderhold.Engine;

/// <summary>An asset that is nothing but its authored members. Derive from it; files in content/ name the class as their type.</summary>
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
