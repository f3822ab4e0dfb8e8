/*
 * Reads and writes the unpacked bytes of the second table container: a pool of unique texts, the
 * number of sheets, and each sheet preceded by its length. Reading loads the pool first, because
 * the sheets refer to texts by index; the sheets are then read in turn, by worker threads, or row
 * by row through handlers. Writing starts with ExportPrepare and AddMeta, and the sheets fill the
 * pool through WriteString while they are serialized. The pool has its own lock for writing; a
 * second lock guards the position queue, the finish counter and the collected results while
 * threads run.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using Selvane.Config;

namespace Cinderhold;

/// <summary>A second table container that was opened or is being written, with its texts and sheets.</summary>
public class MetaRawContextV2
{
    private const int Workers = 8;
    private const string File = "second table container";

    private readonly Dictionary<string, MetaSetV2> _metaMaps = [];
    private List<string> _uniqueStrs = [];
    /// <summary>
    /// Maps each text to its position in _uniqueStrs. It is null until ExportPrepare, so
    /// WriteString cannot be used on a context that was only read.
    /// </summary>
    private Dictionary<string, int>? _uniqueStrsIndexMap;
    private readonly Queue<MetaSetPos> _metaSetPosList = [];
    private readonly Lock _uniqueStrsLock = new();
    private volatile int _threadFinishCount;
    private readonly Lock _finishCountLock = new();
    private byte[] _data = [];
    private int _metaNum;
    private Action? _callback;

    /// <summary>
    /// Throws KeyNotFoundException for an unknown name, where the first container returns null.
    /// </summary>
    public MetaSetV2 GetMetaItemSet(string name) => _metaMaps[name];

    public List<string> GetAllMetaNames() => [.. _metaMaps.Keys];

    public string ReadString(int index) => _uniqueStrs[index];

    // The context implements the interface of a sheet, but only its sheets can be enumerated or searched.
    public Dictionary<string, byte> GetAllPropertyNameAndType() => throw new NotImplementedException();
    public IMetaKeyValueCollection GetMetaPropsById(string id) => throw new NotImplementedException();
    public bool HasMetaProps(string id) => throw new NotImplementedException();
    public void Dispose() => throw new NotImplementedException();
    public bool MoveNext() => throw new NotImplementedException();
    public void Reset() => throw new NotImplementedException();

    internal void Deserialize(byte[] payload)
    {
        var reader = ReadTexts(payload);
        for (int left = reader.ReadCount(4, "sheets"); left > 0; left--)
        {
            // Skips the length of the sheet's block, which matters only to readers that jump over
            // sheets.
            reader.Skip(4);
            var sheet = new MetaSetV2("");
            sheet.Deserialize(this, reader);
            // A second sheet with the same name throws here and ends the reading; the threaded
            // reader reports it and goes on.
            _metaMaps.Add(sheet.excelName, sheet);
        }
    }

    /// <summary>Returns at once. The last worker thread calls back when all sheets have been read.</summary>
    internal void DeserializeThread(byte[] payload, Action callback)
    {
        _data = payload;
        _callback = callback;
        _threadFinishCount = 0;
        _metaSetPosList.Clear();
        // The pool must be complete before a worker starts, since the workers look up texts in it
        // without a lock. Errors in the pool or in the sheet lengths are thrown to the caller, not
        // reported by a worker.
        var reader = ReadTexts(payload);
        _metaNum = reader.ReadCount(4, "sheets");
        for (int i = 0; i < _metaNum; i++)
        {
            int length = reader.ReadInt32();
            _metaSetPosList.Enqueue(new MetaSetPos { pos = reader.Position, len = length });
            reader.Skip(length);
        }
        // Without sheets no worker would ever reach the final count, so the callback runs here, on
        // the calling thread.
        if (_metaNum == 0) callback();
        else for (int i = 0; i < Workers; i++) new Thread(ReadSheets) { IsBackground = true, Name = "Tables" }.Start();
    }

    internal void DeserializeV3(byte[] payload, IReadOnlyDictionary<string, Action<MetaKeyValueCollectionV2>> metaHandlers)
    {
        var reader = ReadTexts(payload);
        for (int left = reader.ReadCount(4, "sheets"); left > 0; left--)
        {
            int length = reader.ReadInt32(), start = reader.Position;
            // Passes over the type name, because the handlers are looked up by the sheet name that
            // follows it.
            reader.ReadText();
            if (metaHandlers.TryGetValue(reader.ReadText(), out var handler))
            {
                // Goes back to the start of the block, since the sheet reads both names again as
                // part of its head.
                reader.Position = start;
                new MetaSetV2("").DeserializeV3(this, reader, handler);
            }
            else
            {
                reader.Position = start + length;
            }
        }
    }

    public void ExportPrepare()
    {
        _uniqueStrs = new List<string>(65536);
        _uniqueStrsIndexMap = new Dictionary<string, int>(65536);
        // Gives the empty text index 0, which WriteString also returns for null.
        WriteString("");
    }

    public void AddMeta(string key, MetaSetV2 itemSet)
    {
        if (_uniqueStrsIndexMap == null) ExportPrepare();
        _metaMaps.Add(key, itemSet);
    }

    /// <summary>The index of a text in the pool, which several threads may fill at once.</summary>
    public int WriteString(string? text)
    {
        text ??= "";
        // The lookup and both additions form one step, so that an index always equals the text's
        // position in the list. After ExportPrepare the first new text gets 1, and asking for it
        // again returns 1.
        lock (_uniqueStrsLock)
        {
            if (_uniqueStrsIndexMap!.TryGetValue(text, out int index)) return index;
            _uniqueStrsIndexMap.Add(text, _uniqueStrs.Count);
            _uniqueStrs.Add(text);
            return _uniqueStrs.Count - 1;
        }
    }

    public void Serialize(BinaryWriter writer)
    {
        // The texts come first in the file, but are complete only after all sheets were written.
        var sheets = new MemoryStream();
        var sheetWriter = new BinaryWriter(sheets);
        sheetWriter.Write(_metaMaps.Count);
        // The ordinal order makes the sequence of sheets, and so the indexes of new texts,
        // independent of the order in which the sheets were added.
        foreach (string name in SortedNames()) WriteBlock(sheetWriter, _metaMaps[name].Serialize(this));
        WriteTexts(writer);
        sheets.WriteTo(writer.BaseStream);
    }

    /// <summary>
    /// Writes each sheet on a thread of its own and calls back when the file is complete. An error in a sheet is added to the
    /// configuration errors; then nothing is written, and there is no callback.
    /// </summary>
    public void SerializeThread(BinaryWriter writer, Action callback)
    {
        _threadFinishCount = 0;
        var sheets = new MemoryStream();
        var sheetWriter = new BinaryWriter(sheets);
        sheetWriter.Write(_metaMaps.Count);

        void Finish()
        {
            WriteTexts(writer);
            sheets.WriteTo(writer.BaseStream);
            callback();
        }

        void WriteSheet(string name)
        {
            try
            {
                byte[] block = _metaMaps[name].Serialize(this);
                bool last;
                // Serializing runs in parallel outside this lock; only appending the finished
                // block is exclusive, so that a length stays next to its bytes.
                lock (_finishCountLock)
                {
                    WriteBlock(sheetWriter, block);
                    last = ++_threadFinishCount == _metaMaps.Count;
                }
                if (last) Finish();
            }
            catch (Exception fault)
            {
                ClientConfig.addMetaError($"{File}, sheet {name}: not written: {fault.Message}");
            }
        }

        if (_metaMaps.Count == 0) Finish();
        foreach (string name in SortedNames()) new Thread(() => WriteSheet(name)) { IsBackground = true, Name = "Tables" }.Start();
    }

    private ConfigReader ReadTexts(byte[] payload)
    {
        var reader = new ConfigReader(File, payload);
        _uniqueStrs = [.. reader.ReadTexts()];
        return reader;
    }

    private void ReadSheets()
    {
        while (true)
        {
            MetaSetPos next;
            lock (_finishCountLock)
                if (!_metaSetPosList.TryDequeue(out next)) return;

            MetaSetV2? sheet = null;
            try
            {
                sheet = new MetaSetV2("");
                // Each sheet gets a reader of its own over the shared bytes, so the positions of
                // the workers do not disturb each other.
                sheet.Deserialize(this, new ConfigReader(File, _data) { Position = next.pos });
            }
            catch (Exception fault)
            {
                // A damaged sheet is reported and left out. The caller still receives all others.
                ClientConfig.addMetaError(fault.Message);
                // The fault may come after the object was created, and a half-read sheet must not
                // be added below.
                sheet = null;
            }

            lock (_finishCountLock)
            {
                if (sheet != null && !_metaMaps.TryAdd(sheet.excelName, sheet))
                    ClientConfig.addMetaError($"{File}: sheet {sheet.excelName} comes twice");
                // Failed sheets count too, otherwise the total would never be reached and the
                // caller would wait forever. The callback runs while the lock is held, so other
                // workers wait at the queue until it returns.
                if (++_threadFinishCount == _metaNum) Complete();
            }
        }
    }

    private void Complete()
    {
        // An exception that leaves a background thread would end the process, so a fault in the
        // callback is reported instead.
        try
        {
            _callback!();
        }
        catch (Exception fault)
        {
            ClientConfig.addMetaError($"{File}: {fault.Message}");
        }
    }

    private IEnumerable<string> SortedNames() => _metaMaps.Keys.Order(StringComparer.Ordinal);

    private void WriteTexts(BinaryWriter writer)
    {
        writer.Write(_uniqueStrs.Count);
        foreach (string text in _uniqueStrs) writer.Write(text);
        // The callers then copy the sheets directly to BaseStream, so the texts must have left the
        // writer by then.
        writer.Flush();
    }

    private static void WriteBlock(BinaryWriter writer, byte[] block)
    {
        writer.Write(block.Length);
        writer.Write(block);
    }
}
