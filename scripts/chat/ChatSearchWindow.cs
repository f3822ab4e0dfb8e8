/*
 * Hands the search to the ChatSearchPlayer component and focuses the query field for immediate
 * typing.
 */
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Finds other players by name.</summary>
public sealed class ChatSearchWindow() : Window("UI/Chat/ChatSearch")
{
    protected override void OnShown()
    {
        Root.GetComponent<ChatSearchPlayer>()!.OnShow(null);
        Part<InputField>("query").isSelected = true;
    }
}
