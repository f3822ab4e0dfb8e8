using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of tab groups, by which a <see cref="BaseTabNewItem"/> identifies its own group.</summary>
public class BaseTabNewBehaviour : Component
{
    /// <summary>The message that a group sends with a <see cref="BaseTabNewAndInt"/> when its current tab changes.</summary>
    public const string SelectMessage = "MSG_BASE_TAB_NEW_SELECT";
}
