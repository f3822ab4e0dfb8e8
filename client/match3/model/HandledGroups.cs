using System;
using System.Runtime.CompilerServices;

namespace Cinderhold;

/// <summary>Remembers the last ten message groups that an element has handled.</summary>
public sealed class HandledGroups
{
    [InlineArray(ZEraseElement.MSG_BUFFER_COUNT)]
    private struct Ids
    {
        private uint _first;
    }

    private Ids _ids;
    private int _count;
    private int _oldest;

    /// <summary>Adds a group. False when the group was in the record already.</summary>
    public bool Add(uint groupId)
    {
        Span<uint> ids = _ids;
        if (ids[.._count].Contains(groupId)) return false;

        if (_count < ids.Length)
        {
            ids[_count++] = groupId;
        }
        else
        {
            ids[_oldest] = groupId;
            _oldest = (_oldest + 1) % ids.Length;
        }
        return true;
    }
}
