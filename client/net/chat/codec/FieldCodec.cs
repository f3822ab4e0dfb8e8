/*
 * Lets one list of fields serve for writing, clearing and reading a message. With a writer, each
 * call writes its field. With a reader, ChatMessage.Decode first runs all fields once to empty the
 * collections, then calls Next for every tag and runs them again, so that the matching field takes
 * the value and SkipUnknown drops a tag nobody took. The codec must be passed by reference, since
 * the current tag is part of its state.
 */
using System;
using System.Collections.Generic;
using Google.Protobuf;

namespace Ashgrove.Protocol.Structure;

/// <summary>
/// Is passed to each field of a message with the field's number. Depending on its mode it writes the field, clears it if it is a
/// collection, or reads it if its tag was read last.
/// </summary>
internal struct FieldCodec
{
    /// <summary>
    /// Wire types of the protobuf format: 0 for variable-length numbers, 2 for data preceded by its
    /// length.
    /// </summary>
    private const int Number = 0, Delimited = 2;

    private readonly CodedOutputStream? _writer;
    private readonly CodedInputStream? _reader;
    /// <summary>
    /// The tag whose value is still unread; 0 if there is none or a field has already taken it.
    /// </summary>
    private uint _tag;
    private bool _isEmptying;

    public FieldCodec(CodedOutputStream writer) => _writer = writer;

    /// <summary>Creates a codec for reading, which clears the collections until the first tag is read.</summary>
    public FieldCodec(CodedInputStream reader) => (_reader, _isEmptying) = (reader, true);

    /// <summary>Reads the next tag. False at the end of the message.</summary>
    public bool Next()
    {
        _isEmptying = false;
        _tag = _reader!.ReadTag();
        return _tag != 0;
    }

    /// <summary>Skips the field if the message has none with this tag.</summary>
    public readonly void SkipUnknown()
    {
        if (_tag != 0) _reader!.SkipLastField();
    }

    public void Value(int number, ref Field<int> field)
    {
        // Writes is false when reading and Reads is false when writing, so one line serves both
        // modes. A value of 0 is left out even if it was set explicitly.
        if (Writes(field.Value != 0, number, Number)) _writer!.WriteInt32(field.Value);
        else if (Reads(number, Number)) field.Set(_reader!.ReadInt32());
    }

    public void Value(int number, ref Field<long> field)
    {
        if (Writes(field.Value != 0, number, Number)) _writer!.WriteInt64(field.Value);
        else if (Reads(number, Number)) field.Set(_reader!.ReadInt64());
    }

    public void Value(int number, ref Field<string?> field)
    {
        // Null and empty texts are both left out, so a reader cannot tell them apart.
        if (Writes(!string.IsNullOrEmpty(field.Value), number, Delimited)) _writer!.WriteString(field.Value);
        else if (Reads(number, Delimited)) field.Set(_reader!.ReadString());
    }

    /// <summary>Writes only the value true, since a missing field is read as false.</summary>
    public void Value(int number, ref Field<bool> field)
    {
        if (Writes(field.Value, number, Number)) _writer!.WriteBool(true);
        else if (Reads(number, Number)) field.Set(_reader!.ReadBool());
    }

    public void Message<T>(int number, T? message, Action<T> set) where T : ChatMessage, new()
    {
        if (Writes(message != null, number, Delimited)) Write(message);
        else if (Reads(number, Delimited))
        {
            // The new object is handed over before it is filled. If the field occurs twice, the
            // second message replaces the first instead of being merged with it.
            var read = new T();
            set(read);
            _reader!.ReadMessage(read.Decode);
        }
    }

    public void Messages<T>(int number, List<T> messages) where T : ChatMessage, new()
    {
        if (_writer != null)
        {
            foreach (var message in messages)
            {
                WriteTag(number, Delimited);
                // A null element is written as an empty message, which keeps the number of
                // elements and is read back as a new object.
                Write(message);
            }
        }
        else if (_isEmptying) messages.Clear();
        else if (Reads(number, Delimited))
        {
            var read = new T();
            _reader!.ReadMessage(read.Decode);
            messages.Add(read);
        }
    }

