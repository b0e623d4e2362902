namespace Wrenfold.Core;

/// <summary>Whoever is put on this spot gets down beside it and, left in peace for a moment, leaves something there.</summary>
public sealed class WFCPetstorePetsPoop : WFBehaviour
{
    const float ArrivalTime = 0.03f, QuietTime = 3, Height = 0.18f, Spread = 0.05f;
    const int InFront = 1000;

    public WFClickSpawner? spawner;
    public SoundClip? poopSound;

    readonly Dictionary<WFDraggableObject, Routine> visits = [];
    OwnedSound? ac;
    HandOut? poops;

    protected override void Started()
    {
        ac = new(this, poopSound);
        poops = HandOut.Of(this, spawner);
        if (!Fill<WFSocket>(out var socket)) return;
        Sockets.Hear(this, socket, Come, Leave);
        // Who was still up there in the evening.
        foreach (var pet in socket.DraggablesList) Come(socket, pet);
    }

    public void play() => ac?.Set(true);

    public void stop() => ac?.Stop();

    void Come(object sender, WFDraggableObject pet)
    {
        Leave(sender, pet);
        visits[pet] = Run(Poop((WFSocket)sender, pet));
    }

    void Leave(object sender, WFDraggableObject pet)
    {
        if (visits.Remove(pet, out var visit)) visit.Stop();
    }

    Steps Poop(WFSocket socket, WFDraggableObject pet)
    {
        yield return ArrivalTime;
        if (pet.Live() == null || Transform.Parent is not { } ground) yield break;
        socket.ForceRemove(pet);
        WFUtilities.SetParent(pet.Object, ground.Object);
        pet.UpdateSorting(InFront, SpriteLayer.S_INTERACTIVE);
        yield return QuietTime;
        visits.Remove(pet);
        // Somebody may hold it by now, or have taken it away.
        if (pet.Live() is not { IsMoving: false } || pet.Transform.Parent != ground || poops?.Ask() is not { } poop) yield break;
        play();
        poop.WorldPosition = pet.WorldPosition + new Vector2(Chance.Float(-Spread, Spread), Height);
        poop.BeginDrop();
    }
}
