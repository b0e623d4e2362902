namespace Wrenfold.Tests;

public sealed class StandsBesideButtonsTests : IDisposable
{
    const float Small = 1.1f, Near = 4;

    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>Somebody sits or stands there already, and works a machine.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void WhoeverIsLetGoAtAnOccupiedPlaceHidesNoButton(string place)
    {
        Places.Open(stage, place);
        var hidden = new List<string>();
        foreach (var row in WFGeneralGameManager.Instance!.rooms[1..^1])
        {
            Places.Go(stage, row.RoomName);
            stage.Wait(1);
            foreach (var guest in row.room!.Object.AllBelow<Creature>().FindAll(HasPlace))
            {
                if (guest.Live() is not { Object.IsShown: true }) continue;
                Places.Go(stage, row.RoomName, row.ShareOf(guest.WorldPositionX));
                stage.Wait(0.3f);
                var middle = MiddleOf(guest.DraggableObject);
                var buttons = row.room.Object.AllBelow<WFClickableObject>().FindAll(one => one.Object.First<Collider>() is { Works: true, Bounds: { Size: { X: < Small, Y: < Small } } box } && Vector2.Distance(box.Centre.Flat(), middle) < Near && Front(one) == one);
                var comer = Resources.Get<Template>("people/child-girl")!.Copy(new Vector3(WFCameraBounds.Instance!.WorldPositionX, 1.1f, 0)).First<WFDraggableObject>()!;
                stage.Frames(10);
                Places.Carry(stage, comer, middle);
                stage.Wait(1.5f);
                hidden.AddRange(buttons.Where(one => Front(one) is WFBehaviour front && front.Transform.IsWithin(comer.Transform)).Select(one => $"{one.Object.Path} behind somebody who was let go at {guest.Object.Path}"));
                comer.Object.RemoveNow();
                stage.Frames(2);
            }
        }
        Assert.True(hidden.Count == 0, string.Join(Environment.NewLine, hidden));

        // Not in somebody's arms, nor in a cup.
        static bool HasPlace(Creature one) => one.DraggableObject.HaveASocketParent() && Places.IsInReach(one) && one.Object.Parent?.FirstAbove<WFDraggableObject>() == null;

        static IInput? Front(Component one) => WFCameraManager.Instance!.GetObjectAtPosition(MiddleOf(one));
    }
}
