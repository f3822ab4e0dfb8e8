using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>Packs files with certain extensions as assets.</summary>
public interface IAssetKind
{
    /// <summary>The file extensions with their dots. If several kinds match a file, the longest extension decides.</summary>
    IReadOnlyList<string> Endings { get; }

    /// <summary>The extension of the packed file, by which the game requests bundles.</summary>
    string PackedEnding { get; }

    /// <summary>
    /// Returns the name of the asset in the packed file that a reference of this type gets: "" for the main asset, null if there is
    /// none.
    /// </summary>
    string? Offer(Source source, Type type, string name, Content content);

    /// <summary>
    /// Returns all files that the result depends on, if the result is kept between runs; null if the file is always packed again.
    /// </summary>
    IEnumerable<string>? Inputs(Source source, Content content) => null;

    /// <summary>
    /// The version of the packing method. Increase it when the same inputs give another result, so that kept results are replaced.
    /// </summary>
    string Recipe => "";

    void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults);
}
