/*
 * Lets native code use a popup whose logic is a script class. The factory wraps a script object in
 * an Adaptor, and the popup system then works with that Adaptor as an ordinary IPopupView. Getters
 * go through Ask, whose return value decides between the out value and a fallback; setters and the
 * enter, exit and dispose steps go through Call, which hands nothing back here.
 */
using System;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for popups that are written wholly in script.</summary>
public class IPopupViewAdapter() : AdaptorFactory<IPopupView, IPopupViewAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IPopupView
    {
        /// <summary>
        /// The strings are method names: C# compiles a property to get_ and set_ methods. The
        /// compiler does not compare them with the interface, so a renamed member needs its string
        /// changed by hand.
        /// </summary>
        private ForwardedMember
            mPopupIdGet = new("get_popupId") { IsOwn = true, IsOpen = true },
            mMainPanelGet = new("get_mainPanel") { IsOwn = true, IsOpen = true },
            mPanelsGet = new("get_panels") { IsOwn = true, IsOpen = true },
            mGameObjectGet = new("get_gameObject") { IsOwn = true, IsOpen = true },
            mMaskInteractiveGet = new("get_maskInteractive") { IsOwn = true, IsOpen = true },
            mMaskInteractiveSet = new("set_maskInteractive") { IsOwn = true, IsOpen = true },
            mOnMaskClickGet = new("get_onMaskClick") { IsOwn = true, IsOpen = true },
            mOnMaskClickSet = new("set_onMaskClick") { IsOwn = true, IsOpen = true },
            mDispose = new("Dispose") { IsOpen = true },
            mBeforeEnter = new("BeforeEnter") { IsOpen = true },
            mAfterEnter = new("AfterEnter") { IsOpen = true },
            mBeforeExit = new("BeforeExit") { IsOpen = true },
            mAfterExit = new("AfterExit") { IsOpen = true },
            mPopupAnimationGet = new("get_popupAnimation");

        /// <summary>
        /// A fallback of 0 looks the same to the caller as a script that returns 0.
        /// </summary>
        public int popupId => mPopupIdGet.Ask(instance, out int id) ? id : 0;

        /// <summary>The name is stored in the native object; the script's property is not read. The popup stack logs this name.</summary>
        public string popupName { get; set; } = null!;

        public Panel? mainPanel => mMainPanelGet.Ask(instance, out Panel? panel) ? panel : null;
        /// <summary>
        /// Gives null, not an empty array, when Ask returns false, so check it before a loop.
        /// </summary>
        public Panel[] panels => mPanelsGet.Ask(instance, out Panel[] panels) ? panels : null!;
        public SceneObject? gameObject => mGameObjectGet.Ask(instance, out SceneObject? root) ? root : null;

        public bool maskInteractive
        {
            // The out value counts only after Ask has returned true; no answer means false.
            get => mMaskInteractiveGet.Ask(instance, out bool isInteractive) && isInteractive;
            set => mMaskInteractiveSet.Call(instance, value);
        }

        public Action? onMaskClick
        {
            get => mOnMaskClickGet.Ask(instance, out Action? action) ? action : null;
            set => mOnMaskClickSet.Call(instance, value);
        }

        public BasePopupAnimation? popupAnimation => mPopupAnimationGet.Ask(instance, out BasePopupAnimation? animation) ? animation : null;

        public void Dispose() => mDispose.Call(instance);
        public void BeforeEnter() => mBeforeEnter.Call(instance);
        public void AfterEnter() => mAfterEnter.Call(instance);
        public void BeforeExit() => mBeforeExit.Call(instance);
        public void AfterExit() => mAfterExit.Call(instance);
    }
}
