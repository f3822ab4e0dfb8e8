using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The effects that a color eraser has placed on the board and that must be returned to the pool at its end.</summary>
public sealed class MagicEraseAnimData
{
    public sealed class MagicTargetData
    {
        /// <summary>The effect that marks a piece when a ray has reached it.</summary>
        public const string EraseFxName = "FX_ts_A";

        public ZGameFx? EraseFx;

        /// <summary>The glow of the piece; null for pieces that do not glow.</summary>
        public ZGameFx? SelectFx;
        public string SelectFxName = "";
    }

    public List<MagicTargetData> Targets { get; } = [];
}
