namespace Cinderhold;

/// <summary>The handle of a scheduled call.</summary>
public interface ILimitUpdator
{
    bool active { get; set; }
}
