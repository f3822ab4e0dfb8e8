using System.Collections.Generic;

namespace Cinderhold.Packer;

/// <summary>A check of the content as a whole.</summary>
public interface IContentCheck
{
    IEnumerable<Fault> Run(Content content);
}
