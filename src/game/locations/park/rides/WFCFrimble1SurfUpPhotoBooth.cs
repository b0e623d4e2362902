/*
 * Turns the picture on a booth's screen into a paper print. A press on the trigger asks the
 * spawner for a new item, and the spawner's event then brings that item back here. The item takes
 * over the screen's picture, the screen is emptied, earlier prints fall away and the new one grows
 * out of the slot. Listeners are attached on refresh and detached on removal.
 */
namespace Wrenfold.Custom;

/// <summary>Shows what the camera of a ride has seen, and prints it.</summary>
public class WFCFrimble1SurfUpPhotoBooth : WFBehaviour
{
    /// <summary>Part of the name of a picture that only waits for a photograph.</summary>
    const string Placeholder = "transparent";

    /// <summary>Seconds in which a print comes out.</summary>
    const float PrintTime = 0.5f;

    public SpriteDisplay? screen;
    public WFClickableObject? trigger;
    public RComponent rSpawner = new();

    readonly WorkLock printing;

    public WFCFrimble1SurfUpPhotoBooth() => printing = new(this);

    public WFClickSpawner? spawner => rSpawner.GetTarget<WFClickSpawner>();

    protected override void Started() => SaveCare.Of(this).Settle(() => Glide.Finish(this)).Refresh(_ => SetListeners(true));

    protected override void Removed() => SetListeners(false);

    protected virtual void SetListeners(bool value)
    {
        Listen(trigger, Print, value);
        if (spawner.Live() is not { } paper) return;
        // Taken off before it is put on, so a second refresh can't leave it attached twice and
        // handle one print two times.
        paper.OnDraggableSpawned -= Spawner_OnDraggableSpawned;
        if (value) paper.OnDraggableSpawned += Spawner_OnDraggableSpawned;
    }

    private protected static void Listen(WFClickableObject? button, DelegatePosition step, bool value)
    {
        if (button.Live() is not { } known) return;
        known.OnPointerDown -= step;
        if (value) known.OnPointerDown += step;
    }

    public void SetScreen(Sprite? sprite)
    {
        if (screen.Live() is { } shown) shown.Sprite = sprite;
    }

    void Print(object sender, Vector2 position)
    {
        // An empty screen or a placeholder picture prints nothing. The name is compared by case,
        // so "Transparent" would not count as a placeholder.
        if (screen.Live()?.Sprite.Live() is { } shown && !shown.Name.Contains(Placeholder)) spawner.Live()?.GenerateNewItem();
    }

    protected virtual void Spawner_OnDraggableSpawned(object sender, WFDraggableObject draggable)
    {
        // Must come before the screen is emptied, since the picture is read from there.
        if (draggable.Sprites.Live()?.MainSprite.Live() is { } picture && screen.Live()?.Sprite is { } shown) picture.Sprite = shown;
        SetScreen(null);
        ClearSlot(draggable);
        RollOut(draggable);
    }

    /// <summary>A print that nobody took falls aside, or the next one would hide it.</summary>
    static void ClearSlot(WFDraggableObject next)
    {
        foreach (var earlier in next.Object.Parent?.AllBelow<WFDraggableObject>() ?? [])
        {
            // The new print hangs under the same parent, so the search finds it too.
            if (earlier == next) continue;
            earlier.BeginDrop();
            earlier.RollAside();
        }
    }

    /// <summary>Its upper edge stays in the slot.</summary>
    void RollOut(WFDraggableObject print)
    {
        var size = print.Transform.LocalScale.Flat();
        var slot = print.WorldPosition;
        // Measured before the scale is flattened to 0 below, or there would be no height left to
        // move by.
        var height = print.Physics.SeenBounds.Size.Y;
        printing.For(PrintTime, print.Physics.DraggableCollider);
        print.Transform.LocalScale = new(size.X, 0, 1);
        Glide.Scale(this, print.Object, size, PrintTime);
        // With the slot at 4 and a height of 2, the centre glides to 3. Halfway it is at 3.5 with
        // a height of 1, so the upper edge is still at 4.
        Glide.Place(this, print.Object, slot - new Vector2(0, height / 2), PrintTime);
    }
}