    public void Texts(int number, List<string> texts)
    {
        if (_writer != null)
        {
            foreach (string text in texts)
            {
                WriteTag(number, Delimited);
                // Unlike a single text field, an empty text is written here, so the positions in
                // the list are kept.
                _writer.WriteString(text);
            }
        }
        else if (_isEmptying) texts.Clear();
        else if (Reads(number, Delimited)) texts.Add(_reader!.ReadString());
    }

    /// <summary>Writes the list even if it is empty.</summary>
    public void Packed(int number, List<int> values)
    {
        if (_writer != null)
        {
            WriteTag(number, Delimited);
            // For number 3 and the values 1 and 300, the tag is 26, the length 3 fills five bytes
            // (83 80 80 80 00 in hexadecimal), and the content is 01 AC 02.
            long start = CodedStreams.Begin(_writer);
            foreach (int value in values) _writer.WriteInt32(value);
            CodedStreams.End(_writer, start);
        }
        else if (_isEmptying) values.Clear();
        else ReadPacked(number, reader => values.Add(reader.ReadInt32()));
    }

    public void Packed(int number, List<long> values)
    {
        if (_writer != null)
        {
            WriteTag(number, Delimited);
            long start = CodedStreams.Begin(_writer);
            foreach (long value in values) _writer.WriteInt64(value);
            CodedStreams.End(_writer, start);
        }
        else if (_isEmptying) values.Clear();
        else ReadPacked(number, reader => values.Add(reader.ReadInt64()));
    }

    public void Map(int number, Dictionary<int, string> map)
    {
        if (_writer != null)
        {
            foreach (var (key, value) in map)
            {
                WriteTag(number, Delimited);
                long start = CodedStreams.Begin(_writer);
                new MapEntry(key, value).Encode(_writer);
                CodedStreams.End(_writer, start);
            }
        }
        else if (_isEmptying) map.Clear();
        else if (Reads(number, Delimited))
        {
            _reader!.ReadMapItor(reader =>
            {
                var entry = new MapEntry();
                entry.Decode(reader);
                // Add throws if the data contains the same key twice.
                map.Add(entry.Key, entry.Text);
            });
        }
    }

    private void ReadPacked(int number, Action<CodedInputStream> element)
    {
        // Accepts a list in both forms. For number 3, tag 26 announces a packed list and tag 24
        // single elements, where directly following elements with the same tag are read in one go.
        uint unpacked = Tag(number, Number);
        if (Reads(number, Delimited)) _reader!.ReadRepeated(element);
        else if (Reads(number, Number)) _reader!.ReadRepeatedUnPacked(unpacked, element);
    }

    private readonly void Write(ChatMessage? message)
    {
        long start = CodedStreams.Begin(_writer!);
        message?.Encode(_writer!);
        CodedStreams.End(_writer!, start);
    }

    /// <summary>
    /// Also writes the tag if it returns true, so the caller must write the value straight
    /// afterwards.
    /// </summary>
    private readonly bool Writes(bool isThere, int number, int wire)
    {
        if (_writer == null || !isThere) return false;
        WriteTag(number, wire);
        return true;
    }

    // Whether the last tag belongs to this field. A tag is used only once.
    private bool Reads(int number, int wire)
    {
        // The wire type must match too; a field with the right number but another type is skipped
        // as unknown.
        if (_reader == null || _tag != Tag(number, wire)) return false;
        // Marks the tag as used. Otherwise SkipUnknown would try to skip a field that has already
        // been read.
        _tag = 0;
        return true;
    }

    private readonly void WriteTag(int number, int wire) => _writer!.WriteTag(Tag(number, wire));

    /// <summary>
    /// The lowest three bits hold the wire type and the rest the number: field 5 with type 2 gives
    /// 5 * 8 + 2 = 42.
    /// </summary>
    private static uint Tag(int number, int wire) => (uint)(number << 3 | wire);
}
