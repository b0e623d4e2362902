using Wrenfold.Custom;
using Wrenfold.Custom.Apartment;

namespace Wrenfold.Tests;

public sealed class BalconyTests() : InPlace("apartment")
{
    [Fact]
    public void TheDoorsSlideAndAreFoundAsTheyWereLeft()
    {
        Open("Balcony", 0.1f);
        var middle = At("slidedoors") + new Vector2(0.3f, 1.5f);
        finger.Tap(middle).Rest(0.5f);
        Open("Balcony", 0.1f);
        Assert.True(The<WFCApartmentBalconyDoors>("slidedoors/leaves").isOpen);
        Assert.Equal(-1.68f, The<Transform>("leaves/door-left").LocalPosition.X, 0.001f);
        finger.Tap(middle).Rest(0.5f).Tap(middle).Rest(2.2f);
        Assert.Equal(3.79f, The<Transform>("leaves/door-right").LocalPosition.X, 0.001f);
    }

    [Fact]
    public void WhoeverStandsInTheOpenDoorsComesOutAgain()
    {
        Open("Balcony", 0.1f);
        finger.Tap(At("slidedoors") + new Vector2(0.3f, 1.5f)).Rest(2.2f);
        var place = The<WFSocket>("slidedoors/stand");
        BringIn(Person("big-brother-in-blue"), place.WorldPosition);
        Assert.Equal(1, place.Count);
        Carry(Person("big-brother-in-blue"), place.WorldPosition + new Vector2(1, -1.5f));
        Assert.Equal(0, place.Count);
    }

    [Fact]
    public void NobodyTakesAnythingIntoTheBath()
    {
        Open("Balcony", 0.6f);
        var bather = Person("big-brother-in-blue");
        BringIn(bather, At("tub/seat"));
        Assert.Equal((1, false, false), (The<WFSocket>("tub/seat").Count, bather.socketData.leftHand!.Works, bather.socketData.rightHand!.Works));
    }

    [Fact]
    public void TheCatEatsTwiceAndSomebodyFillsTheBowl()
    {
        Open("Balcony", 0.9f);
        Assert.True(Heap("half") < Heap("full"));
        Carry(Pet("cat"), At("cat-bowl") + new Vector2(0, 0.1f));
        Assert.Equal((false, true), Bowl);
        Assert.Equal(0, The<WFSocket>("cat-bowl/half/region").Count);
        Open("Balcony", 0.9f);
        Assert.Equal((false, true), Bowl);
        Carry(Pet("cat"), new(315.5f, 0.6f));
        Assert.Equal((false, false), Bowl);
        stage.Wait(62);
        Assert.Equal((true, false), Bowl);
    }

    static float Heap(string portion) => The<SpriteDisplay>($"cat-bowl/{portion}").Sprite!.Rect.Width;

    static (bool, bool) Bowl => (The<Transform>("cat-bowl/full").Object.Active, The<Transform>("cat-bowl/half").Object.Active);

    [Fact]
    public void TheShellKeepsSoapAlone()
    {
        Open("Balcony", 0.75f);
        var shell = The<WFSocket>("soapshell/shell");
        Carry(shell.FirstChild!, new(313.5f, 0.5f));
        Assert.Equal(0, shell.Count);
        Carry(Thing("duck"), shell.WorldPosition);
        Assert.Equal(0, shell.Count);
        Carry(Thing("Soap"), shell.WorldPosition);
        Assert.Equal(1, shell.Count);
    }
}
