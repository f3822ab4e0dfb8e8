using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;
using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Cinderhold.Tests.ByNameOrderer", "Cinderhold.Tests")]

namespace Cinderhold.Tests;

/// <summary>
/// Runs the test classes always in the same order. They share the engine's global state, so a failure must be repeatable.
/// </summary>
public sealed class ByNameOrderer : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal);
}
