using Wrenfold.Custom.Airport;

namespace Wrenfold.Tests;

/// <summary>Shelves, hooks and noses that know what belongs to them.</summary>
public sealed class NamedPlacesTests() : InPlace("airport")
{
    [Fact]
    public void TheBearsSunglassesFitAChildAndFitTheBearAgain()
    {
        Open("ShopHall");
        var (glasses, nose) = (Thing("sunglasses"), The<WFSocket>("big-bear/nose"));
        Assert.Equal(1.5f, glasses.Scale.X);
        for (var day = 1; day <= 2; day++)
        {
            Carry(glasses, At("big-bear") + new Vector2(-2.5f, -1));
            Assert.Empty(nose.DraggablesList);
            Assert.Equal(1, glasses.Scale.X);
            Carry(glasses, nose.WorldPosition);
            Assert.Equal([glasses], nose.DraggablesList);
            Open("ShopHall");
            (glasses, nose) = (Thing("sunglasses"), The<WFSocket>("big-bear/nose"));
            Assert.Equal([glasses], nose.DraggablesList);
            Assert.Equal(1.5f, glasses.Scale.X);
        }
    }

    [Fact]
    public void TheBearsSunglassesFitHimAlsoWhenTheyComeBackFromTheBin()
    {
        Open("ShopHall");
        var (glasses, nose) = (Thing("sunglasses"), The<WFSocket>("big-bear/nose"));
        glasses.DestroyMe();
        stage.Wait(35);
        Assert.Equal([glasses], nose.DraggablesList);
        Assert.Equal(1.5f, glasses.Scale.X);
    }

    [Fact]
    public void BinocularsHangAslantAndNothingElseTakesTheirHook()
    {
        Open("WaitingRoom", 0.7f);
        var (binoculars, hook) = (Thing("binoculars"), The<WFSocket>("window-hook/binoculars-place"));
        var camera = Thing("instant-camera");
        Carry(binoculars, camera.WorldPosition + new Vector2(-1.5f, 0));
        Assert.Equal((0, 1), (binoculars.WorldRotation, binoculars.Scale.X));
        Carry(camera, hook.WorldPosition);
        Assert.Empty(hook.DraggablesList);
        Carry(binoculars, hook.WorldPosition);
        Assert.Equal([binoculars], hook.DraggablesList);
        Assert.Equal(-1, binoculars.Scale.X);
        Assert.Equal(12, binoculars.LocalRotation, 0.01f);
    }

    [Theory]
    [InlineData("Binoculars", true)]
    [InlineData("a cup", true)]
    [InlineData("Plate", false)]
    public void WordsAreSoughtInSmallLetters(string name, bool isTaken)
    {
        Open("WaitingRoom", 0.7f);
        var (thing, hook) = (Thing("instant-camera"), The<WFSocket>("window-hook/binoculars-place"));
        hook.Object.First<WFCAiportBinocularSocket>()!.Enabled = false;
        hook.DiscardAll();
        hook.Object.Add<WFCAirportFakeSocketTag>().names = ["cup", "binocular", "Plate"];
        stage.Wait(0.1f);
        thing.Name = name;
        Carry(thing, hook.WorldPosition);
        Assert.Equal(isTaken, hook.DraggablesList.Contains(thing));
    }

    [Fact]
    public void ABoundThingComesHomeFromWhereverItIsLetGo()
    {
        Open("WaitingRoom", 0.7f);
        var (binoculars, hook) = (Thing("binoculars"), The<WFSocket>("window-hook/binoculars-place"));
        hook.Object.Add<WFCAirportBindToSocket>().bindedItem = binoculars;
        stage.Wait(0.1f);
        Carry(binoculars, hook.WorldPosition + new Vector2(-1, -4));
        Assert.Equal([binoculars], hook.DraggablesList);
        Assert.Equal(hook.WorldPosition, binoculars.WorldPosition);
    }
}
