using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>The lines of a shader that are for the engine must be ones it understands. Only a graphics card can judge the rest.</summary>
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
                // ":12: expected ..."
                var parts = exception.Message.Split(':', 3, StringSplitOptions.TrimEntries);
                faults.Add(new(new(source.File, int.Parse(parts[1])), parts[2]));
            }
        }
        return faults;
    }
}
