using System.Reflection;
using Lockwork.Game.Tests.Screens;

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

    /// <summary>They would keep all its pictures and models in memory, and answer for it.</summary>
    [Fact]
    public void No_object_of_the_first_game_is_left()
    {
        var objects = new Dictionary<FieldInfo, object>();
        using (var map = new MapGame())
        {
            map.Game.Click(MapGame.App.Items.FindItemByName("service_pistol")!.MapTile!);
            map.Game.WaitUntil(() => MapGame.App.CurrentScreen == ScreenId.ItemPage);
            map.Game.Wait(1);
            map.Game.Click(ElementId.ViewOperate);
            map.Game.Await(() => MapGame.App.CurrentScreen == ScreenId.Scene);
            map.Game.Wait(1);
            foreach (FieldInfo field in StaticFields())
                if (field.GetValue(null) is { } value and not (ValueType or string or Delegate or Task or Array { Length: 0 })) objects.Add(field, value);
        }
        using var second = new TestGame();
        second.Step(3);
        Assert.Equal([], objects.Where(pair => pair.Value == pair.Key.GetValue(null)).Select(pair => $"{pair.Key.DeclaringType!.Name}.{pair.Key.Name}"));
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
