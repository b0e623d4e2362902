namespace Wrenfold.Tests;

/// <summary>Three fingers that never rest, from one day to the next. Some evenings somebody closes the game, others it is broken off.</summary>
public sealed class RestlessDaysTests : IDisposable
{
    readonly Days days = new();

    public void Dispose() => days.Dispose();

    static Dictionary<string, int> Names(List<WFDraggableObject> things) =>
        things.CountBy(static thing => thing.Name.Replace("(Clone)", "")).ToDictionary();

    /// <summary>An hour for each place with ./test --long.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void NothingIsLostAfterManyWildDays(string place)
    {
        days.Place = place;
        var rooms = Places.RoomsOf(place).Skip(1).ToList();
        Dictionary<string, int>? first = null;
        for (var day = 0; day < 6; day++)
        {
            var stage = days.Open(rooms[day % rooms.Count]);
            var things = Scenes.All<WFDraggableObject>(inactiveToo: true);
            var names = Names(things);
            first ??= names;
            Assert.Equal([], first.Where(one => names.GetValueOrDefault(one.Key) < one.Value).Select(one => $"day {day}: {one.Key} {names.GetValueOrDefault(one.Key)} of {one.Value}"));
            RestlessChildTests.Play(stage, day + 1, Stage.Tries(1, 10), [.. Scenes.All<WFDraggableObject>()]);
            if (day % 3 == 1) days.BreakOff();
            else days.Close();
        }
    }
}
