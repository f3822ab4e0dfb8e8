/*
 * Exposes a script object's map position and its two type numbers as read-only native properties.
 * They are asked of the script on every read, so changes in the script show at once.
 */
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that hold a position on the map.</summary>
public class ICoordinateVOAdapter() : AdaptorFactory<ICoordinateVO, ICoordinateVOAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), ICoordinateVO
    {
        private ForwardedMember
            mXGet = new("get_x") { IsOwn = true, IsOpen = true },
            mYGet = new("get_y") { IsOwn = true, IsOpen = true },
            mTypeGet = new("get_type") { IsOwn = true, IsOpen = true },
            mMenuTypeGet = new("get_menuType") { IsOwn = true, IsOpen = true };

        public int x => mXGet.Ask(instance, out int x) ? x : 0;
        /// <summary>
        /// Without an answer the position reads as 0, 0, the same as a real position there, while
        /// the two types read as -1.
        /// </summary>
        public int y => mYGet.Ask(instance, out int y) ? y : 0;
        public int type => mTypeGet.Ask(instance, out int type) ? type : -1;
        public int menuType => mMenuTypeGet.Ask(instance, out int menuType) ? menuType : -1;
    }
}
