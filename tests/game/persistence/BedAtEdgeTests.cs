/*
 * Lays the father into a bed near the edge of the view and compares how he is seen before and
 * after a night. Both openings go through the same Days, whose folder carries the home over and
 * whose second Open closes the first stage with a pause. The evening is therefore kept as plain
 * numbers, which outlive that stage.
 */
namespace Wrenfold.Tests;

/// <summary>Whoever lies near the edge of the view is in bed or in the tray, in the evening as in the morning.</summary>
public sealed class BedAtEdgeTests
{
    [Fact]
    public void WhoeverLiesDownIsSeenTheSameWayTheNextMorning()
    {
        using var days = new Days();
        var evening = Lie(days.Open("Bedroom"));
        days.Open("Bedroom").Wait(2);
        Assert.Equal(evening, Mark(Sleeper()));

        static WFECharacterController Sleeper() => Scenes.All<WFECharacterController>(inactiveToo: true).Find(static one => one.Name == "father")!;

        // Rounded to one decimal, so tiny differences after loading do not count.
        static (float, float) Mark(WFECharacterController person) => (MathF.Round(person.Visibility.WorldPositionX, 1), MathF.Round(person.Visibility.width, 1));

        static (float, float) Lie(Stage stage)
        {
            var bed = WFSocket.sockets.First(static one => one.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSleepAreaLeft) && one.Object.FirstAbove<WFRoom>()?.RoomTag.RoomName == "Bedroom" && one.Count == 0);
            // Centring the view on the bed's share of the room lets the camera go as far towards
            // the bed as the room permits.
            Places.Go(stage, "Bedroom", WFGeneralGameManager.Instance!.ReturnReferencedRoom("Bedroom")!.ShareOf(bed.WorldPositionX));
            var father = Sleeper();
            father.RemoveFromMenu();
            father.RestoreState(false);
            // He is dropped 3 beside the bed and left to settle first, so that it is Receive that
            // puts him to bed.
            father.DraggableObject.WorldPosition = new(bed.WorldPositionX + 3, 1.5f);
            father.DraggableObject.BeginDrop();
            stage.Wait(1.5f);
            Assert.True(bed.Receive(father.DraggableObject));
            stage.Wait(1);
            Assert.Equal(CharState.Sleeping, father.charState);
            return Mark(father);
        }
    }
}
