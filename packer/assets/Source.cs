namespace Cinderhold.Packer;

/// <summary>A file of content/ that is packed by itself.</summary>
/// <param name="File">Its path under content/.</param>
/// <param name="Path">The name that others call it by: its path in its root folder, without extension.</param>
/// <param name="Packed">The packed file under the output folder.</param>
public sealed record Source(string File, string Path, string Packed, IAssetKind Kind)
{
    /// <summary>The game asks for some textures as assets of no particular kind, so their bundles are there twice.</summary>
    public string? SecondPacked => Packed.StartsWith("Bundles/") && Packed.EndsWith(".tex") ? System.IO.Path.ChangeExtension(Packed, ".asset") : null;
}
