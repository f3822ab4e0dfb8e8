namespace Cinderhold.Packer;

/// <summary>A file of the content folder that is packed into a file of its own.</summary>
/// <param name="File">The path below the content folder.</param>
/// <param name="Path">The name used in references: the path below the file's root folder, without extension.</param>
/// <param name="Packed">The path of the packed file below the output folder.</param>
public sealed record Source(string File, string Path, string Packed, IAssetKind Kind)
{
    private const string BuiltInSounds = "resources/Sound/";

    /// <summary>
    /// The path of a second copy, for files that the game requests in two ways: textures in bundles also as ".asset" files, and the
    /// sounds of battles both by path and as bundles.
    /// </summary>
    public string? SecondPacked =>
        Packed.StartsWith("Bundles/") && Packed.EndsWith(".tex") ? System.IO.Path.ChangeExtension(Packed, ".asset")
        : Packed.StartsWith(BuiltInSounds) ? "Bundles/" + Packed[BuiltInSounds.Length..]
        : null;
}
