using System.Collections.Generic;
using System.Linq;
using System.Text;

namespace Cinderhold.Packer;

/// <summary>
/// Checks that the name in a shader matches its path: "resources/Shaders/ZAD/Lake.glsl" must contain the name ZAD/Lake.
/// </summary>
public sealed class ShadersBearTheirPath : IContentCheck
{
    public IEnumerable<Fault> Run(Content content) =>
        from source in content.Sources
        where source.Kind is ShaderKind
        let line = Encoding.UTF8.GetString(content.Bytes(source.File)).Split('\n').Index().FirstOrDefault(line => line.Item.StartsWith("#pragma shader "))
        let name = line.Item?["#pragma shader ".Length..].Trim()
        where ShaderKind.Folder + name != source.Path
        select new Fault(new(source.File, line.Index + 1), $"it calls itself '{name}', but lies at '{source.Path}'");
}
