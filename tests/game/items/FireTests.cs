/*
 * Covers fires, the extinguisher, the fireplace with its logs, and candles, by passing simulated
 * time and moving a finger, then reading health, flames, collider and events. The first three
 * tests build a bare fire through Light, which brings it to full health before handing it over.
 * The others work in the furnished living room, and several call Open again to play the next day,
 * so objects are looked up anew after it. Callbacks add to the shared list in order, which exposes
 * a repeated event as well as a missing one.
 */
namespace Wrenfold.Tests;

/// <summary>Fires that grow, die down and go out for good, whoever sprays at them or closes the game.</summary>
public sealed class FireTests : AtHome
{
    /// <summary>
    /// xUnit makes a new instance for every test case, so the list starts empty each time.
    /// </summary>
    readonly List<string> told = [];

    /// <summary>A fire of its own in the living room.</summary>
    WFEFire Light(int effects, Action<WFEFire>? set = null)
    {
        Open("LivingRoom");
        // Inactive while it is put together, so that the collider, the flames and the settings are
        // in place before the fire comes alive.
        var place = new SceneObject("fire") { Active = false };
        place.Add<BoxCollider>().Enabled = false;
        var fire = place.Add<WFEFire>();
        for (var i = 0; i < effects; i++) new SceneObject("flames", place).Add<ParticleEffect>().PlaysWhenShown = false;
        set?.Invoke(fire);
        place.Active = true;
        fire.OnFireStart += _ => told.Add("burns");
        fire.OnFireEnd += _ => told.Add("out");
        stage.Wait(0.2f);
        Assert.Equal((Vector2.Zero, false), Shown(fire));
        fire.FireUp();
        // Tests that read the health right after Light rely on the fire being fully grown by now.
        stage.Wait(0.7f);
        Assert.Equal((1, Vector2.One, true), (fire.fireHealth, Shown(fire).Size, IsTouched(fire)));
        return fire;
    }

    /// <summary>
    /// Looks at the first effect only. Without one the result is the default, no size and not
    /// burning, which equals a fire that is out.
    /// </summary>
    static (Vector2 Size, bool Burns) Shown(WFEFire fire) => fire.Object.FirstBelow<ParticleEffect>() is { } flames ? (flames.StartSize, flames.IsEmitting) : default;

    static bool IsTouched(WFEFire fire) => fire.Object.First<BoxCollider>()!.Enabled;

    /// <summary>
    /// One call takes about 0.01 of health for each effect. With three effects, 33 calls take 0.99
    /// and leave a little, and the 34th ends it. With one effect a trace is still left after 100
    /// calls, so it takes 101. The loop makes steps - 1 calls, and the last one follows separately
    /// to catch the moment of going out.
    /// </summary>
    [Theory]
    [InlineData(1, 101)]
    [InlineData(2, 51)]
    [InlineData(3, 34)]
    public void TheExtinguisherPutsItOutStepByStep(int effects, int steps)
    {
        var fire = Light(effects);
        for (var step = 1; step < steps; step++) fire.Extinguish();
        Assert.True(fire.fireHealth > 0 && IsTouched(fire));
        fire.Extinguish();
        Assert.Equal((0, (Vector2.Zero, false), false), (fire.fireHealth, Shown(fire), IsTouched(fire)));
        Assert.Equal(["burns", "out"], told);
    }

    [Theory]
    [InlineData(1, 0.1f)]
    [InlineData(0.5f, 0.4f)]
    [InlineData(0.05f, 4.2f)]
    public void PutOutAtAnySpeedItEndsAndTellsOnce(float speed, float seconds)
    {
        var fire = Light(1);
        fire.StopFire(speed);
        stage.Wait(seconds);
        Assert.Equal((0, (Vector2.Zero, false), false), (fire.fireHealth, Shown(fire), IsTouched(fire)));
        Assert.Equal(["burns", "out"], told);
        // Lit again while it still dies, it burns.
        fire.FireUp();
        stage.Wait(0.7f);
        // At this speed dying was given 4.2 seconds above. If it still went on beside the new
        // fire, the health would be below 1 after the three seconds waited here.
        fire.StopFire(0.05f);
        fire.FireUp();
        stage.Wait(3);
        Assert.Equal((1, true), (fire.fireHealth, Shown(fire).Burns));
    }

