namespace Wrenfold.Tests;

/// <summary>What works under the roof: the burner with its flasks, the sewing machine and the stickers.</summary>
public sealed class AtticTests : AtHome
{
    static WFEStand Stand => Scenes.All<WFEStand>()[0];

    static WFEBurner Burner => Scenes.All<WFEBurner>()[0];

    static bool Smokes => Stand.smoke!.particleSys!.IsEmitting;

    void Switch() => finger.Tap(Burner.burnerSwitch!.WorldPosition).Rest(0.1f);

    void PutOn(WFDraggableObject thing, WFSocket place) =>
        finger.Down(thing.Physics.DraggableCollider!.Bounds.Centre.Flat()).Rest(0.2f).Move(place.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up().Rest(0.4f);

    [Fact]
    public void AFlaskSmokesOverTheBurnerAndThenThereIsABang()
    {
        Open("Attic");
        PutOn(Thing("flask"), Stand.overSocket!);
        Assert.Equal(1, Stand.overSocket!.Count);
        Switch();
        stage.Wait(1.4f);
        Assert.True(Smokes);
        Switch();
        stage.Wait(4);
        Assert.Equal((false, 1), (Smokes, Stand.overSocket.Count));

        Switch();
        stage.Wait(1);
        Open("Attic");
        Assert.True(Burner.isOn);
        stage.Wait(2);
        Assert.True(Smokes);
        stage.Wait(4);
        Assert.Equal((false, 0), (Smokes, Stand.overSocket!.Count));
        Switch();
        Assert.False(Burner.isOn);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WoolThreadAndClothBecomeADollAlsoWhenTheGameIsClosedMeanwhile(bool closes)
    {
        Open("Attic", 0.2f);
        PutOn(Thing("wool-ball"), Place("sewing-machine", "wool-place"));
        PutOn(Thing("thread"), Place("sewing-machine", "thread-place"));
        if (closes) Open("Attic", 0.2f);
        stage.Wait(1);
        Assert.Equal("doll", Place("sewing-machine", "cloth-place").FirstChild?.Name);
        Assert.Equal((0, 0), (Place("sewing-machine", "wool-place").Count, Place("sewing-machine", "thread-place").Count));
        var doll = Place("sewing-machine", "cloth-place").FirstChild!;
        finger.Down(doll.Physics.DraggableCollider!.Bounds.Centre.Flat()).Rest(0.3f).Move(doll.WorldPosition + new Vector2(0, -1.2f)).Rest(0.2f).Up().Rest(1);
        Assert.Null(doll.CurrentSocketParent);
        Open("Attic", 0.2f);
        Assert.True(Thing("doll").Object.IsShown);
    }
}
