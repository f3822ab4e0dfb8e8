using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// Checks that the engine understands the lines of a shader that are meant for it. The rest can be checked only by a graphics card.
/// </summary>
public sealed class ShadersCanBeRead : IContentCheck
{
    public IEnumerable<Fault> Run(Content content)
    {
        var faults = new List<Fault>();
        foreach (var source in content.Sources.Where(source => source.Kind is ShaderKind))
        {
            try
            {
                Shader.Check(Encoding.UTF8.GetString(content.Bytes(source.File)), place: "");
            }
            catch (FormatException exception)
            {
                // The message has the form ":12: expected ...".
                var parts = exception.Message.Split(':', 3, StringSplitOptions.TrimEntries);
                faults.Add(new(new(source.File, int.Parse(parts[1])), parts[2]));
            }
        }
        return faults;
    }
}
