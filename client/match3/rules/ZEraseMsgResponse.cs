using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>
/// Collects the effects of one rule step. Rules never change the board themselves; the flow applies the whole response at once.
/// </summary>
public sealed class ZEraseMsgResponse
{
    /// <summary>Called before the element is created; false skips it.</summary>
    public delegate bool CanGenerate(ZEraseMap map, ZCoordinate co);

    public delegate IEraseAnim[]? GenElement(ZEraseElement e, float delay);

    public delegate IEraseAnim[]? ModifyElement(ZEraseElement oldElement, ZEraseElement newElement, float delay);

    /// <summary>The result of the swap that caused the step.</summary>
    public enum SwapType
    {
        INVAILD = 0,
        REVERSIBLE = 1,
        IRREVERSIBLE = 2,
    }

    public struct ModifyData
    {
        public ZEraseElement? element;
        public ZElementName toName;
        public ModifyElement? onModify;
        public Action<ZEraseElement>? callback;

        /// <summary>The delay of the animation in seconds.</summary>
        public float AnimDelay;

        /// <summary>The ticks until the messages are sent that the removed element causes.</summary>
        public uint ReplaceDelaySeg;
        public bool PlayAnim;
    }

    public struct GenData
    {
        public ZCoordinate co;
        public ZElementName name;
        public string? eleParam;

        /// <summary>The delay of the animation in seconds.</summary>
        public float animDelay;
        public CanGenerate? canGenerate;
        public GenElement? generateAnim;
        public Action<ZEraseElement>? callback;
    }

    public struct BlockCellData
    {
        public ZCoordinate co;
        public int segCount;
    }

    public struct HandleMsgData
    {
        public ZCoordinate Co;
        public uint MsgGroupId;
    }

    public struct RocketTargetData
    {
        public ZCoordinate co;
        public uint segCount;
    }

    private readonly List<IEraseAnim> _anims = [];
    private readonly List<ZEraseMsg> _patterns = [];

    // Elements must be removed in the order in which they were added. The set keeps this order, since no single entry is ever
    // removed.
    private readonly HashSet<ZEraseElement> _erases = new(ZEraseElement.EqualityComparer);
    private readonly List<ModifyData> _modifes = [];
    private readonly List<GenData> _gens = [];
    private readonly List<BlockCellData> _blockCells = [];
    private readonly List<RocketTargetData> _rocketTarget = [];
    private readonly List<ZElementName> _collectTarget = [];
    private readonly List<HandleMsgData> _handleMsgList = [];
    private readonly List<Action> _afterwards = [];
    private int _genSpecial;
    private SwapType _swapType;
    private bool _isSpecialSwap;

    public List<IEraseAnim> anims => _anims;

    /// <summary>The follow-up messages. The caller of the rule adds them to the timeline.</summary>
    public List<ZEraseMsg> patterns => _patterns;
    public HashSet<ZEraseElement> erases => _erases;
    public List<ModifyData> modifes => _modifes;
    public List<GenData> gens => _gens;
    public List<BlockCellData> blockCells => _blockCells;
    public List<HandleMsgData> HandleMsgList => _handleMsgList;
    public List<RocketTargetData> rocketTarget => _rocketTarget;
    public SwapType swapType => _swapType;

    /// <summary>The kinds that are counted as collected.</summary>
    public List<ZElementName> targets => _collectTarget;

    /// <summary>Actions that are called after everything else was applied.</summary>
    public List<Action> afterwards => _afterwards;

    // The game has no scores any more, so these are always 0.
    public int score => 0;
    public int levelScore => 0;

    public int genSpecial => _genSpecial;
    public bool isSpecialSwap => _isSpecialSwap;

    public ZEraseMsgResponse Animate(IEraseAnim? anim)
    {
        if (anim != null) _anims.Add(anim);
        return this;
    }

    public ZEraseMsgResponse Animate(IEraseAnim[]? anims)
    {
        if (anims != null)
            foreach (var anim in anims)
                Animate(anim);
        return this;
    }

    public ZEraseMsgResponse Erase(ZEraseElement element)
    {
        _erases.Add(element);
        return this;
    }

    public ZEraseMsgResponse Pattern(ZEraseMsg? message)
    {
        if (message != null) _patterns.Add(message);
        return this;
    }

    public ZEraseMsgResponse Pattern(IReadOnlyList<ZEraseMsg>? messages, Predicate<ZEraseMsg>? condition = null)
    {
        for (int i = 0; i < messages?.Count; i++)
            if (condition == null || condition(messages[i]))
                _patterns.Add(messages[i]);
        return this;
    }

    /// <summary>Replaces an element by another kind. A second call with the same arguments has no effect.</summary>
    public ZEraseMsgResponse Modify(ZEraseElement e, ZElementName n, float animDelay = 0, ModifyElement? onModify = null,
        Action<ZEraseElement>? callback = null, uint replaceDelay = 0)
    {
        ElementHighLightUtil.Instance?.SetElementHighLightState(false, e.coordinate);
        if (!ContainModifyData(e, n))
            _modifes.Add(new ModifyData
            {
                element = e,
                toName = n,
                onModify = onModify,
                callback = callback,
                AnimDelay = animDelay,
                ReplaceDelaySeg = replaceDelay,
                PlayAnim = true,
            });
        return this;
    }

    public bool ContainModifyData(ZEraseElement element, ZElementName name)
    {
        foreach (var modify in _modifes)
            if (ReferenceEquals(modify.element, element) && modify.toName == name)
                return true;
        return false;
    }

