using System.Reflection;
using Lockwork.Tests;
using Xunit.v3;

[assembly: FailByTime]

namespace Lockwork.Tests;

/// <summary>A test that never ends would keep the whole run from ending: its process ends instead, and names it.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class FailByTimeAttribute : BeforeAfterTestAttribute
{
    /// <summary>Of one test, on a machine that is busy with much else.</summary>
    private static readonly TimeSpan longest = TimeSpan.FromMinutes(15);

    private static string running = "";
    private static readonly Timer end = new(_ => Environment.FailFast($"failed {running}: it never ends"));

    public FailByTimeAttribute() => Watch("The first test");

    public override void Before(MethodInfo methodUnderTest, IXunitTest test) => Watch(test.TestDisplayName);

    /// <summary>Tests have begun before this hears of them.</summary>
    public override void After(MethodInfo methodUnderTest, IXunitTest test) => Watch("What follows " + test.TestDisplayName);

    private static void Watch(string what)
    {
        running = what;
        end.Change(longest, Timeout.InfiniteTimeSpan);
    }
}
