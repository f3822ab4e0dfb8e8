namespace Cinderhold;

/// <summary>A call that is to come.</summary>
public interface ILimitUpdator
{
    bool active { get; set; }
}
