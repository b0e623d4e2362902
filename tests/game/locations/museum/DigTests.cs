namespace Wrenfold.Tests;

/// <summary>Bones out of the mud, until the dinosaur is whole.</summary>
public sealed class DigTests() : InPlace("museum")
{
    void Open(float share = 0.1f) => Open("DinoHall", share);

    static WFEDinoBones Bone(int number) => The<WFEDinoBones>($"bone-{number}");

    /// <summary>Holds a thing so that its own place comes there.</summary>
    Finger Hold(string thing, Vector2 to)
    {
        finger.Down(MiddleOf(The<WFDraggableObject>(thing))).Rest(0.1f);
        return finger.Move(finger.Place + to - At(thing)).Rest(0.1f);
    }

    [Fact]
    public void TheBrushCleansWhatItIsHeldOver()
    {
        Open();
        Hold("dig-brush", Bone(2).WorldPosition).Rest(2.5f);
        Assert.Equal((2, false), (Bone(2).curr, Bone(2).hasBeenWashed));
        finger.Up().Rest(0.5f);
        Assert.Equal(0, The<WFEBrushForDinos>("dig-brush").Object.FirstBelow<SpriteDisplay>()!.Transform.LocalAngles.Z);
        Open();
        Assert.Equal(2, Bone(2).curr);
        Hold("dig-brush", Bone(2).WorldPosition).Rest(3);
        Assert.True(Bone(2).hasBeenWashed);
        finger.Up();
        Assert.Equal(Bone(2).Clean, Bone(2).Object.FirstBelow<SpriteDisplay>()!.Sprite);
        Assert.Equal(0, Bone(1).curr);
    }

    [Fact]
    public void ItCleansAsWellWhenAChildScrubsPastBothEnds()
    {
        Open();
        Hold("dig-brush", Bone(2).WorldPosition);
        var middle = finger.Place;
        for (var stroke = 0; stroke < 16; stroke++) finger.Move(middle + new Vector2(stroke % 2 == 0 ? 1 : -1, 0)).Rest(0.1f);
        Assert.InRange(Bone(2).curr, 1, 3);
    }

    [Fact]
    public void EachStrokeOfTheBrushIsHeard()
    {
        Open();
        Hold("dig-brush", Bone(2).WorldPosition);
        var (strokes, wasHeard) = (0, false);
        for (var frame = 0; frame < 60; frame++)
        {
            stage.Frames(1);
            var isHeard = Heard("brush-stroke") != null;
            if (isHeard && !wasHeard) strokes++;
            wasHeard = isHeard;
        }
        Assert.Equal(4, strokes);
    }

    [Fact]
    public void TheGlassShowsWhatStillLiesInTheMud()
    {
        static int Seen() => The<WFEMagnifyingForBones>("dig-glass").Object.AllBelow<SpriteDisplay>().Count(static one => one.MaskInteraction == MaskInteraction.Inside);
        Open();
        Hold("dig-glass", Bone(1).WorldPosition);
        Assert.Equal(1, Seen());
        finger.Up().Rest(1);
        Assert.Equal(0, Seen());
        Hold("bone-1", new(Bone(1).WorldPositionX, 0.8f)).Up().Rest(1);
        Hold("dig-glass", Bone(1).WorldPosition);
        Assert.Equal(0, Seen());
    }

    [Theory]
    [InlineData("wash-tray")]
    [InlineData("dig-bucket")]
    public void WaterCleansABoneThatLiesInIt(string water)
    {
        Open();
        var inside = water == "wash-tray" ? "tray" : "inside";
        Hold("bone-3", The<WFSocket>(inside).WorldPosition).Up().Rest(0.6f);
        if (water == "wash-tray")
        {
            stage.Wait(2);
            Assert.Equal(0, Bone(3).curr);
            finger.Tap(At(water) + new Vector2(0, 0.4f));
        }
        stage.Wait(0.8f);
        Assert.InRange(Bone(3).curr, 1, 3);
        // It goes on the next day.
        Open();
        stage.Wait(3);
        Assert.True(Bone(3).hasBeenWashed);
        if (water == "wash-tray")
        {
            // Nobody sees the bone under water, and presses the tub before it.
            finger.Tap(MiddleOf(The<WFDraggableObject>("bone-3"))).Rest(0.5f);
            Assert.False(The<WFEWashingBones>(water).inWater);
        }
        Hold("bone-3", new(Bone(3).WorldPositionX + 2.5f, 0.6f)).Up().Rest(1);
        Assert.Equal(Vector3.One, Bone(3).Transform.LocalScale);
    }

