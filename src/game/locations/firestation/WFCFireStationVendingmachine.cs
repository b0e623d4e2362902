namespace Wrenfold.Custom.FireStation;

/// <summary>
/// Behind its glass something waits in each place. A press there lets the ring around it run out, and then it lies in the
/// tray. What lay there already rolls out in front of the machine.
/// </summary>
public sealed class WFCFireStationVendingmachine : WFBehaviour
{
    [Record]
    public sealed class VendingObject
    {
        public int id, col;
        public WFClickableObject? click;

        /// <summary>Fills the place behind the glass.</summary>
        public WFConstantSpawner? spawner;
        public RObject ring = new();
    }

    static readonly SocketPose inTray = new(Scale: new(0.5f, 0.5f));

    /// <summary>How much of a ring runs out in a second.</summary>
    public float speed;
    public Material? material;
    public VendingObject[] buttons = [];
    public RComponent[] RObj = [];
    public WFSocket? socket;
    public SoundClip? sound;

    readonly OneRun vending;
    OwnedSound? aud;

    public WFCFireStationVendingmachine() => vending = new(this);

    protected override void Started()
    {
        if (speed == 0) speed = 0.5f;
        aud = new(this, sound);
        SocketPose.In(this, socket, _ => inTray);
        if (material.Live() is { } wiped)
            RefWait.When(this, () =>
            {
                foreach (var shelf in RObj) shelf.GetTarget<WFCVendingObject>()?.Setup(wiped, []);
            }, RObj);
        // The glass stays shut: a finger that wants what waits there presses its button.
        var glass = new StateGate(this);
        foreach (var row in buttons)
        {
            glass.WhenOpen(Place(row));
            Taps.Hear(this, row.click, () => Press(row));
        }
        SaveCare.Of(this).Settle(vending.Stop);
    }

    static WFSocket? Place(VendingObject row) => row.spawner.Live()?.spawnTargets[0].Object.First<WFSocket>();

    void Press(VendingObject row)
    {
        if (!vending.IsRunning && Place(row) is { FirstChild: { } item } place) vending.Start(YStartDrop(row, place, item));
    }

    Steps YStartDrop(VendingObject row, WFSocket place, WFDraggableObject item)
    {
        var ring = row.ring.Target?.First<SpriteDisplay>();
        if (ring == null) WFCDebugLogDisplayer.OwnPrinter(row.ring.Target == null ? "Setmat: no gameobject" : "Setmat: no sprite", this);
        aud!.Play();
        try
        {
            for (var progress = 0f; progress < 1; progress += Clock.FrameTime * speed)
            {
                WFCVendingObject.Wipe(ring, progress);
                yield return Wait.Frame;
            }
        }
        finally
        {
            WFCVendingObject.Wipe(ring, 0);
            if (place.Live()?.Remove(item) == true && socket.Live()?.Receive(item) != true) item.DestroyMe();
            // What appears while the game is saved would never grow up.
            if (!WFSharing.beforeSave) row.spawner.Live()?.GenerateNewItem();
        }
    }
}