    /// <summary>Creates an element. Further calls for the same kind and cell have no effect.</summary>
    public ZEraseMsgResponse Gen(ZCoordinate co, ZElementName name, float delay = 0, CanGenerate? canGenerate = null,
        GenElement? onGenerate = null, Action<ZEraseElement>? callback = null, string? eleParam = null)
    {
        foreach (var gen in _gens)
            if (gen.co == co && gen.name == name)
                return this;

        _gens.Add(new GenData
        {
            co = co,
            name = name,
            eleParam = eleParam,
            animDelay = delay,
            canGenerate = canGenerate,
            generateAnim = onGenerate,
            callback = callback,
        });
        return this;
    }

    public ZEraseMsgResponse GenElements(IReadOnlyList<ZCoordinate> cos, ZElementName name, float delay = 0,
        CanGenerate? canGenerate = null, GenElement? onGenerate = null, Action<ZEraseElement>? callback = null)
    {
        for (int i = 0; i < cos.Count; i++) Gen(cos[i], name, delay, canGenerate, onGenerate, callback);
        return this;
    }

    public ZEraseMsgResponse BlockCell(ZCoordinate co, int segCount)
    {
        _blockCells.Add(new BlockCellData { co = co, segCount = segCount });
        return this;
    }

    /// <summary>Marks a cell as the target of a flying plane.</summary>
    public ZEraseMsgResponse RocketTarget(ZCoordinate co, uint segCount)
    {
        _rocketTarget.Add(new RocketTargetData { co = co, segCount = segCount });
        return this;
    }

    /// <summary>Blocks drops into and out of a cell for a number of ticks.</summary>
    public ZEraseMsgResponse HoldElement(ZCoordinate co, uint segCount) =>
        Pattern(ZPatternHelper.HoldElementMsg(co, segCount));

    /// <summary>Lets the elements of a cell ignore a message group.</summary>
    public ZEraseMsgResponse HandleMsg(ZCoordinate co, uint groupId)
    {
        _handleMsgList.Add(new HandleMsgData { Co = co, MsgGroupId = groupId });
        return this;
    }

    /// <summary>Excludes an element from matches for a number of ticks.</summary>
    public void LockMatchElement(ZEraseElement element, uint segCount)
    {
        element.LockMatchErase(true);
        Pattern(ZPatternHelper.LockMatchElementMsg(element, segCount));
    }

    public ZEraseMsgResponse CollectTarget(ZElementName name)
    {
        _collectTarget.Add(name);
        return this;
    }

    /// <summary>Adds an action that continues by itself, such as the flight of a plane.</summary>
    public ZEraseMsgResponse Afterwards(Action begin)
    {
        _afterwards.Add(begin);
        return this;
    }

    public ZEraseMsgResponse GenSpecial()
    {
        _genSpecial++;
        return this;
    }

    public ZEraseMsgResponse AddScore(string scoreKey) => this;

    public ZEraseMsgResponse SwapBack() => End(SwapType.INVAILD);
    public ZEraseMsgResponse SwapReversible() => End(SwapType.REVERSIBLE);
    public ZEraseMsgResponse SwapIrreversible() => End(SwapType.IRREVERSIBLE);

    private ZEraseMsgResponse End(SwapType swapType)
    {
        _swapType = swapType;
        return this;
    }

    /// <summary>Marks the step as a swap of two special pieces.</summary>
    public ZEraseMsgResponse SpecialSwap()
    {
        _isSpecialSwap = true;
        return this;
    }

    /// <summary>
    /// Sets the first of the group ids that elements created by these messages ignore; <see cref="IgnoreNextGroupIdEnd"/> sets the
    /// last. A new special piece so survives the blast of the same swap.
    /// </summary>
    public ZEraseMsgResponse IgnoreNextGroupIdBegin(IReadOnlyList<ZEraseMsg> messages)
    {
        for (int i = 0; i < messages.Count; i++) messages[i].IgnoreBegin = ZPatternHelper.GetCurrentId();
        return this;
    }

    public ZEraseMsgResponse IgnoreNextGroupIdEnd(IReadOnlyList<ZEraseMsg> messages)
    {
        for (int i = 0; i < messages.Count; i++) messages[i].IgnoreEnd = ZPatternHelper.GetCurrentId();
        return this;
    }

    /// <summary>Returns the cells that the response changes, without duplicates.</summary>
    public List<ZCoordinate> GetUnstableCoodinats()
    {
        var cos = new List<ZCoordinate>();
        foreach (var gen in _gens)
            if (!cos.Contains(gen.co))
                cos.Add(gen.co);
        foreach (var modify in _modifes)
            if (modify.element != null && !cos.Contains(modify.element.coordinate))
                cos.Add(modify.element.coordinate);
        return cos;
    }

    /// <summary>Clears the response for the next step and returns its messages to the pool.</summary>
    public void Reuse()
    {
        foreach (var msg in _patterns) msg.Reset();
        Clear();
    }

    /// <summary>Clears the response, but keeps its messages in use, since the timeline owns them now.</summary>
    internal void Clear()
    {
        _anims.Clear();
        _patterns.Clear();
        _erases.Clear();
        _modifes.Clear();
        _gens.Clear();
        _blockCells.Clear();
        _rocketTarget.Clear();
        _collectTarget.Clear();
        _handleMsgList.Clear();
        _afterwards.Clear();
        _genSpecial = 0;
        _swapType = SwapType.INVAILD;
        _isSpecialSwap = false;
    }
}
