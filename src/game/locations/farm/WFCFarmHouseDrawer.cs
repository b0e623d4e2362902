namespace Wrenfold.Custom.FarmHouse;

/// <summary>A tap pulls it out or pushes it in. What lies in it can be reached only while it is out.</summary>
public sealed class WFCFarmHouseDrawer : WFBehaviour
{
    /// <summary>Where it stands open, and where it stands shut.</summary>
    public Vector2 from, to;
    public bool isClosed;
    public SoundClip? openSound, closeSound;
    public int sortingOpen, sortingClose;

    /// <summary>Its front, which covers what lies in it.</summary>
    public SpriteDisplay? maskSprite;

    WFSocket? socket;
    StateGate? gate;
    OwnedSound? audOpen, audClose;

    protected override void Started()
    {
        socket = Object.FirstOwn<WFSocket>(inactiveToo: true)!;
        gate = new StateGate(this, !isClosed).WhenOpen(socket, socket.Collider);
        (audOpen, audClose) = (new(this, openSound, positional: false), new(this, closeSound, positional: false));
        LocalPosition = isClosed ? to : from;
        Sort();
        Taps.Hear(this, Object.First<WFClickableObject>(), Press);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Press()
    {
        isClosed = !isClosed;
        Glide.Stop(this);
        (isClosed ? audClose : audOpen)!.Play();
        DisableEnableAllColliders(!isClosed);
        Sort();
        if (isClosed) LocalPosition = to;
        else Glide.LocalPlace(this, Object, from, ease: Ease.OutSine, speed: 1);
    }

    public void DisableEnableAllColliders(bool enable) => gate!.Set(enable);

    void Sort()
    {
        var order = isClosed ? sortingClose : sortingOpen;
        socket!.UpdateSorting(order, SpriteLayer.S_INTERACTIVE);
        if (maskSprite.Live() is not { Sprite: { } shape } front) return;
        front.SortingOrder = order + 1;
        // Shut in, nothing looks out above it.
        socket.SortingGroup.Window = isClosed ? ClipWindow.Within(front.Transform, shape) : null;
    }
}
