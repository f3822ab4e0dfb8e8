namespace Cinderhold;

/// <summary>Decides which element comes next.</summary>
public abstract class CreatorItem
{
    public virtual bool hasJelly => false;

    public abstract ZElementName RollName(ZEraseMapBase map);

    /// <summary>The jelly that comes with a new piece, or none.</summary>
    public virtual ZElementName RollJelly() => ZElementName.NULL;

    /// <summary>Never makes these again.</summary>
    public virtual void ClearElementWeight(ZElementName[] names) { }

    public virtual CreatorType creatorType => CreatorType.Default;
}
