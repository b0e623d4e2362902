namespace Wrenfold.Tests;

public sealed class OnCountersTests : IDisposable
{
    readonly Days days = new();

    public void Dispose() => days.Dispose();

    /// <summary>What stands there for good cannot be pushed aside.</summary>
    [Theory]
    [InlineData("preschool", "NapRoom", 0.7f, "nap-radio")]
    [InlineData("bakery", "Counter", 1, "bakery-faucet")]
    [InlineData("hotel", "GuestRoom", 0.2f, "hotel-alarm-clock")]
    [InlineData("hotel", "Lobby", 0, "reception/computer")]
    public void WhatIsLetGoAboveAMachineOnACounterCanBeTakenAgain(string place, string room, float share, string machine)
    {
        days.Place = place;
        var stage = days.Open(room, share);
        Places.ClearFloors();
        var button = Scenes.All<WFClickableObject>().Find(one => one.Object.Path.EndsWith(room + "/things/" + machine))!;
        var at = button.Object.First<BoxCollider>()!.Bounds;
        var apple = Resources.Get<Template>("red-apple")!.Copy(new Vector3(at.Centre.X, 0.5f, 0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        stage.Finger().Drag(MiddleOf(apple), new(at.Centre.X, at.Top + 0.3f)).Rest(2);
        var lies = apple.Physics.DraggableCollider!.Bounds;
        Assert.True(lies.Bottom > 2);
        Assert.Equal(apple, WFCameraManager.Instance!.GetObjectAtPosition(new(lies.Centre.X, lies.Bottom + 0.15f)));
    }

    [Theory]
    [InlineData("airport", "CheckIn", "ticket-machine/top")]
    [InlineData("airport", "ShopHall", "exchange/counter")]
    [InlineData("airport", "WaitingRoom", "ticket-scanner/top")]
    [InlineData("airport", "Cabin", "microwave/top")]
    [InlineData("museum", "MuseumSteps", "ticket-machine/top")]
    [InlineData("museum", "EgyptHall", "sphinx/back")]
    [InlineData("police", "EntranceRoom", "file-cabinet/top")]
    [InlineData("petstore", "PetClinic", "wallbox/top")]
    [InlineData("firestation", "StationKitchen", "snack-machine/top")]
    [InlineData("daycare", "BathRoom", "basin-3/rim")]
    [InlineData("haunted", "GhostBath", "ghost-sink/top")]
    public void WhatIsPutOnTopOfAMachineOrACupboardStaysThere(string place, string room, string path)
    {
        days.Place = place;
        var stage = days.Open(room, 0.5f);
        var top = Scenes.All<WFPlacementCollider>().Find(one => one.Object.Path.EndsWith("/" + path))!.Transform.Position.Flat();
        WFCameraManager.Instance!.GoToRoom(room, WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.ShareOf(top.X), 0);
        Places.ClearFloors();
        var apple = Resources.Get<Template>("red-apple")!.Copy(new Vector3(top.X, 0.5f, 0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        stage.Finger().Drag(MiddleOf(apple), top + new Vector2(0, 0.8f)).Rest(2);
        Assert.Equal(top.Y, apple.Physics.DraggableCollider!.Bounds.Bottom, 0.1f);
    }
}
