/*
 * Lets a script object define a native popup menu: its type, its item data, its reaction to clicks
 * and its hooks for layout, showing, hiding and disposal. Members that return a value ask the
 * script and use a fixed substitute when it gives no answer. The hooks forward their arguments and
 * drop the result. None of these overrides calls the native base version, so work done there does
 * not happen through this class.
 */
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script popup menus.</summary>
public class AbstractPopupMenuAdapter() : AdaptorFactory<AbstractPopupMenu, AbstractPopupMenuAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : AbstractPopupMenu, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember
            mArrangeItems = new("ArrangeItems"),
            mGetMenuItemDataList = new("GetMenuItemDataList") { IsOpen = true },
            mOnMenuItemClick = new("OnMenuItemClick") { IsOpen = true },
            mBeforeShow = new("BeforeShow"),
            mOnShow = new("OnShow"),
            mOnHide = new("OnHide"),
            mOnCreateItem = new("OnCreateItem"),
            mOnDispose = new("OnDispose"),
            mMenuTypeGet = new("get_menuType") { IsOwn = true, IsOpen = true };

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        /// <summary>
        /// Menus whose script gives no answer report type 0.
        /// </summary>
        public override int menuType => mMenuTypeGet.Ask(instance, out int type) ? type : 0;

        /// <summary>
        /// Without an answer the caller gets null rather than an empty list, although the return
        /// type is not marked nullable.
        /// </summary>
        public override List<IPopupMenuItemData> GetMenuItemDataList(IPopupMenuData menuData) =>
            mGetMenuItemDataList.Ask(instance, menuData, out List<IPopupMenuItemData> list) ? list : null!;

        /// <summary>
        /// True needs both an answer and a true result from the script. canExecute is passed on and
        /// not tested here, so the script also receives clicks on items that cannot execute and has
        /// to check it.
        /// </summary>
        public override bool OnMenuItemClick(int index, IPopupMenuItem item, IPopupMenuItemData itemData, IPopupMenuData menuData, bool canExecute) =>
            mOnMenuItemClick.Ask(instance, index, item, itemData, menuData, canExecute, out bool closes) && closes;

        public override void ArrangeItems(List<IPopupMenuItem> itemList) => mArrangeItems.Call(instance, itemList);
        public override void BeforeShow(IPopupMenuData menuData, List<IPopupMenuItem> itemList) => mBeforeShow.Call(instance, menuData, itemList);
        public override void OnShow(IPopupMenuData menuData, List<IPopupMenuItem> itemList) => mOnShow.Call(instance, menuData, itemList);
        public override void OnHide(List<IPopupMenuItem> itemList) => mOnHide.Call(instance, itemList);
        public override void OnCreateItem(IPopupMenuData menuData, IPopupMenuItem item) => mOnCreateItem.Call(instance, menuData, item);
        public override void OnDispose() => mOnDispose.Call(instance);
    }
}
