using System;
using System.IO;
using System.Threading;
using Selvane.Config;

namespace Cinderhold.Services;

/// <summary>
/// Data that a service reads from the packed tables. It is read at the first use, since the content may still be packed when the
/// services start, and again whenever the tables have been packed anew.
/// </summary>
/// <param name="read">Creates the data. Its argument returns a table by its name.</param>
public sealed class PackedTables<T>(string content, Func<Func<string, IMetaItemSet?>, T> read) where T : class
{
    private readonly string _file = Path.Combine(content, "Config/Common/meta_Main.bytes");
    private readonly Lock _reading = new();
    private T? _value;
    private DateTime _packedAt;

    public T Value
    {
        get
        {
            lock (_reading)
            {
                var packedAt = File.GetLastWriteTimeUtc(_file);
                if (_value != null && packedAt == _packedAt) return _value;
                using var tables = ConfigFormatter.DeserializeMeta(File.ReadAllBytes(_file));
                (_value, _packedAt) = (read(name => tables.GetMetaItemSet(name, delayMode: false)), packedAt);
                return _value;
            }
        }
    }
}
