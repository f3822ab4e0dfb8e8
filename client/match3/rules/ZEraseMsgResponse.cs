using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>What one step of the rules wants to happen. Rules write it down here and never touch the board themselves;
/// the flow then carries out all of it at once.</summary>
public sealed class ZEraseMsgResponse
{
    /// <summary>Asked when the element is about to be made; false leaves the cell as it is.</summary>
    public delegate bool CanGenerate(ZEraseMap map, ZCoordinate co);

    public delegate IEraseAnim[]? GenElement(ZEraseElement e, float delay);

    public delegate IEraseAnim[]? ModifyElement(ZEraseElement oldElement, ZEraseElement newElement, float delay);

    /// <summary>How the swap that caused the step ends.</summary>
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

        /// <summary>Seconds.</summary>
        public float AnimDelay;

        /// <summary>Ticks until the messages go out that the old element sends when it leaves.</summary>
        public uint ReplaceDelaySeg;
        public bool PlayAnim;
    }

    public struct GenData
    {
        public ZCoordinate co;
        public ZElementName name;
        public string? eleParam;

        /// <summary>Seconds.</summary>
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

    // Elements leave the board in the order they were added: nothing is ever taken out singly, so the set keeps it.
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

    /// <summary>The messages that follow. Whoever caused the step puts them on the timeline.</summary>
    public List<ZEraseMsg> patterns => _patterns;
    public HashSet<ZEraseElement> erases => _erases;
    public List<ModifyData> modifes => _modifes;
    public List<GenData> gens => _gens;
    public List<BlockCellData> blockCells => _blockCells;
    public List<HandleMsgData> HandleMsgList => _handleMsgList;
    public List<RocketTargetData> rocketTarget => _rocketTarget;
    public SwapType swapType => _swapType;

    /// <summary>The kinds that count as collected.</summary>
    public List<ZElementName> targets => _collectTarget;

    /// <summary>What begins when all the rest has been carried out.</summary>
    public List<Action> afterwards => _afterwards;

    // Scores have been out of the game for long; what asks for them gets none.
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

    /// <summary>Turns an element into another. Asking twice for the same changes nothing.</summary>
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

    /// <summary>Makes an element. Of several wishes for the same on one cell the first stands.</summary>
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

    /// <summary>Claims a cell for a plane under way.</summary>
    public ZEraseMsgResponse RocketTarget(ZCoordinate co, uint segCount)
    {
        _rocketTarget.Add(new RocketTargetData { co = co, segCount = segCount });
        return this;
    }

    /// <summary>Lets nothing fall into or out of the cell for that many ticks.</summary>
    public ZEraseMsgResponse HoldElement(ZCoordinate co, uint segCount) =>
        Pattern(ZPatternHelper.HoldElementMsg(co, segCount));

    /// <summary>Makes the cell's elements deaf to a group of messages.</summary>
    public ZEraseMsgResponse HandleMsg(ZCoordinate co, uint groupId)
    {
        _handleMsgList.Add(new HandleMsgData { Co = co, MsgGroupId = groupId });
        return this;
    }

    /// <summary>Keeps an element out of matches for that many ticks.</summary>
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

    /// <summary>Begins something that runs on by itself, such as the flight of a plane.</summary>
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

    /// <summary>The swap joined two special pieces.</summary>
    public ZEraseMsgResponse SpecialSwap()
    {
        _isSpecialSwap = true;
        return this;
    }

    /// <summary>What these messages make ignores the groups handed out between this call and the one to
    /// <see cref="IgnoreNextGroupIdEnd"/>: a new special piece survives the blast it was born in.</summary>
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

    /// <summary>The cells that are about to change, each once.</summary>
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

    /// <summary>Empties the response for its next step and gives its messages back to their pool.</summary>
    public void Reuse()
    {
        foreach (var msg in _patterns) msg.Reset();
        Clear();
    }

    /// <summary>Empties the response after its messages went onto the timeline, to which they belong from then on.</summary>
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
