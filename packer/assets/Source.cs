namespace Cinderhold.Packer;

/// <summary>A file of content/ that is packed by itself.</summary>
/// <param name="File">Its path under content/.</param>
/// <param name="Path">The name that others call it by: its path in its root folder, without extension.</param>
/// <param name="Packed">The packed file under the output folder.</param>
public sealed record Source(string File, string Path, string Packed, IAssetKind Kind)
{
    private const string BuiltInSounds = "resources/Sound/";

    /// <summary>
    /// Some files are there twice, for the game asks for them in two ways: textures of bundles also as assets of no particular kind,
    /// and the sounds of battles both by path and as bundles.
    /// </summary>
    public string? SecondPacked =>
        Packed.StartsWith("Bundles/") && Packed.EndsWith(".tex") ? System.IO.Path.ChangeExtension(Packed, ".asset")
        : Packed.StartsWith(BuiltInSounds) ? "Bundles/" + Packed[BuiltInSounds.Length..]
        : null;
}
