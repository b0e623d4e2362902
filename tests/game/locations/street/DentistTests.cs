/*
 * Plays the dentist's office: the tooth game from its start to its end, and the chair and the
 * X-ray box beside it. OpenMouth enters the room and starts the game, and Use then rubs a tool on
 * one place until a condition holds. The game's manager keeps the counters and the tools that the
 * asserts read. In these tests a tooth of type 0 is well, type 1 is treated with the hedgehog and
 * type 2 is pulled with the crocodile.
 */
using Wrenfold.Custom.Street;

namespace Wrenfold.Tests;

public sealed class DentistTests() : InPlace("street")
{
    /// <summary>
    /// Looked up on each use, so a test that opens the room again reads the manager that is there
    /// by then.
    /// </summary>
    static WFCStreetDentistMiniGameManager Game => The<WFCStreetDentistMiniGameManager>("dentist-game");

    void OpenMouth()
    {
        Open("DentistOffice", 1);
        finger.Tap(The<WFClickableObject>("brushing-tooth")).Rest(0.5f);
        Assert.True(Game.isPlaying);
    }

    /// <summary>Rubs with the end of a tool until a place is well, and lets go.</summary>
    void Use(string tool, Component target, Func<bool> isWell)
    {
        // The finger holds the tool at its own position but the tip does the work, so the finger
        // aims beside the target. With a tip 1 above the tool it stops 1.2 below the target.
        var tip = (At(tool + "/tip") - At(tool)) * 1.2f;
        var place = target.Transform.Position.Flat() - tip;
        finger.Down(The<WFCStreetDentistMiniGameTool>(tool).WorldPosition).Move(place);
        // The condition is read before each stroke, so a place that is already well gets none.
        // Strokes swing between 0 and 0.1 to the side, and after 40 of them the assert names the
        // tool that failed.
        for (var stroke = 0; stroke < 40 && !isWell(); stroke++) finger.Move(place + new Vector2(stroke % 2 * 0.1f, 0), 0.1f);
        // Judged before the finger lets go, because some conditions hold only until then, such as
        // the pliers having a tooth.
        Assert.True(isWell(), $"{tool} does not help {target.Object.Path}");
        finger.Up().Rest(1);
    }

    [Fact]
    public void APatientHoldsAnAppleAtTheHandAndNotAtTheCheek()
    {
        Open("DentistOffice", 0.4f);
        var dentist = Person("dentist");
        Assert.True(The<WFSocket>("rabbit-chair/lap").Receive(dentist.DraggableObject));
        stage.Wait(1);
        foreach (var hand in dentist.socketData.Hands)
        {
            var apple = Thing("red-apple");
            Assert.True(hand.Receive(apple));
            stage.Wait(0.5f);
            // The seen middle of the apple may be 0.4 above or below the hand, which leaves no
            // room for one drawn up at the face.
            Assert.Equal(hand.WorldPositionY, apple.Physics.SeenBounds.Centre.Y, 0.4f);
            // Emptied again, so that the next hand does not ask for an apple that this one still
            // holds.
            hand.Remove(apple);
        }
    }

    [Fact]
    public void AllTeethShineInTheEnd()
    {
        OpenMouth();
        foreach (var tooth in Scenes.All<WFCStreetDentistMiniGameTooth>())
        {
            // Spots, then holes, then the brush: the type is looked at only after the first two
            // are done. Teeth of type 2 are left to the pliers below.
            foreach (var spot in tooth.Object.AllBelow<WFCStreetDentistMiniGameCavity>()) Use("flamingo", spot, () => !spot.Object.Active);
            foreach (var hole in tooth.Object.AllBelow<WFCStreetDentistMiniGameHole>()) Use("woodpecker", hole, () => !hole.Object.Active);
            if (tooth.type == 1) Use("hedgehog", tooth, () => tooth.type == 0);
        }
        // On their way the pliers may meet another one.
        while (Scenes.All<WFCStreetDentistMiniGameTooth>().Find(tooth => tooth.type == 2 && tooth.Scale != Vector2.Zero) is { } dead)
        {
            // The condition asks for any tooth in the pliers and not for this one, and the list is
            // searched anew for each pull. Teeth with a scale of zero are already out and are
            // passed over.
            Use("crocodile", dead, () => Game.pliers!.hasTooth);
            stage.Wait(1);
            // Pliers that kept their tooth would meet the condition of the next pull before it
            // began.
            Assert.False(Game.pliers!.hasTooth);
        }
        Assert.Equal(Game.badTeeth, Game.fixedTeeth);
        Assert.Equal(4, Game.toothMeterState);
        // Nobody closes the game here: it has to end by itself and give the camera back at its
        // height in the room.
        stage.Wait(6);
        Assert.False(Game.isPlaying);
        Assert.Equal(3.84f, Cameras.CameraTransform!.Position.Y, 0.01f);
    }

