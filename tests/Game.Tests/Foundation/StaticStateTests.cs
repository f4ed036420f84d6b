using System.Reflection;

namespace Lockwork.Game.Tests.Foundation;

public class StaticStateTests
{
    /// <summary>Spoils every number, switch and text that is kept in a static place, and looks for them in the next game.</summary>
    [Fact]
    public void A_second_game_finds_nothing_of_the_first()
    {
        var spoilt = new Dictionary<FieldInfo, object>();
        using (var first = new TestGame())
        {
            first.Step(3);
            foreach (FieldInfo field in StaticFields())
                if (Other(field.GetValue(null)) is { } other) spoilt.Add(field, other);
            foreach ((FieldInfo field, object other) in spoilt) field.SetValue(null, other);
        }
        using var second = new TestGame();
        second.Step(3);
        string left = string.Join(", ", spoilt.Where(pair => pair.Value.Equals(pair.Key.GetValue(null))).Select(pair => $"{pair.Key.DeclaringType!.Name}.{pair.Key.Name}"));
        Assert.True(left == "", left);
    }

    private static IEnumerable<FieldInfo> StaticFields() => typeof(StaticState).Assembly.GetTypes()
        .Where(type => !type.ContainsGenericParameters && !type.Name.Contains('<'))
        .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(field => !field.IsLiteral && !field.IsInitOnly);

    private static object? Other(object? value) => value switch
    {
        bool on => !on,
        int number => number + 77,
        uint number => number + 77,
        float number => number + 77,
        double number => number + 77,
        string => "spoilt",
        Enum choice => Enum.ToObject(choice.GetType(), Convert.ToInt64(choice) + 1),
        _ => null,
    };
}
