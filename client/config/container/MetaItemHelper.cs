using System;
using System.Buffers;
using System.IO;
using System.Runtime.InteropServices;

namespace Selvane.Config;

/// <summary>A cursor in the bytes of a sheet.</summary>
public sealed class MetaItemHelper : IDisposable
{
    public const int FIXED_START_OFFSET = 8;

    private byte[] _buffer;
    private readonly int _end;
    private readonly bool _isBorrowed;
    private readonly int _totalNum;
    private readonly int _propNameNum;
    private readonly int _propNameOffset;
    private readonly int _propValOffset;
    private int _valCount;
    private int _valPos;
    private int _valRowStartPos;

    public MetaItemHelper(byte[] bytes, int offset)
        : this(bytes, offset, bytes.Length - offset, isBorrowed: false)
    {
    }

    /// <param name="isBorrowed">Whether the bytes are returned to the shared pool at the end.</param>
    internal MetaItemHelper(byte[] bytes, int offset, int length, bool isBorrowed)
    {
        _buffer = bytes;
        _end = offset + length;
        _isBorrowed = isBorrowed;
        if (length < FIXED_START_OFFSET) throw new InvalidDataException($"sheet at byte {offset}: expected at least {FIXED_START_OFFSET} bytes, got {length}");
        _totalNum = ConfigFormatUtil.ReadInt32(bytes, offset) - 1;
        _propNameNum = ConfigFormatUtil.ReadInt32(bytes, offset + 4);
        _propNameOffset = offset + FIXED_START_OFFSET;

        // The caller allocates lists of these sizes, so they must fit into the data: each row and each name takes at least 4 bytes.
        int room = (_end - _propNameOffset) / 4;
        if (_propNameNum < 0 || _propNameNum > room || _totalNum < 0 || _totalNum > room - _propNameNum)
            throw new InvalidDataException($"sheet at byte {offset}: expected at most {room} columns and rows, got {_propNameNum} and {_totalNum}");

        _propValOffset = _propNameOffset + 4 * _propNameNum;
        ResetToFirstValRow();
    }

    public int totalNum => _totalNum;
    public int propNameNum => _propNameNum;
    public int valCount => _valCount;
    public int valRowStartPos => _valRowStartPos;

    public int GetPropNameAt(int col) => ConfigFormatUtil.ReadInt32(_buffer, _propNameOffset + 4 * col);

    public void ResetToFirstValRow() => ResetToValRowByPos(_propValOffset);

    public void ResetToValRowByPos(int pos)
    {
        _valRowStartPos = pos;
        _valPos = pos + 4;

        // After the last row, there is nothing to read.
        if (_valPos <= _end) _valCount = ConfigFormatUtil.ReadInt32(_buffer, pos);
    }

    public void MoveToNextRow() => ResetToValRowByPos(_valRowStartPos + 4 + 4 * _valCount);

    public bool ReadNextVal(out int val)
    {
        val = 0;
        if (_valPos >= _valRowStartPos + 4 + 4 * _valCount) return false;
        if (_valPos > _end - 4) throw Truncated();
        val = ConfigFormatUtil.ReadInt32(_buffer, ref _valPos);
        return true;
    }

    public void FillAllVals(int[] vals)
    {
        if (_valCount > vals.Length)
            throw new IndexOutOfRangeException($"row at byte {_valRowStartPos}: expected at most {vals.Length} values, got {_valCount}");
        if (_valPos > _end - 4 * _valCount) throw Truncated();
        MemoryMarshal.Cast<byte, int>(_buffer.AsSpan(_valPos, 4 * _valCount)).CopyTo(vals);
    }

    public void Dispose()
    {
        if (_isBorrowed && _buffer.Length > 0) ArrayPool<byte>.Shared.Return(_buffer);
        _buffer = [];
    }

    private InvalidDataException Truncated() => new($"row at byte {_valRowStartPos}: expected {_valCount} values, got the end of the sheet");
}