    /// <summary>It covers several spots at once, which do not end together.</summary>
    [Fact]
    public void TheHookScrapesAudiblyUntilTheLastSpotIsGone()
    {
        OpenMouth();
        var (tooth, hook) = (The<WFCStreetDentistMiniGameTooth>("teeth/upper-4"), Game.cavityRemover!);
        tooth.cavities!.Active = true;
        var spots = tooth.cavities.AllBelow<WFCStreetDentistMiniGameCavity>(inactiveToo: true);
        // The spots are switched on and set up by hand, so the test does not depend on which teeth
        // the game has chosen to be bad.
        foreach (var spot in spots) spot.Initialize(Game, tooth);
        // Half faded beforehand, the first spot is gone while the third is still there, which is
        // the moment this test needs.
        spots[0].Object.First<SpriteDisplay>()!.Color = Color.White with { A = 0.5f };
        var place = At("upper-4/cavities/spot-3") + new Vector2(0, 0.1f) - (At("flamingo/tip") - At("flamingo")) * 1.2f;
        finger.Down(hook.WorldPosition).Move(place);
        for (var stroke = 0; spots[0].Object.Active; stroke++) finger.Move(place + new Vector2(stroke % 2 * 0.1f, 0), 0.1f);
        // One more stroke after the first spot has ended, so that the volume read below belongs to
        // the spots that are left.
        finger.Move(place + new Vector2(0, 0.1f), 0.1f);
        Assert.True(spots[2].Object.Active);
        Assert.Equal(1, hook.Object.First<WFClickableObject>()!.pointerHoldSoundvolume);
        finger.Up();
    }

    [Fact]
    public void APulledToothGrowsAgain()
    {
        OpenMouth();
        var tooth = Scenes.All<WFCStreetDentistMiniGameTooth>()[0];
        var size = tooth.Scale;
        // Whatever this tooth was, it is now one that the pliers take. Its size was read before,
        // since pulling shrinks it to zero.
        tooth.ChangeType(2);
        Use("crocodile", tooth, () => tooth.Scale == Vector2.Zero);
        stage.Wait(31);
        Assert.Equal((0, size), (tooth.type, tooth.Scale));
    }

    [Fact]
    public void AGameThatWasLeftInTheMiddleBeginsAnew()
    {
        OpenMouth();
        // The finger does not let go, so the room is opened again with the brush still in use and
        // away from its origin.
        finger.Down(The<WFCStreetDentistMiniGameTool>("hedgehog").WorldPosition).Move(At("teeth/upper-4"));
        OpenMouth();
        Assert.Equal((0, 0), (Game.fixedTeeth, Game.toothMeterState));
        Assert.Equal(The<WFCStreetDentistMiniGameTool>("hedgehog").origin, The<WFCStreetDentistMiniGameTool>("hedgehog").LocalPosition);
    }

    [Fact]
    public void ThePictureThatWasLeftOnIsLitTheNextDay()
    {
        Open("DentistOffice", 1);
        finger.Tap(The<WFClickableObject>("xray-box/on")).Rest(0.5f);
        var picture = The<SpriteDisplay>("xray-box/picture").Sprite;
        Open("DentistOffice", 1);
        Assert.True(The<Transform>("xray-box/picture").Object.Active);
        Assert.Equal(picture, The<SpriteDisplay>("xray-box/picture").Sprite);
        finger.Tap(The<WFClickableObject>("xray-box/on")).Rest(0.5f);
        // The picture from the day before is where the taps go on from: one more has to bring a
        // different one.
        Assert.NotEqual(picture, The<SpriteDisplay>("xray-box/picture").Sprite);
    }
}
