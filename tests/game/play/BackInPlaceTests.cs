namespace Wrenfold.Tests;

public sealed class BackInPlaceTests : IDisposable
{
    /// <summary>Seconds after which everything is back that went away.</summary>
    const float Patience = 40;

    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>Neither beside its place, where it may hide a button, nor in the air above it.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void WhatWasThrownIntoABinComesBackToWhereItLay(string place)
    {
        Places.Open(stage, place);
        var bin = Location.Socket("bin", default, static socket =>
        {
            socket.socketTag = new(WFDraggableObject.TrashCan);
            socket.maxAcceptedItems = -1;
            socket.Object.Add<WFETrash>();
        });
        var astray = new List<string>();
        foreach (var row in WFGeneralGameManager.Instance!.rooms[1..^1])
        {
            Places.Go(stage, row.RoomName);
            stage.Wait(2);
            var things = row.room!.Object.AllBelow<WFDraggableObject>().FindAll(static thing => thing is { IsCreature: false, IsLoose: true } && Places.IsInReach(thing));
            var began = things.ConvertAll(static thing => (thing.Object.Path, At: SeenAt(thing)));
            foreach (var thing in things)
            {
                Places.Go(stage, row.RoomName, row.ShareOf(thing.WorldPositionX));
                bin.WorldPosition = WFCameraBounds.Instance!.WorldPosition with { Y = 7 };
                Places.Carry(stage, thing, bin.WorldPosition);
                // Another place may have been nearer.
                if (thing.CurrentSocketParent != bin) thing.DestroyMe();
            }
            stage.Wait(Patience);
            for (var i = 0; i < things.Count; i++)
                // What a spawner has taken back comes out of that again.
                if (things[i].Live() is { Object.IsShown: true } thing && SeenAt(thing) - began[i].At is var way && way.Length() > 0.15f) astray.Add($"{began[i].Path} {way}");
        }
        Assert.True(astray.Count == 0, string.Join(Environment.NewLine, astray));
    }

    static Vector2 SeenAt(WFDraggableObject thing) => (thing.Sprites?.MainSprite?.Bounds.Centre ?? thing.WorldPosition3).Flat();
}
