namespace Wrenfold.Custom.Street;

/// <summary>Whoever rolls in on a skateboard shows a trick.</summary>
public sealed class WFCStreetRamp : WFBehaviour
{
    static readonly string[] tricks = ["Backflip", "Normalflip", "Shake", "Stay"];

    /// <summary>Carries board and rider through the trick.</summary>
    public WFCStreetRampAnimTrigger? animationGO;
    public SoundClip? skateSound;

    /// <summary>They have had their trick: the next one begins when a finger has held them again, or somebody else gets on.</summary>
    [Stored] List<WFDraggableObject> skates = [];

    protected override void Started()
    {
        foreach (var skate in skates) skate.Live()?.OnPointerDown += Held;
    }

    protected override void Removed()
    {
        foreach (var skate in skates) skate.Live()?.OnPointerDown -= Held;
    }

    protected override void TriggerLasts(Collider other)
    {
        if (other.Object.First<WFESkateboard>() is not { } board || board.GetObject<WFDraggableObject>() is not { } thing) return;
        if (skates.Contains(thing))
        {
            if (!board.IsRidden) Forget(thing);
        }
        else if (!animationGO!.IsBusy && !thing.IsMoving && !thing.HaveASocketParent() && board.Object.FirstBelow<WFECharacterController>() is { } rider) Take(thing, board, rider);
    }

    void Held(object sender, Vector2 position) => Forget((WFDraggableObject)sender);

    void Forget(WFDraggableObject skate)
    {
        skates.Remove(skate);
        skate.OnPointerDown -= Held;
    }

    void Take(WFDraggableObject thing, WFESkateboard board, WFECharacterController rider)
    {
        skates.Add(thing);
        thing.OnPointerDown += Held;
        // It takes itself out of places that it enters with a rider, and would roll on.
        board.Enabled = false;
        board.StopAll();
        board.StopSound();
        var isTaken = animationGO!.Take(thing, rider);
        board.Enabled = true;
        if (!isTaken) return;
        foreach (var hand in rider.socketData.Hands) hand.DiscardAll();
        WFSoundManager.Instance?.Play(skateSound, is3D: true, target: Transform);
        animationGO.Object.First<AnimatorComponent>()!.Trigger(tricks[Chance.Int(0, tricks.Length)]);
    }
}
