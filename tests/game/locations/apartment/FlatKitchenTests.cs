using Wrenfold.Custom.Apartment;

namespace Wrenfold.Tests;

public sealed class FlatKitchenTests() : InPlace("apartment")
{
    static bool Washes => The<Transform>("laundry/washes").Object.Active;

    [Fact]
    public void WhatIsPutOnTheWindowSillIsThereTheNextDay()
    {
        const string window = "FlatKitchen/things/curtained-window";
        Open("FlatKitchen", 0.9f);
        var sill = At(window + "/sill");
        Carry(Thing("tomato"), sill + new Vector2(0, 0.6f));
        Open("FlatKitchen", 0.9f);
        Assert.Equal(The<Transform>(window + "/sill").Object, Thing("tomato").Object.Parent);
        // The curtains leave it there.
        finger.Tap(sill + new Vector2(-0.6f, 1.4f)).Rest(0.5f);
        Assert.True(The<Transform>(window + "/closed").Object.Active);
        Carry(Thing("tomato"), At("table/top") + new Vector2(0, 0.6f));
        Assert.Equal(The<Transform>("table/top").Object, Thing("tomato").Object.Parent);
    }

    [Fact]
    public void TheWashingMachineWashesBehindAShutDoor()
    {
        Open("FlatKitchen", 0.6f);
        var (start, door, floor) = (At("laundry/start"), At("laundry/door") + new Vector2(0.6f, 0), new Vector2(193.5f, 0.5f));
        finger.Tap(start).Rest(0.3f);
        Assert.True(Washes);
        // Nothing comes out meanwhile, and the next day it is ready again.
        finger.Drag(door, floor).Rest(0.5f);
        Assert.Equal(1, The<WFSocket>("laundry/drum").Count);
        Open("FlatKitchen", 0.6f);
        Assert.False(Washes);
        finger.Tap(door).Rest(0.5f);
        finger.Tap(start).Rest(0.3f);
        Assert.False(Washes);
        var tee = The<WFSocket>("laundry/drum").FirstChild!;
        Carry(tee, floor);
        Assert.Equal(0, The<WFSocket>("laundry/drum").Count);
        finger.Tap(At("laundry/door")).Rest(0.5f);
        finger.Tap(start).Rest(0.3f);
        Assert.False(Washes);
        // Before the shut door it opens that, and can be taken out again.
        Carry(tee, At("laundry/drum"));
        Carry(tee, floor);
        Assert.Equal(0, The<WFSocket>("laundry/drum").Count);
        Carry(tee, At("laundry/drum"));
        Assert.Equal(1, The<WFSocket>("laundry/drum").Count);
        Assert.True(The<Transform>("laundry/door/open").Object.Active);
        Carry(Thing("socks"), At("laundry/drum"));
        Assert.Equal(2, The<WFSocket>("laundry/drum").Count);
        finger.Tap(At("laundry/door")).Rest(0.5f).Tap(start).Rest(5.5f);
        Assert.False(Washes);
        finger.Tap(start).Rest(0.3f);
        Assert.True(Washes);
    }

