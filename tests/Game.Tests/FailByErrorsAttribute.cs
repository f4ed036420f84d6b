using System.Reflection;
using Lockwork.Game.Tests;
using Xunit.v3;

[assembly: FailByErrors]

namespace Lockwork.Game.Tests;

/// <summary>The game outlives its exceptions and only logs them: a test that doesn't read them fails by them, beside what it asserts itself.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class FailByErrorsAttribute : BeforeAfterTestAttribute
{
    private static readonly List<Func<IEnumerable<string>>> unread = [];

    /// <param name="errors">Those that nobody has read.</param>
    public static void Watch(Func<IEnumerable<string>> errors) => unread.Add(errors);

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        string[] errors = [.. unread.SelectMany(errors => errors())];
        unread.Clear();
        Assert.True(errors.Length == 0, string.Join('\n', errors));
    }
}
