namespace Cinderhold;

/// <summary>Chooses the next new element.</summary>
public abstract class CreatorItem
{
    public virtual bool hasJelly => false;

    public abstract ZElementName RollName(ZEraseMapBase map);

    /// <summary>Returns the frost that comes with a new piece, or no element.</summary>
    public virtual ZElementName RollJelly() => ZElementName.NULL;

    /// <summary>Excludes these elements from all later choices.</summary>
    public virtual void ClearElementWeight(ZElementName[] names) { }

    public virtual CreatorType creatorType => CreatorType.Default;
}
