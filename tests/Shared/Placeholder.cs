/*
 * Holds one trivial test that passes whenever the project runs.
 */
namespace Mabbo.Tests;
public sealed class ProjectTests { [Fact] public void Runs() => Assert.True(true); }
