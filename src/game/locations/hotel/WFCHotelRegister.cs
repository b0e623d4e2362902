/*
 * Presses are counted in clickSum until the drawer opens; the next press shuts it and has
 * PrintBill put a bill out through the spawner. YMove slides the drawer both ways, clears
 * canChange as it starts and decides at its end whether presses count again. After a close that
 * left a bill, they do so only once Socket_OnRemovedObject hears that something has left the
 * socket.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>
/// The till at the reception. After some presses its drawer comes out; the next one shuts it and prints a bill. The till waits until
/// somebody takes that.
/// </summary>
public sealed class WFCHotelRegister : WFInteractive
{
    const float x1 = 17.279f, x2 = 17.091f, SlideTime = 1 / 6f;

    public WFClickSpawner? spawner;
    public SoundClip? openSound, closeSound, billSpawn;

    /// <summary>Presses before the one that opens it.</summary>
    public int nrOfClicks;
    public RObject door = new();

    /// <summary>It takes presses.</summary>
    public bool canChange;
    public int clickSum;
    public bool spawnCustomAngle;
    public float customAngle;
    public bool isOpen, firstStart;

    WFSocket? socket;

    bool HasBill => socket.Live() is { Count: > 0 };

    protected override void Started()
    {
        // From -1 the first press makes 0, so with nrOfClicks at 2 the third press opens the
        // drawer.
        if (!firstStart) (firstStart, clickSum) = (true, -1);
        socket = spawner.Live()?.spawnTarget.Live()?.Object.First<WFSocket>();
        Sockets.Hear(this, socket, leave: Socket_OnRemovedObject);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        Run(YMove(isOpen, !isOpen || !HasBill));
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject draggable) => canChange = true;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        if (!canChange) return;
        clickSum++;
        if (isOpen)
        {
            isOpen = false;
            WFSoundManager.Instance?.Play(closeSound);
            WFSoundManager.Instance?.Play(billSpawn);
            // First, since the drawer looks whether there is a bill.
            PrintBill();
            Run(YMove(false, false));
        }
        else if (clickSum == nrOfClicks)
        {
            // The closing press raises this to -1, the same start as above, so every round takes
            // equally many presses.
            clickSum = -2;
            isOpen = true;
            WFSoundManager.Instance?.Play(openSound);
            Run(YMove(true, true));
        }
    }

    void PrintBill()
    {
        // GenerateItem is asked before spawnCustomAngle, so a bill comes out even when its angle
        // is left alone. A bill still in the socket prevents a second.
        if (spawner.Live() is not { } printer || HasBill || !printer.GenerateItem(printer.WorldPosition) || !spawnCustomAngle) return;
        if (printer.SpawnedDraggable.Live()?.Sprites is { } pictures) pictures.Transform.LocalAngles = new(0, 0, customAngle);
    }

    Steps YMove(bool open, bool cchange)
    {
        canChange = false;
        if (door.Target is { } drawer)
        {
            ChangeSprite(open);
            var (from, to) = open ? (x1, x2) : (x2, x1);
            Glide.Value(this, from, to, x => drawer.Transform.LocalPosition = new(x, drawer.Transform.LocalPosition.Y, 0), SlideTime, Ease.Linear);
            yield return SlideTime;
        }
        // A close passes false for cchange: a bill then keeps the till locked, while without one
        // it takes presses again.
        canChange = !HasBill || cchange;
    }

    void ChangeSprite(bool show) => door.Target?.Active = show;
}