    [Fact]
    public void SixCleanBonesMakeTheDinosaurWhole()
    {
        Open();
        var place = The<WFSocket>("missing");
        for (var number = 1; number <= 6; number++)
        {
            // On its way, since one view does not show both ends.
            Hold($"bone-{number}", At("mud-box") + new Vector2(1.2f, -1.2f)).Up().Rest(0.8f);
            if (number == 3) Open();
            Cameras.GoToRoom("DinoHall", 0.4f, 0);
            stage.Frames(2);
            var goal = The<WFSocket>("missing").WorldPosition + new Vector2(0.5f, 1.2f);
            if (number is 1 or 4)
            {
                Hold($"bone-{number}", goal).Up().Rest(1);
                Assert.Equal(number - 1, The<WFSocket>("missing").Count);
            }
            while (!Bone(number).hasBeenWashed) Bone(number).CleaningWithBrush();
            Hold($"bone-{number}", goal).Up().Rest(1);
            Cameras.GoToRoom("DinoHall", 0.1f, 0);
            stage.Frames(2);
            Assert.Equal(number, The<WFSocket>("missing").Count);
        }
        Assert.True(The<Transform>("sparkle").Object.FirstBelow<ParticleEffect>()!.IsPlaying);
        Open(0.4f);
        Assert.Equal(6, The<WFSocket>("missing").Count);
        Assert.Equal("for-bone-4", Bone(4).Object.Parent!.Name);
        Assert.True(Bone(4).Object.AllBelow<SpriteDisplay>().TrueForAll(static look => look.Name == "part"));
    }

    [Fact]
    public void GlassCracksAndWhatWasBehindItIsFree()
    {
        Open(1);
        for (var tap = 1; tap <= 4; tap++)
        {
            finger.Tap(At("fire-box") + new Vector2(0, 1)).Rest(0.5f);
            if (tap != 2) continue;
            Open(1);
            Assert.Equal(2, The<WFCMuseumFirebox>("fire-box").curr);
        }
        Assert.False(The<WFCMuseumFirebox>("fire-box").canBreak);
        stage.Wait(4);
        Assert.False(The<Transform>("shard-1").Object.Active);
        for (var day = 1; day <= 2; day++)
        {
            Hold("extinguisher", At("museum-bench") + new Vector2(-1, -1 + day * 0.1f)).Up().Rest(1);
            Assert.InRange(At("extinguisher").Y, 0, 2);
            Open(1);
        }
    }

    [Theory]
    [InlineData(-0.4f)]
    [InlineData(0.6f)]
    public void TheHammerStrikesWhereverItIsHeldOverTheGlass(float aside)
    {
        Open(1);
        Hold("emergency-hammer", At("fire-box/glass") + new Vector2(aside, 0)).Rest(4).Up();
        Assert.False(The<WFCMuseumFirebox>("fire-box").canBreak);
    }

    [Fact]
    public void NewGlassShattersWhereTheFirstDid()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open(1);
            for (var crack = 1; crack <= 4; crack++) The<WFCMuseumFirebox>("fire-box").ChangeWindowState();
            Assert.InRange(At("shard-1").Y - At("fire-box").Y, 0.3f, 1.5f);
            stage.Wait(4);
        }
    }

    [Fact]
    public void ThePenScribblesInTheBookAlone()
    {
        Open(1);
        Hold("pen", At("BookMuseumStanding")).Move(finger.Place + new Vector2(0.1f, 0));
        Assert.Equal(90, The<WFEMuseumPen>("pen").LocalRotation, 0.1f);
        finger.Move(finger.Place + new Vector2(0, -2.2f)).Rest(0.1f);
        Assert.Equal(0, The<WFEMuseumPen>("pen").LocalRotation, 0.1f);
        finger.Up();
    }
}
