namespace Cinderhold;

/// <summary>The property accessors of a list item that a script class may define.</summary>
internal struct RowProperties()
{
    public ForwardedMember
        ViewObject = Getter("viewObject"), Center = Getter("center"), Size = Getter("size"),
        GetData = Getter("data"), SetData = new("set_data"),
        GetIndex = Getter("index"), SetIndex = new("set_index"),
        GetSelected = Getter("selected"), SetSelected = new("set_selected"),
        GetHost = Getter("host"), SetHost = new("set_host");

    private static ForwardedMember Getter(string property) => new("get_" + property) { IsOwn = true };
}
