using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>How files of one ending become assets.</summary>
public interface IAssetKind
{
    /// <summary>The endings of its files, with their dots. The longest one that fits a file decides.</summary>
    IReadOnlyList<string> Endings { get; }

    /// <summary>The ending of the packed file. The game asks for bundles by it.</summary>
    string PackedEnding { get; }

    /// <summary>The asset that a reference of this type gets, and its name in the packed file ("" for the main one); null when it has none.</summary>
    string? Offer(Source source, Type type, string name, Content content);

    /// <summary>All bytes that its result depends on, if it is worth keeping between runs; null when it is made anew each time.</summary>
    IEnumerable<string>? Inputs(Source source, Content content) => null;

    /// <summary>Raise it when the same inputs give another result: what was kept is then made anew.</summary>
    string Recipe => "";

    void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults);
}
