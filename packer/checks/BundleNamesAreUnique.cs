using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Packer;

/// <summary>Checks that no two bundles have the same name, since the game requests them without their folder.</summary>
public sealed class BundleNamesAreUnique : IContentCheck
{
    public IEnumerable<Fault> Run(Content content) =>
        from source in content.Sources
        group source by source.Packed.ToLowerInvariant() into same
        from other in same.Skip(1)
        select new Fault(new(other.File, 0), $"{same.First().File} has the same name and kind");
}
