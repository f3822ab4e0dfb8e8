using System;
using System.IO;
using System.Threading;
using Selvane.Config;

namespace Cinderhold.Services;

/// <summary>
/// What a service has read from the packed tables. It is read at the first use, since the services start while the content is being
/// packed, and again whenever the tables were packed anew.
/// </summary>
/// <param name="read">Gets the tables by their names.</param>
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
