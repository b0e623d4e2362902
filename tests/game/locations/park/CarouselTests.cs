/*
 * Works the carousel through its panel and judges it by what a child would see: the lit lamp, the
 * animator's speed and how far one animal travels. Movement is measured as path over game time, so
 * a measurement itself moves the game on. Each Open stands for a new day, and what one round of
 * the first test leaves behind is checked at the start of the next. The last test leaves the panel
 * alone and seats a rider on an animal.
 */
namespace Wrenfold.Tests;

public sealed class CarouselTests() : InPlace("park")
{
    void Press(string control) => finger.Tap(The<WFClickableObject>("carousel-controls/" + control));

    static Vector2 Cat => At("carousel/animals/cat");

    /// <summary>
    /// Adds up the short distances between samples 0.1 s apart, because start and end alone would
    /// nearly cancel out after a full turn. Way(2) takes 20 samples and lets two seconds pass.
    /// </summary>
    float Way(float seconds)
    {
        var (way, last) = (0f, Cat);
        for (var step = 0; step < seconds * 10; step++)
        {
            stage.Wait(0.1f);
            way += Vector2.Distance(last, Cat);
            last = Cat;
        }
        return way;
    }

    [Fact]
    public void ItTurnsAsTheControlsSayAlsoTomorrow()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open("Rides", 0.3f);
            stage.Wait(1);
            // The lamps tell the speed of the morning, not that of the evening.
            Assert.Equal([true, false, false], Array.ConvertAll([0, 1, 2], static step => The<SpriteDisplay>($"carousel-controls/speed-{step}").Object.Active));
            // The evening before ended while it turned, or after it was stopped.
            if (day == 2) Assert.True(Way(1) > 0.1f);
            Press("stop");
            // It may run out for a moment after the stop. From then on the path must be exactly 0,
            // also after the lever is pressed.
            stage.Wait(0.3f);
            Assert.Equal(0, Way(1));
            Press("lever");
            Assert.Equal(0, Way(1));
            Press("lever");
            Press("lever");
            var before = Cat;
            Press("start");
            stage.Wait(0.1f);
            Assert.InRange(Vector2.Distance(before, Cat), 0, 0.5f);
            var slow = Way(2);
            Press("lever");
            // Two presses on from the slow speed lead to the fastest of the three.
            Press("lever");
            Assert.True(Way(2) > 1.5f * slow);
            // Day 1 ends turning, which day 2 checks when it opens. Day 2 ends stopped, and day 3
            // has to start it by hand before the long ride.
            if (day == 2) Press("stop");
            if (day == 3) Assert.True(Way(20) > 10);
        }
    }

    [Fact]
    public void ItIsAsFastAsBeforeWhenAChildLooksElsewhereForAMoment()
    {
        Open("Rides", 0.3f);
        stage.Wait(1);
        Press("start");
        Press("lever");
        Press("lever");
        var animals = The<WFCMallAnim>("carousel/animals");
        // Read before the pause and compared exactly afterwards, so even a slight slowing that
        // stays behind fails.
        var fast = animals.GetAnimatorSpeed();
        WFGameManager.Instance!.ApplicationPause();
        stage.Wait(1);
        WFGameManager.Instance.ApplicationUnpause();
        stage.Wait(3);
        Go("Rides");
        Assert.Equal(fast, animals.GetAnimatorSpeed());
        Assert.True(The<SpriteDisplay>("carousel-controls/speed-2").Object.Active);
    }

    /// <summary>
    /// Let go a little below the saddle or well above it, the rider must end in the same seat.
    /// </summary>
    [Theory]
    [InlineData(-0.3f)]
    [InlineData(0.6f)]
    public void WhoeverIsLetGoAtASaddleRidesAndCanBeTakenOff(float above)
    {
        Open("Rides", 0.1f);
        var rider = Person("girl-with-tickets");
        BringIn(rider, At("carousel/animals/hare") + new Vector2(0, above));
        Assert.Equal(The<WFSocket>("hare/seat"), rider.DraggableObject.CurrentSocketParent);
        finger.Tap(At("carousel/animals/hare") + new Vector2(1, 0.3f)).Rest(0.1f);
        Assert.NotNull(Heard("squeak"));
        Carry(rider, new Vector2(At("carousel").X, 0.4f));
        Assert.Null(rider.DraggableObject.CurrentSocketParent);
    }
}
