/*
 * Plays with the kitchen's appliances through a simulated finger and checks what has become of
 * food, steam and a sitter. The usual path is Open, then taps and drags at points offset from
 * named objects, then a wait, then a look at the state. A second Open within a test stands for the
 * night between two visits, so state checked after it has to outlast the closing. Objects are
 * mostly looked up by path at the moment of use instead of being kept.
 */
using Wrenfold.Custom.Grandparents;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

public sealed class OldKitchenTests() : InPlace("grandparents")
{
    static WFEFoodItem Pie => The<WFEFoodItem>("rack/pie");

    /// <summary>
    /// The point to tap depends on the door's present state: 0.1 below its origin while it is open,
    /// 0.4 above while it is shut. The same call therefore opens and shuts it in turn.
    /// </summary>
    void TapDoor(float wait = 0.5f) => finger.Tap(At("range/oven-door") + new Vector2(0, The<WFCGrandparentsOven>("range/lamp").open ? -0.1f : 0.4f)).Rest(wait);

    /// <summary>A new slice, straight from the box.</summary>
    WFDraggableObject Toast()
    {
        // The finger aims 0.4 above both box and slot, so the slice keeps its offset from the
        // finger. If nothing lands in the slot, FirstChild is null, which the caller's NotNull
        // check catches.
        finger.Down(At("bread-box") + new Vector2(0, 0.4f)).Rest(0.3f).Move(At("old-toaster/slot") + new Vector2(0, 0.4f), 0.6f).Rest(0.2f).Up().Rest(0.5f);
        return The<WFSocket>("old-toaster/slot").FirstChild!;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BreadComesUpAsToast(bool closedMeanwhile)
    {
        Open("OldKitchen", 0.35f);
        for (var slice = 0; slice < 3; slice++)
        {
            Assert.NotNull(Toast());
            // Reopened before the wait, the slice has to finish toasting in the new visit.
            if (closedMeanwhile) Open("OldKitchen", 0.35f);
            stage.Wait(3);
            // Fetched anew, since the slice that Toast returned dates from before a possible Open.
            var toast = The<WFSocket>("old-toaster/slot").FirstChild!;
            Assert.True(toast.Object.First<WFEFoodItem>()!.isCooked);
            // The slices go to x 245, 246 and 247, side by side, and the slot must be empty before
            // the next round fills it.
            Carry(toast, new(240 + 5 + slice, 0.7f));
            Assert.Null(The<WFSocket>("old-toaster/slot").FirstChild);
        }
    }

    [Fact]
    public void TheOvenBakesBehindItsShutDoorAndFinishesOvernight()
    {
        Open("OldKitchen", 0);
        // Before the door has been touched, seven seconds of waiting leave the pie raw.
        stage.Wait(7);
        Assert.False(Pie.isCooked);
        TapDoor();
        TapDoor(4);
        // Opened too early, it begins anew.
        TapDoor();
        TapDoor(4);
        // The first 4 seconds don't count towards the second 4, so the pie is still raw.
        Assert.False(Pie.isCooked);
        // No wait follows, so the baking must be complete as soon as the place is open again.
        Open("OldKitchen", 0);
        Assert.True(Pie.isCooked);
        Assert.False(The<Transform>("range/pipes").Object.Active);
        TapDoor();
        Carry(The<WFDraggableObject>("rack/pie"), new(244, 0.7f));
        Assert.Equal(0, The<WFSocket>("range/rack").Count);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void APotatoIsFriedInItsPanAlsoWhenThatIsTappedMeanwhile(bool tapped)
    {
        Open("OldKitchen", 0);
        finger.Tap(At("hob-4") + new Vector2(0, 1.15f)).Rest(0.5f);
        Carry(The<WFDraggableObject>("hook-2/pan-rose"), At("hob-4/place") + new Vector2(0, 0.1f));
        Carry(The<WFDraggableObject>("potato"), At("pan-rose/look/held/place") + new Vector2(0, 0.1f));
        if (tapped)
        {
            // The right end of the pan, 0.15 inside its collider, keeps the finger away from the
            // potato in the middle.
            var pan = The<WFDraggableObject>("pan-rose").Physics.DraggableCollider!.Bounds;
            finger.Down(new Vector2(pan.Right - 0.15f, pan.Centre.Y)).Rest(1).Up();
        }
        stage.Wait(3);
        // The potato must still lie in the pan as well as be cooked; a press that shook it out
        // would fail here.
        Assert.Equal("place", The<WFDraggableObject>("potato").Object.Parent?.Name);
        Assert.True(The<WFEFoodItem>("potato").isCooked);
    }

    [Fact]
    public void TheKettleWhistlesOverAFlameAlsoTheNextDay()
    {
        Open("OldKitchen", 0);
        var knob = At("hob-1") + new Vector2(0, 1.15f);
        Assert.False(IsSteaming());
        finger.Tap(knob).Rest(0.5f);
        Assert.True(IsSteaming());
        Open("OldKitchen", 0);
        Assert.True(IsSteaming());
        // Steam needs both flame and kettle: it stops when the kettle leaves and returns with it,
        // without another tap on the knob.
        Carry(The<WFDraggableObject>("whistling-teapot"), new(244, 0.7f));
        Assert.False(IsSteaming());
        Carry(The<WFDraggableObject>("whistling-teapot"), At("hob-1/place"));
        Assert.True(IsSteaming());
        finger.Tap(knob).Rest(2);
        Assert.False(IsSteaming());

        static bool IsSteaming() => The<WFDraggableObject>("whistling-teapot").Object.FirstBelow<ParticleEffect>()!.IsPlaying;
    }

    [Fact]
    public void TheChairLiftsWhoeverSitsOnIt()
    {
        Open("OldKitchen", 0.5f);
        // The sitter's height is the measure, not the chair's: up by 0.95, still up after a night,
        // and back to this value with the second tap.
        var low = Person("granddaughter").WorldPositionY;
        finger.Tap(At("risechair/lever") + new Vector2(0.4f, 0.1f)).Rest(0.5f);
        Assert.Equal(low + 0.95f, Person("granddaughter").WorldPositionY, 0.02f);
        Open("OldKitchen", 0.5f);
        Assert.Equal(low + 0.95f, Person("granddaughter").WorldPositionY, 0.02f);
        finger.Tap(At("risechair/lever") + new Vector2(0.4f, 0.1f)).Rest(0.5f);
        Assert.Equal(low, Person("granddaughter").WorldPositionY, 0.02f);
    }
}