    [Fact]
    public void TheTrayComesOutForPowderFromHome()
    {
        Open("FlatKitchen", 0.6f);
        var powder = Resources.Get<Template>("home/bathroom/washing-powder")!.Copy(new Vector3(190, 0.5f, 0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        finger.Down(MiddleOf(powder)).Rest(0.3f).Move(At("laundry/tray")).Rest(0.2f);
        Assert.True(The<Transform>("tray/open").Object.Active);
        finger.Up().Rest(0.5f);
        Assert.False(The<Transform>("tray/open").Object.Active);
    }

    [Fact]
    public void TheKettleWhistlesOverItsFlame()
    {
        Open("FlatKitchen", 0.4f);
        finger.Tap(At("burner-left/knob")).Rest(1);
        Assert.True(IsSteaming());
        Open("FlatKitchen", 1);
        Assert.True(IsSteaming());
        Carry(Thing("whistling-teapot"), new(189, 0.5f));
        finger.Rest(1.5f);
        Assert.False(IsSteaming());
        Carry(Thing("whistling-teapot"), At("cookbot/left"));
        finger.Rest(0.5f);
        Assert.True(IsSteaming());
        finger.Tap(At("burner-left/knob")).Rest(2);
        Assert.False(IsSteaming());

        static bool IsSteaming() => Thing("whistling-teapot").Object.FirstBelow<ParticleEffect>()!.IsPlaying;
    }

    [Fact]
    public void TheOvenBakesWhatItIsShutWith()
    {
        Open("FlatKitchen", 0.4f);
        var door = At("cookbot/door") + new Vector2(0, 0.3f);
        // The cookies that wait in there.
        finger.Tap(door).Rest(0.8f);
        Carry(The<WFSocket>("cookbot/oven").FirstChild!, new(189, 0.5f));
        var pizza = Thing("pizza");
        Carry(pizza, At("cookbot/oven") + new Vector2(0, 0.2f));
        Assert.Equal(1, The<WFSocket>("cookbot/oven").Count);
        Assert.True(The<WFCApartmentOven>("cookbot").isOpen);
        finger.Tap(door + new Vector2(0, -0.4f)).Rest(1);
        Assert.True(The<Transform>("cookbot/oven-on").Object.Active);
        // Closed in the middle of its work, it is done in the morning.
        Open("FlatKitchen", 0.4f);
        Assert.False(The<Transform>("cookbot/oven-on").Object.Active);
        pizza = The<WFSocket>("cookbot/oven").FirstChild!;
        Assert.True(pizza.Object.First<WFEFoodItem>()!.isCooked);
        finger.Tap(door).Rest(0.8f);
        Carry(pizza, new(189, 0.5f));
        Assert.Equal(0, The<WFSocket>("cookbot/oven").Count);
    }

    [Fact]
    public void AFlameCooksWhatIsInThePan()
    {
        Open("FlatKitchen", 0.4f);
        var pan = The<WFSocket>("cookbot/right").FirstChild!;
        Carry(Thing("steak"), new(189, 0.5f));
        Assert.Null(pan.Object.FirstBelow<WFEFoodItem>());
        Carry(pan, new(190, 0.5f));
        Carry(pan, At("cookbot/right") + new Vector2(0, 0.2f));
        Assert.Equal(1, The<WFSocket>("cookbot/right").Count);
        Carry(Thing("steak"), At("cookbot/right") + new Vector2(0.1f, 0.3f));
        Assert.False(pan.Object.FirstBelow<WFEFoodItem>()!.isCooked);
        finger.Tap(At("cookbot/burner-right")).Rest(0.3f);
        Assert.True(pan.Object.FirstBelow<WFEFoodItem>()!.isCooked);
    }

    [Fact]
    public void TheDishwasherRunsFromOnePressToTheNext()
    {
        Open("FlatKitchen", 0.25f);
        var (door, button) = (At("dishwasher/door"), At("dishwasher/button"));
        // All of its front opens it.
        finger.Tap(door + new Vector2(0.3f, 0.5f)).Rest(0.5f);
        var plate = Thing("plate-rose");
        Carry(plate, At("dishwasher/rack") + new Vector2(0.2f, 0.3f));
        Assert.Equal(1, The<WFSocket>("dishwasher/rack").Count);
        Assert.Equal(0.8f, plate.Scale.X, 0.01f);
        // It shuts its door, and nobody opens that.
        finger.Tap(button).Rest(0.5f).Tap(door).Rest(0.5f);
        Assert.True(The<Transform>("dishwasher/door/shut").Object.Active);
        Open("FlatKitchen", 0.25f);
        Assert.True(The<Transform>("dishwasher/washes").Object.Active);
        finger.Tap(button).Rest(0.3f).Tap(door).Rest(0.5f);
        Assert.True(The<Transform>("dishwasher/door/open").Object.Active);
        plate = The<WFSocket>("dishwasher/rack").FirstChild!;
        Carry(plate, new(185, 0.5f));
        Assert.Equal(0, The<WFSocket>("dishwasher/rack").Count);
        Assert.Equal(1, plate.Scale.X, 0.01f);
    }

    [Fact]
    public void WhatABabyGetsAtTheHighChairLiesOnItsTray()
    {
        Open("FlatKitchen", 0.9f);
        foreach (var hand in Person("baby-in-the-flat").socketData.Hands)
        {
            // Nor does she bring anything along.
            Assert.False(hand.Works);
            Carry(Thing("red-apple"), hand.WorldPosition + new Vector2(0, 0.2f));
            Assert.Equal("board", Thing("red-apple").Object.Parent?.Name);
        }
    }
}
