using System.Collections.Generic;
using Google.Protobuf;
using WireType = Google.Protobuf.WireFormat.WireType;

/// <summary>
/// Writes or reads the fields that a <see cref="WireRecord"/> declares, in the protocol buffer format. A missing field keeps its
/// value and an unknown one is skipped, so either side may add fields.
/// </summary>
public sealed class Fields
{
    private readonly CodedOutputStream? _writer;
    private readonly CodedInputStream? _reader;

    // While reading, the tag of the next field; 0 at the end of the data.
    private uint _tag;

    private Fields(CodedOutputStream? writer, CodedInputStream? reader)
    {
        _writer = writer;
        _reader = reader;
    }

    public static void Write(WireRecord record, CodedOutputStream writer) => record.Declare(new Fields(writer, null));

    public static void Read(WireRecord record, CodedInputStream reader) => new Fields(null, reader).ReadRecord(record);

    public void Add(int number, ref long value)
    {
        if (Writes(number, WireType.Varint)) _writer!.WriteSInt64(value);
        else if (Finds(number, WireType.Varint)) value = Next(_reader!.ReadSInt64());
    }

    public void Add(int number, ref int value)
    {
        if (Writes(number, WireType.Varint)) _writer!.WriteSInt32(value);
        else if (Finds(number, WireType.Varint)) value = Next(_reader!.ReadSInt32());
    }

    public void Add(int number, ref bool value)
    {
        if (Writes(number, WireType.Varint)) _writer!.WriteBool(value);
        else if (Finds(number, WireType.Varint)) value = Next(_reader!.ReadBool());
    }

    public void Add(int number, ref float value)
    {
        if (Writes(number, WireType.Fixed32)) _writer!.WriteFloat(value);
        else if (Finds(number, WireType.Fixed32)) value = Next(_reader!.ReadFloat());
    }

    public void Add(int number, ref string value)
    {
        if (Writes(number, WireType.LengthDelimited)) _writer!.WriteString(value);
        else if (Finds(number, WireType.LengthDelimited)) value = Next(_reader!.ReadString());
    }

    public void Add(int number, ref byte[] value)
    {
        if (Writes(number, WireType.LengthDelimited)) _writer!.WriteBytes(ByteString.CopyFrom(value));
        else if (Finds(number, WireType.LengthDelimited)) value = Next(_reader!.ReadBytes().ToByteArray());
    }

    public void Add(int number, WireRecord record)
    {
        if (Writes(number, WireType.StartGroup))
        {
            record.Declare(this);
            _writer!.WriteTag(number, WireType.EndGroup);
        }
        else if (Finds(number, WireType.StartGroup))
        {
            ReadRecord(record);
            _tag = _reader!.ReadTag();
        }
    }

    public void Add(int number, List<int> values)
    {
        if (_writer == null)
            while (Finds(number, WireType.Varint)) values.Add(Next(_reader!.ReadSInt32()));
        else
            for (int i = 0; i < values.Count; i++)
            {
                int value = values[i];
                Add(number, ref value);
            }
    }

    public void Add<T>(int number, List<T> records) where T : WireRecord, new()
    {
        if (_writer != null)
            foreach (var record in records) Add(number, record);
        else
            while (Finds(number, WireType.StartGroup))
            {
                var record = new T();
                Add(number, record);
                records.Add(record);
            }
    }

    private bool IsAtEndOfRecord => _tag == 0 || WireFormat.GetTagWireType(_tag) == WireType.EndGroup;

    private bool Writes(int number, WireType type)
    {
        _writer?.WriteTag(number, type);
        return _writer != null;
    }

    /// <summary>Skips the fields with lower numbers. Returns true if the next field has the given number.</summary>
    private bool Finds(int number, WireType type)
    {
        uint wanted = WireFormat.MakeTag(number, type);
        while (_tag != wanted)
        {
            if (IsAtEndOfRecord || WireFormat.GetTagFieldNumber(_tag) > number) return false;
            Skip();
        }
        return true;
    }

    private void ReadRecord(WireRecord record)
    {
        _tag = _reader!.ReadTag();
        record.Declare(this);
        while (!IsAtEndOfRecord) Skip();
    }

    private void Skip()
    {
        _reader!.SkipLastField();
        _tag = _reader.ReadTag();
    }

    private T Next<T>(T value)
    {
        _tag = _reader!.ReadTag();
        return value;
    }
}
