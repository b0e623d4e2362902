/*
 * Putting the nozzle into a socket that has a tank sets the fuel to full at once; the price that
 * runs up afterwards is only a display. Give starts the count and locks the car, while Leave
 * undoes both. The two share one lock and one run, so whatever starts either must go through them.
 */
namespace Wrenfold.Custom;

/// <summary>Fills the car in which a nozzle is put, while the pump counts the price.</summary>
public sealed class WFCGarageGiveGas : WFBehaviour
{
    const int Step = 5;
    const string Enough = "5";

    readonly int[] cost = new int[5];
    readonly OneRun counting;
    readonly WorkLock fastened;

    /// <summary>The digits of the price, from the left.</summary>
    public WorldText[] costText = [];

    /// <summary>Kept for saves.</summary>
    public float time;
    public SoundClip? sound;

    WFCGarageGasGun? gasGun;
    OwnedSound? sountCtrl;

    public WFCGarageGiveGas() => (counting, fastened) = (new(this), new(this));

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var nozzle)) return;
        Fill(out gasGun);
        sountCtrl = new(this, sound);
        Things.Hear(this, nozzle, exit: Stop, come: Give, leave: Leave);
        // A nozzle that already sits in a tank at the start only takes the locks again; fuel and
        // price stay as they are.
        if (nozzle.CurrentSocketParent is { } place && place.Object.First<WFCGarageGasFillUp>() is { } tank) Fasten(tank);
    }

    void Stop(object sender, WFSocket socket) => counting.Stop();

    void Give(object sender, WFSocket socket)
    {
        gasGun.Live()?.inCarSocket = true;
        if (socket.Object.First<WFCGarageGasFillUp>() is not { } tank) return;
        // Locks held for an earlier tank go before those of this one are taken.
        fastened.Release();
        Fasten(tank);
        if (tank.car.Live() is { Transform.LocalScale.X: > 0 }) Transform.LocalPosition = -Transform.LocalPosition;
        tank.gasLvl = WFCGarageGasFillUp.Full;
        Array.Clear(cost);
        foreach (var digit in costText) digit.Text = "0";
        counting.Start(Count());
    }

    void Leave(object sender, WFSocket socket)
    {
        fastened.Release();
        counting.Stop();
        gasGun.Live()?.inCarSocket = false;
    }

    /// <summary>Meanwhile the car cannot drive away, nor its lid shut.</summary>
    void Fasten(WFCGarageGasFillUp tank) => fastened.Take(tank.anim.Live()?.Object.First<WFClickableObject>(), tank.car.Live()?.First<PolygonCollider>());

    Steps Count()
    {
        // The shown text ends the loop, so Give must reset the digits first. From 0 in steps of 5,
        // the third digit becomes 5 at 500, after 100 frames.
        while (costText[2].Text != Enough)
        {
            cost[4] += Step;
            // Carries from right to left: 095 plus 5 makes the last digit 10, which becomes 0 and
            // lifts the 9 to 10, which in turn gives 100.
            for (var i = 4; i > 1 && cost[i] >= 10; i--) (cost[i], cost[i - 1]) = (0, cost[i - 1] + 1);
            for (var i = 1; i < 5; i++) costText[i].Text = cost[i].ToString();
            yield return Wait.Frame;
        }
        sountCtrl?.Play();
    }
}
