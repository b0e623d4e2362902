namespace Wrenfold.Tests;

/// <summary>Whoever gives something to everybody does not take it from the first one again.</summary>
public sealed class GuestTests() : InPlace("museum")
{
    [Theory]
    [InlineData("museum", "MuseumSteps", "ticket-machine/slot", 14)]
    [InlineData("cinema", "CinemaFront", "mouth", 12)]
    [InlineData("wedding", "GiftShop", "wrap-table/boxes", 7)]
    [InlineData("wedding", "GiftShop", "balloon-bush/balloon-lilac", 8)]
    [InlineData("bakery", "Counter", "wrapper/boxes", 6)]
    [InlineData("contest", "ShopStreet", "page-1/star", 6)]
    [InlineData("haunted", "GhostBath", "fish-supply", 4)]
    [InlineData("airport", "CheckIn", "ticket-machine/tickets", 7)]
    [InlineData("airport", "CheckIn", "ticket-machine/golden-tickets", 7)]
    [InlineData("hospital", "Ward", "leg-casts/supply", 5)]
    [InlineData("hospital", "XRayRoom", "cast-box/body", 5)]
    [InlineData("park", "ParkGate", "dog-stall/pink-dog", 5)]
    [InlineData("preschool", "HealthCorner", "printer/well", 5)]
    [InlineData("school", "Cafeteria", "servery/button-1", 6)]
    [InlineData("street", "Restaurant", "dragon-oven/ramen-egg", 4)]
    [InlineData("home", "Kitchen", "mixing-bowl/pizzas", 5)]
    [InlineData("police", "Office", "coffee-machine/cups", 6)]
    [InlineData("stores", "TruckSquare", "supplies/juice-boxes", 5)]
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

    [Fact]
    public void EverySeatOfTheCinemaHasItsPopcorn()
    {
        Visit("cinema", "Foyer");
        var place = The<WFSocket>("popcorn-hen/box-place");
        var given = new List<WFDraggableObject>();
        for (var seat = 0; seat < 8; seat++)
        {
            stage.WaitUntil(() => place.Count > 0);
            var box = place.DraggablesList[0];
            place.Remove(box);
            box.BeginDrop();
            given.Add(box);
        }
        Assert.Equal(8, given.Distinct().Count(static box => box.Active));
    }
}
