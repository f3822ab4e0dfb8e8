/*
 * Fills one pooled context from the guide's data and reuses it for later calls, until Clear or
 * data of another type returns it to the pool.
 */
using Cinderhold;
using ZAD.Framework.Map;

namespace ZAD.Game.Map.Component;

/// <summary>Creates the context of a <see cref="CommonEntityGuideComponent"/>.</summary>
public class CommonEntityGuideDataFactory : BaseMapEntityUIComponent.IUIContextFactory
{
    private UIComponentContext? _context;

    public UIComponentContext? GetContext(object? data)
    {
        if (data is not MapEntityGuideEffectVO guide)
        {
            Clear();
            return null;
        }

        _context ??= UIComponentContext.Allcocate();
        _context.targetName = "guideEffetFollow";
        _context.viewData = guide;
        _context.offset = guide.offset;
        _context.viewPath = "UI/Common/Component/UI_Guide_Effect_Skin";
        _context.uifollowParent = guide.followTargetParent == null ? null : guide.followTargetParent.Transform;
        return _context;
    }

    public void Clear()
    {
        UIComponentContext.Recycle(_context);
        // Without this, a second Clear would push the same context twice, and two factories could
        // then share it.
        _context = null;
    }
}