    [Fact]
    public void ItGrowsBackUnlessItHasGoneOut()
    {
        var fire = Light(1, static fire => (fire.resetFire, fire.fireresetDelay) = (true, 1));
        for (var step = 0; step < 50; step++) fire.Extinguish();
        // Fifty calls have left half the health, and growing back starts only after the delay of 1
        // second, so nothing may change at 0.9.
        stage.Wait(0.9f);
        Assert.Equal(0.5f, fire.fireHealth, 0.01f);
        stage.Wait(1);
        // The upper bound leaves room for a small overshoot in the last step of growing.
        Assert.InRange(fire.fireHealth, 1, 1.1f);
        while (fire.fireHealth > 0) fire.Extinguish();
        stage.Wait(3);
        Assert.Equal(0, fire.fireHealth);
        // Nor when it is put out while it still grows.
        fire.FireUp();
        while (fire.fireHealth > 0) fire.Extinguish();
        // No time passes between FireUp and the last Extinguish, so growth that carried on
        // regardless would show within this second.
        stage.Wait(1);
        Assert.Equal((0, false), (fire.fireHealth, IsTouched(fire)));
    }

    [Fact]
    public void TheFirePlaceBurnsOrNotAsItWasLeftAndALogLightsIt()
    {
        // Searched for at each call, because the fire of an earlier opening is not the one to look
        // at after Open.
        static WFEFire Fire() => Scenes.All<WFEFire>().Find(static fire => fire.Object.Parent?.Name == "fire-place")!;
        Open("LivingRoom", 0);
        stage.Wait(1);
        Assert.True(Shown(Fire()).Burns);
        finger.Tap(Fire().WorldPosition + new Vector2(0, 1.2f)).Rest(2);
        Assert.False(Shown(Fire()).Burns);

        // Both rounds begin and end with the fire out: the log lights it, and the tap at the end
        // puts it out for the next opening.
        for (var day = 2; day <= 3; day++)
        {
            Open("LivingRoom", 0);
            stage.Wait(1);
            Assert.False(Shown(Fire()).Burns);
            var log = Thing("log");
            var (place, picture) = (log.WorldPosition, log.Object.FirstBelow<SpriteDisplay>()!.Sprite);
            finger.Down(log.WorldPosition).Rest(0.2f);
            Assert.NotEqual(picture, log.Object.FirstBelow<SpriteDisplay>()!.Sprite);
            finger.Move(Place("fire-place", "FirePlace_Socket").WorldPosition + new Vector2(0, 0.3f)).Rest(0.3f).Up().Rest(1.5f);
            Assert.True(Shown(Fire()).Burns);
            // The basket has a new one.
            Assert.Equal(place.X, log.WorldPositionX, 0.1f);
            finger.Tap(Fire().WorldPosition + new Vector2(0, 1.2f)).Rest(2);
            Assert.False(Shown(Fire()).Burns);
        }
        // The loop left the fire out, so this tap lights it, without a log. The room is reopened
        // after half a second, sooner than the 0.7 that Light grants a fire to grow, and yet it
        // must burn the next day.
        finger.Tap(Fire().WorldPosition + new Vector2(0, 1.2f)).Rest(0.5f);
        Open("LivingRoom", 0);
        stage.Wait(1);
        Assert.True(Shown(Fire()).Burns);
    }

