using System.Collections.Generic;

namespace Cinderhold;

/// <summary>What a color eraser at work has put on the board, to be cleared away at its end.</summary>
public sealed class MagicEraseAnimData
{
    public sealed class MagicTargetData
    {
        /// <summary>The mark on a piece that a ray has reached.</summary>
        public const string EraseFxName = "FX_ts_A";

        public ZGameFx? EraseFx;

        /// <summary>The glow of the piece; some have none.</summary>
        public ZGameFx? SelectFx;
        public string SelectFxName = "";
    }

    public List<MagicTargetData> Targets { get; } = [];
}
