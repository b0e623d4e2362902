/*
 * Works the washing machine with taps and drags of a finger and then reads its state: isOn, the
 * sprite of its lamp, the flag of its door and the number of clothes in its socket. Washer is
 * looked up at each use, so that no test holds on to a machine from before a second Open. Press
 * and PressDoor rest after the tap, and the assertions rely on that pause.
 */
namespace Wrenfold.Tests;

/// <summary>The washing machine, its door and its soap.</summary>
public sealed class WashingTests : AtHome
{
    static WFEWashingMachineGrandparents Washer => Scenes.All<WFEWashingMachineGrandparents>()[0];

    void Press() => finger.Tap(Washer.WorldPosition + new Vector2(0, 2.3f)).Rest(0.2f);

    void PressDoor() => finger.Tap(MiddleOf(Washer.washingDoor!)).Rest(0.6f);

    static bool Shines => Washer.lightSpriteRenderer!.Sprite == Washer.lightTextures[1];

    static bool IsOpen => Washer.washingDoor!.Object.First<WFEDoor>()!.open;

    [Fact]
    public void ItWashesBehindALockedDoorAlsoTheNextDay()
    {
        Open("Bathroom", 0.8f);
        Press();
        Assert.True(Washer.isOn);
        Assert.True(Shines);
        PressDoor();
        Assert.False(IsOpen);

        // The room is opened again in the middle of the wash, which has to go on with the lamp lit
        // and the door locked.
        Open("Bathroom", 0.8f);
        Assert.True(Washer.isOn);
        Assert.True(Shines);
        PressDoor();
        Assert.False(IsOpen);
        stage.Wait(Washer.washingTime);
        Assert.False(Washer.isOn);
        Assert.False(Shines);

        PressDoor();
        Assert.True(IsOpen);
        Press();
        Assert.False(Washer.isOn);
        var shirt = Washer.washingSocket!.FirstChild!;
        finger.Down(MiddleOf(shirt)).Rest(0.2f).Move(Washer.WorldPosition + new Vector2(-2, -1)).Rest(0.2f).Up().Rest(1);
        Assert.Equal(0, Washer.washingSocket.Count);
        // Shut but empty, the machine must not start either: it needs both a closed door and
        // laundry.
        PressDoor();
        Press();
        Assert.False(Washer.isOn);
    }

    [Fact]
    public void ItsClosedDoorOpensForClothesUnlessItWashes()
    {
        Open("Bathroom", 0.9f);
        void Bring(string clothes) => finger.Drag(MiddleOf(Thing(clothes)), MiddleOf(Washer.washingDoor!)).Rest(1);
        Bring("pyjamas");
        // One piece is in the drum from the start, so the pyjamas make two; the jumper below is
        // refused and leaves it at two.
        Assert.Equal((2, true), (Washer.washingSocket!.Count, IsOpen));
        PressDoor();
        Press();
        Assert.True(Washer.isOn);
        Bring("jumper");
        Assert.Equal((2, false), (Washer.washingSocket.Count, IsOpen));
    }

    [Fact]
    public void AWashEndsAlsoWhenItsLaundryIsCalledAway()
    {
        Open("Bathroom", 0.8f);
        Press();
        // The copy by ToArray keeps the loop valid even if destroyed shirts leave the list.
        foreach (var shirt in Washer.washingSocket!.DraggablesList.ToArray()) shirt.DestroyMe();
        stage.Wait(Washer.washingTime);
        Assert.False(Washer.isOn);
        PressDoor();
        Assert.True(IsOpen);
    }

    [Theory]
    [InlineData("washing-powder")]
    [InlineData("softener")]
    public void SoapRunsIntoTheTrayUntilThatIsFull(string name)
    {
        Open("Bathroom", 0.8f);
        var (soap, tray) = (Thing(name), name == "softener" ? Washer.traySoftener! : Washer.trayPowder!);
        // The width of the tray is its fill level: it starts at half here and stops at 1.
        tray.LocalScale = tray.LocalScale with { X = 0.5f };
        finger.Down(MiddleOf(soap)).Rest(0.2f).Move(Washer.traySocket!.WorldPosition + new Vector2(0.1f, 0.3f)).Rest(0.2f);
        finger.Move(Washer.traySocket.WorldPosition + new Vector2(0.1f, 0.4f)).Rest(0.5f);
        Assert.NotEqual(0, soap.LocalRotation);
        finger.Rest(2);
        Assert.Equal(1, tray.LocalScale.X, 0.02f);
        finger.Move(Washer.WorldPosition + new Vector2(-2, -1)).Rest(0.3f).Up().Rest(1);
        Assert.Equal(0, soap.LocalRotation);
    }
}
