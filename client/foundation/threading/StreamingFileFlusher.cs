using System;
using System.IO;
using System.Threading;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Writes bytes to a file on a separate thread.</summary>
public class StreamingFileFlusher
{
    private readonly string _filePath;
    private byte[]? _data;

    /// <summary>Set when the bytes have been written; not set when this has failed.</summary>
    public readonly AutoResetEvent completed = new(false);

    public StreamingFileFlusher(string filePath, byte[] data)
    {
        _filePath = filePath;
        _data = data;
        new Thread(Write) { IsBackground = true, Name = nameof(StreamingFileFlusher) }.Start();
    }

    private void Write()
    {
        try
        {
            using (var file = new FileStream(_filePath, FileMode.Create, FileAccess.Write, FileShare.Read, 4096))
                file.Write(_data);
            _data = null;
            completed.Set();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}
