using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of tab strips, by which a <see cref="BaseTabNewItem"/> knows its own.</summary>
public class BaseTabNewBehaviour : Component
{
    /// <summary>The message by which a strip announces its current tab, with a <see cref="BaseTabNewAndInt"/>.</summary>
    public const string SelectMessage = "MSG_BASE_TAB_NEW_SELECT";
}
