using Xunit.Sdk;
using Xunit.v3;

// A process holds one game, so its tests take turns; the projects run side by side.
[assembly: Parallelization(Mode = ParallelMode.None)]
[assembly: TestCollectionOrderer(typeof(Mabbo.Tests.ByName))]
[assembly: TestMethodOrderer(typeof(Mabbo.Tests.ByName))]
[assembly: TestCaseOrderer(typeof(Mabbo.Tests.ByName))]

namespace Mabbo.Tests;

/// <summary>
/// By itself the order hangs on the folder in which the tests lie. Now one game follows the same others everywhere: what fails on one machine
/// fails on each.
/// </summary>
public sealed class ByName : ITestCollectionOrderer, ITestMethodOrderer, ITestCaseOrderer
{
    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> all) where T : ITestCollection =>
        [.. all.OrderBy(collection => collection.TestCollectionDisplayName, StringComparer.Ordinal)];

    public IReadOnlyCollection<T?> OrderTestMethods<T>(IReadOnlyCollection<T?> all) where T : notnull, ITestMethod =>
        [.. all.OrderBy(method => method?.MethodName, StringComparer.Ordinal)];

    public IReadOnlyCollection<T> OrderTestCases<T>(IReadOnlyCollection<T> all) where T : ITestCase =>
        [.. all.OrderBy(test => test.TestCaseDisplayName, StringComparer.Ordinal)];
}
