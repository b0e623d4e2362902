/*
 * Lowers a slice and the lever, cooks the slice, waits, and raises both again. InsertBread starts
 * this as a timed run of Toast when the toaster is shown, and otherwise cooks the slice at once
 * without movement. The finally block of Toast sets the end state: lock released, lever at rest,
 * slice cooked and, if still in the slot, back in its place.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Takes a slice of bread down, and sends it up again as toast. No save finds it on its way.</summary>
public sealed class WFCGrandparentsToaster : WFBehaviour
{
    const float Depth = 0.3f, Down = 1, Up = 2, LeverWay = 0.1f, LeverDown = 0.5f, LeverUp = 1, ToastTime = 2;

    public RObject lever = new();
    public SoundClip? startSound, endSound;

    readonly OneRun toasting;
    readonly WorkLock work;
    OwnedSound? start, end;

    public WFCGrandparentsToaster() => (toasting, work) = (new(this), new(this));

    protected override void Started()
    {
        (start, end) = (new(this, startSound), new(this, endSound));
        if (!FillFromCildren<WFSocket>(out var socket)) return;
        Sockets.Hear(this, socket, InsertBread);
        SaveCare.Of(this).Settle(toasting.Stop);
    }

    void InsertBread(object sender, WFDraggableObject slice)
    {
        // A bitten one has been thrown out again.
        if (!((WFSocket)sender).DraggablesList.Contains(slice)) return;
        // Removing a handler that is not there does nothing, so this pair leaves one subscription
        // even when the same slice is put in twice before its pointer goes up.
        slice.OnPointerUp -= ChangeSprite;
        slice.OnPointerUp += ChangeSprite;
        if (Object.IsShown) toasting.Start(Toast((WFSocket)sender, slice));
        else slice.Object.First<WFEFoodItem>()?.CookFood(withParticle: false);
    }

    Steps Toast(WFSocket slot, WFDraggableObject slice)
    {
        var (place, handle) = (slice.LocalPosition, lever.Target);
        var rest = handle?.Transform.LocalPosition.Flat() ?? default;
        work.Take(slice.Physics.DraggableCollider);
        try
        {
            start!.Play();
            Glide.LocalPlace(this, slice.Object, place - new Vector2(0, Depth), ease: Ease.Linear, speed: Down);
            if (handle != null) Glide.LocalPlace(this, handle, rest - new Vector2(0, LeverWay), ease: Ease.Linear, speed: LeverDown);
            // The glides go by speed, so the wait is way divided by speed: 0.3 / 1 = 0.3 seconds
            // down, later 0.3 / 2 = 0.15 seconds up. The lever needs only 0.1 / 0.5 = 0.2 and 0.1
            // / 1 = 0.1 seconds.
            yield return Depth / Down;
            slice.Live()?.Object.First<WFEFoodItem>()?.CookFood(withParticle: false);
            yield return ToastTime;
            if (slice.Live() != null) Glide.LocalPlace(this, slice.Object, place, ease: Ease.Linear, speed: Up);
            if (handle.Live() != null) Glide.LocalPlace(this, handle!, rest, ease: Ease.Linear, speed: LeverUp);
            yield return Depth / Up;
            end!.Play();
        }
        finally
        {
            // Glides end before the places are set below, or they could move slice and lever away
            // again.
            Glide.Stop(this);
            work.Release();
            if (handle.Live() != null) handle!.Transform.LocalPosition = rest.At(handle.Transform.LocalPosition.Z);
            if (slice.Live() != null)
            {
                slice.Object.First<WFEFoodItem>()?.CookFood(withParticle: false);
                // The noted place is local to the slot, so a slice that is no longer in it keeps
                // its position.
                if (slot.Live()?.DraggablesList.Contains(slice) == true) slice.LocalPosition = place;
            }
        }
    }

    /// <summary>Out of the toaster, it looks as it does in a hand.</summary>
    static void ChangeSprite(object sender, Vector2 position)
    {
        if (sender is not WFDraggableObject slice) return;
        // The handler takes itself off, so only the first release after insertion changes the
        // picture.
        slice.OnPointerUp -= ChangeSprite;
        if (slice.Object.First<WFESpriteManager>()?.onDrag.Live() is { } look && slice.Object.FirstBelow<SpriteDisplay>() is { } display) display.Sprite = look;
    }
}
