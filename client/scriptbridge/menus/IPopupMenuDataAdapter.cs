using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that hold the data of a menu.</summary>
public class IPopupMenuDataAdapter() : AdaptorFactory<IPopupMenuData, IPopupMenuDataAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IPopupMenuData
    {
        private ForwardedMember mMenuTypeGet = new("get_menuType") { IsOwn = true, IsOpen = true };

        public int menuType => mMenuTypeGet.Ask(instance, out int type) ? type : 0;
    }
}
