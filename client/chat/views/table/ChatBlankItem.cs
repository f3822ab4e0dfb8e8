namespace Cinderhold;

/// <summary>An empty row of a table view.</summary>
public class ChatBlankItem : ViewListItem
{
    public static new readonly string TypeName = "ChatBlankItem";

    public override string Type => TypeName;
}
