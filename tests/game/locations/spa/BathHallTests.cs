namespace Wrenfold.Tests;

public sealed class BathHallTests() : InPlace("spa")
{
    const string Tub = "lotus-tub/front/", Foam = Tub + "boils/first";

    void Pour(string bottle, float seconds) =>
        finger.Down(MiddleOf(The<WFDraggableObject>(bottle))).Rest(0.2f).Move(At("lotus-tub/pour-place"), 0.5f).Rest(seconds).Up().Rest(0.5f);

    [Fact]
    public void TheTubBubblesInTheColourOfABottleAlsoOnTheNextDay()
    {
        Open("BathHall", 0.3f);
        finger.Tap(At(Tub + "on")).Rest(1.2f);
        Assert.True(Shows(Tub + "boils") && Shows(Tub + "on-lit") && !Shows(Tub + "calm") && !Shows(Tub + "wakes"));

        var red = The<WFCSpaHotTubColor>("lotus-tub/pour-place").red;
        Pour("green", 0.6f);
        Assert.Equal(Color.White, The<SpriteDisplay>(Foam).Color);
        stage.Wait(2.2f);
        Pour("red", 2.2f);
        Assert.Equal(red, The<SpriteDisplay>(Foam).Color);
        Assert.False(The<WFDraggableObject>("red").lockPosition);
        // Too soon after the last one.
        Pour("blue", 1.9f);
        Assert.Equal(red, The<SpriteDisplay>(Foam).Color);

        Open("BathHall", 0.3f);
        Assert.True(Shows(Tub + "boils") && Shows(Tub + "on-lit"));
        Assert.Equal(red, The<SpriteDisplay>(Foam).Color);
        Assert.Equal(red, The<WFEInstantiateParticleSystem>("lotus-tub/steam-bubbles").particleSys!.StartColor);
        // A second tap on the way turns it round.
        finger.Tap(At(Tub + "on")).Rest(0.1f).Tap(At(Tub + "on")).Rest(1.2f).Tap(At(Tub + "on")).Rest(1.2f);
        Assert.True(Shows(Tub + "calm") && Shows(Tub + "off-lit") && !Shows(Tub + "boils") && !Shows(Tub + "wakes"));
        // A colour makes it bubble up, but it rests on.
        Pour("blue", 2.2f);
        var bubbles = The<WFEInstantiateParticleSystem>("lotus-tub/steam-bubbles").particleSys!;
        Assert.NotEqual(0, bubbles.Count);
        stage.Wait(3);
        Assert.Equal(0, bubbles.Count);
    }

    [Fact]
    public void BottlesLetGoAtOnePlaceOverTheTubComeToLieSideBySide()
    {
        Open("BathHall", 0.4f);
        string[] bottles = ["green", "red", "blue"];
        foreach (var bottle in bottles) Carry(bottle, At("lotus-tub/pour-place"));
        stage.Wait(1);
        var places = Array.ConvertAll(bottles, static one => The<WFDraggableObject>(one).WorldPosition);
        Assert.All(places, place => Assert.True(place.Y < 2 && places.Count(other => Vector2.Distance(other, place) < 0.4f) == 1, $"They lie at {string.Join(", ", places)}."));
    }

    [Fact]
    public void ADuckSwimsInTheTub()
    {
        Open("BathHall", 0.4f);
        Carry("duck", At("lotus-tub/surface"));
        Assert.Equal("surface", The<WFDraggableObject>("duck").Object.Parent?.Name);
    }

    [Fact]
    public void WaterMakesTheStoveHissAndTheNeedleCreepsBack()
    {
        Open("BathHall", 0.8f);
        var (needle, home) = (The<Transform>("sauna/needle"), The<WFDraggableObject>("sauna-bucket").WorldPosition);
        finger.Tap(At("stove/flames")).Rest(0.5f);
        Assert.NotEqual(0, The<WFEInstantiateParticleSystem>("stove/puffs").particleSys!.Count);
        Carry("sauna-bucket", At("sauna/heat"));
        Assert.InRange(Angle(), 80, 86);
        stage.Wait(2);
        Carry("sauna-bucket", home);
        Carry("sauna-bucket", At("sauna/heat"));
        Assert.InRange(Angle(), 50, 70);
        Open("BathHall", 0.8f);
        needle = The<Transform>("sauna/needle");
        Assert.Equal(110, Angle(), 0.1f);

        float Angle() => Maths.AngleBetween(0, needle.LocalAngles.Z);
    }

    [Fact]
    public void ATableInItsPlaceCarriesThingsAndTheShowerRunsOnTheNextDay()
    {
        Open("BathHall", 0.55f);
        var (ghost, top) = (The<SpriteDisplay>("stool-place/ghost"), The<WFPlacementCollider>("stool-place/ghost/top"));
        Assert.False(ghost.Enabled || top.Collider.Enabled);
        var stool = The<WFDraggableObject>("lilac-stool");
        finger.Down(MiddleOf(stool)).Rest(0.3f).Move(At("stool-place") + new Vector2(0, 0.5f), 0.6f);
        Assert.True(ghost.Enabled);
        finger.Rest(0.2f).Up().Rest(1);
        Assert.Equal((false, true), (ghost.Enabled, top.Collider.Enabled));
        Carry("yellow", At("stool-place/ghost/top") + new Vector2(0, 0.7f));
        Assert.Equal(top.Object, The<WFDraggableObject>("yellow").Object.Parent);

        Open("BathHall", 1);
        Assert.Equal("top", The<WFDraggableObject>("yellow").Object.Parent!.Name);
        finger.Tap(At("rain-shower/tap")).Rest(0.4f).Tap(At("rain-shower/tap")).Rest(1);
        Assert.True(Runs());
        Open("BathHall", 1);
        Assert.True(Runs());
        finger.Tap(At("rain-shower/tap")).Rest(1.2f);
        Assert.False(Runs());

        static bool Runs() => The<WFEInstantiateParticleSystem>("rain-shower/water").particleSys!.IsEmitting;
    }
}
