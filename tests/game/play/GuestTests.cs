namespace Wrenfold.Tests;

/// <summary>Whoever gives something to everybody does not take it from the first one again.</summary>
public sealed class GuestTests() : InPlace("museum")
{
    [Theory]
    [InlineData("museum", "MuseumSteps", "ticket-machine/slot", 14)]
    [InlineData("cinema", "CinemaFront", "mouth", 12)]
    [InlineData("wedding", "GiftShop", "wrap-table/boxes", 7)]
    [InlineData("wedding", "GiftShop", "balloon-bush", 8)]
    [InlineData("bakery", "Counter", "wrapper/boxes", 6)]
    [InlineData("contest", "ShopStreet", "page-1/star", 6)]
    [InlineData("haunted", "GhostBath", "fish-supply", 4)]
    public void ThereIsOneForEachOfThem(string place, string room, string supply, int guests)
    {
        Visit(place, room);
        stage.Wait(0.5f);
        var spawner = The<WFClickSpawner>(supply);
        var given = new HashSet<WFDraggableObject>();
        for (var guest = 0; guest < guests; guest++)
        {
            Assert.True(spawner.GenerateNewItem());
            var thing = spawner.SpawnedDraggable!;
            thing.CurrentSocketParent?.Remove(thing);
            thing.BeginDrop();
            given.Add(thing);
        }
        Assert.Equal(guests, given.Count(static thing => thing.Active));
    }
}
