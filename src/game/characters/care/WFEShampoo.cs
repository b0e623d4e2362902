namespace Wrenfold.Extensions;

/// <summary>A bottle that tips over a bare head, of a person or an animal, and leaves foam on it.</summary>
public sealed class WFEShampoo : WFInteractive
{
    const float Tipped = 80, TurnSpeed = 5;
    const string PetHats = @"Pets\PetWearHats";

    /// <summary>The foam.</summary>
    public SceneObject? bubbles;
    public Sprite? closed, opened;
    public SoundClip? bubbleSound;
    public float resetAfter = 30;
    readonly OneRun turning;

    public WFEShampoo() => turning = new(this);

    protected override void Started()
    {
        // In an older world it may have come back above its place.
        if (GetObject<WFDraggableObject>()?.Sprites is { } look) look.LocalPosition = default;
        SaveCare.Of(this).Settle(() =>
        {
            if (!turning.IsRunning) return;
            turning.Stop();
            Lean(GetObject<WFDraggableObject>()!, 0);
        });
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Show(opened);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        turning.Start(YRotate(true));
        Show(closed);
    }

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (bubbles.Live() is not { } foam || !socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharHat) && socket.socketTag != PetHats) return;
        if (socket.Object.FirstAbove<WFECharacterController>() is { charState: not CharState.Sleeping, hasShampooPS: false } person && IsFree(person.socketData.hat))
            person.addShampoo(foam, bubbleSound, resetAfter);
        else if (socket.Object.FirstAbove<WFEPetController>() is { hasShampooPS: false } pet && IsFree(pet.socketData.hat) && IsFree(pet.socketData.outfit))
            pet.addShampoo(foam, bubbleSound, resetAfter);
        else return;
        turning.Start(YRotate(false));
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket) => turning.Start(YRotate(true));

    static bool IsFree(WFSocket? slot) => slot.Live() is not { } socket || socket.Count == 0;

    Steps YRotate(bool reset)
    {
        var draggable = GetObject<WFDraggableObject>()!;
        var (start, end) = (draggable.LocalRotation, reset ? 0 : Tipped);
        for (var k = 0f; k < 1;)
        {
            k = Math.Min(1, k + TurnSpeed * Clock.FrameTime);
            Lean(draggable, Maths.Blend(start, end, k));
            yield return Wait.Frame;
        }
    }

    /// <summary>Its neck stays over the head, which the bottle would else pour past.</summary>
    void Lean(WFDraggableObject bottle, float angle)
    {
        bottle.LocalRotation = angle;
        if (bottle.Sprites is not { } look) return;
        var neck = new Vector2(0, closed.Live()?.Local.Top ?? 0);
        look.LocalPosition = default;
        // It may stand there too small to be measured, on its way back.
        if (angle == 0) return;
        look.WorldPosition += bottle.WorldPosition + neck - look.Transform.ToWorld(neck.At(0)).Flat();
    }

    void Show(Sprite? picture)
    {
        if (GetObject<WFDraggableObject>()?.Sprites?.MainSprite is { } sprite) sprite.Sprite = picture;
    }
}