    /// <summary>Lying there for good, it would keep out every other one.</summary>
    [Fact]
    public void ALogOfTheBakeryIsUsedUpInTheFirePlace()
    {
        Open("LivingRoom", 0);
        stage.Wait(1);
        var place = Place("fire-place", "FirePlace_Socket");
        var log = Resources.Get<Template>("bakery/pizza-room/bakery-log")!.Copy(new Vector3(place.WorldPositionX + 3, 0.5f, 0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        Carry(log, place.WorldPosition + new Vector2(0, 0.3f));
        // An empty socket shows that the log did not stay in it, so the next one finds room.
        Assert.Equal(0, place.Count);
    }

    [Fact]
    public void TheExtinguisherSpraysOverAFireAndStandsStraightAfterwards()
    {
        Open("LivingRoom", 0);
        stage.Wait(1);
        var fire = Scenes.All<WFEFire>().Find(static fire => fire.Object.Parent?.Name == "fire-place")!;
        var thing = Thing("extinguisher").Object.First<WFEExtinguisher>()!;
        thing.onStartExtinguish += _ => told.Add("sprays");
        thing.onStopExtinguish += _ => told.Add("stops");
        // A small child holds it right into the flames.
        var over = fire.WorldPosition + new Vector2(0, 0.3f);
        finger.Down(thing.WorldPosition).Rest(0.1f).Move(over).Rest(1);
        Assert.InRange(fire.fireHealth, 0.1f, 0.9f);
        Assert.Equal(["sprays"], told);
        // Let go and closed in the middle of it, it stands there upright and silent.
        finger.Up();
        // Read without a wait, since the spray has to stop with the release itself; only standing
        // up straight gets half a second.
        Assert.False(thing.psInstantiate!.particleSys!.IsEmitting);
        finger.Rest(0.5f);
        Assert.Equal(0, thing.GetObject<WFDraggableObject>()!.Sprites!.LocalRotation);
        Assert.Equal(["sprays", "stops"], told);
        // The finger stays down from here on. The spray must end by itself once the fire is out,
        // and the room is then reopened with the extinguisher still in the hand.
        finger.Down(thing.WorldPosition).Rest(0.1f).Move(over).Rest(4);
        Assert.Equal(0, fire.fireHealth);
        Assert.False(thing.psInstantiate.particleSys.IsEmitting);
        Open("LivingRoom", 0);
        Assert.Equal(0, Thing("extinguisher").Sprites!.LocalRotation);
    }

    [Theory]
    [InlineData("candle")]
    [InlineData("candle-tall")]
    public void ACandleIsBlownOutAndLitAgain(string name)
    {
        // Each tap switches the flame, so three of them turn the state round: lit on day 1 and
        // left out, out on day 2 and left lit, lit again on day 3. Starting states therefore come
        // from the day before.
        for (var day = 1; day <= 3; day++)
        {
            Open("LivingRoom", 0);
            var candle = Thing(name).Object.First<WFECandle>()!;
            var flame = candle.candleSprite!;
            Assert.Equal(day % 2 == 1, candle.isLit && flame.Object.IsShown);
            finger.Tap(candle.WorldPosition + new Vector2(0, 0.3f)).Rest(1);
            finger.Tap(candle.WorldPosition + new Vector2(0, 0.3f)).Rest(1);
            finger.Tap(candle.WorldPosition + new Vector2(0, 0.3f)).Rest(1);
            Assert.Equal(day % 2 == 0, flame.Object.IsShown);
            if (!candle.isLit) continue;
            // It flickers, also when somebody unpacks it.
            (candle.Active, candle.Active) = (false, true);
            // The tuple above assigns from left to right, so the candle was hidden and shown again
            // before this height is read. The reading after 0.1 seconds must differ, or the
            // flicker did not survive.
            var height = flame.Transform.LocalScale.Y;
            Assert.InRange(height, 0.85f, 1.15f);
            stage.Wait(0.1f);
            Assert.NotEqual(height, flame.Transform.LocalScale.Y);
        }
    }
}
