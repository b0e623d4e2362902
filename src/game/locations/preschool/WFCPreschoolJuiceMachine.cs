/*
 * A press starts one pour for the first thing in the cup socket; presses during it are ignored.
 * The stream and the filling start together, and a check on each frame ends both once the stream
 * stops emitting or that cup is no longer first in the socket.
 */
namespace Wrenfold.Custom;

/// <summary>Pours juice into the cup that stands under it.</summary>
public sealed class WFCPreschoolJuiceMachine : WFInteractive
{
    const float FillSpeed = 0.06f;

    public WFEInstantiateParticleSystem? particle;
    public WFSocket? cupSocket;
    public Color color = Color.White;

    readonly OneRun pouring;

    public WFCPreschoolJuiceMachine() => pouring = new(this);

    protected override void Started() => SaveCare.Of(this).Settle(pouring.Stop);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (cupSocket.Live()?.FirstChild is { } cup) pouring.Start(Pour(cup), WhileRunning.Ignore);
    }

    Steps Pour(WFDraggableObject cup)
    {
        if (particle.Live()?.particleSys.Live() is not { } stream) yield break;
        var vessel = cup.Object.First<Vessel>();
        stream.Play();
        vessel?.FillAll(FillSpeed, color);
        try
        {
            while (stream.IsEmitting && cupSocket!.FirstChild == cup) yield return Wait.Frame;
        }
        finally
        {
            stream.Stop();
            // The cup may be gone by now, hence the check for a live vessel.
            vessel.Live()?.StopFilling();
        }
    }
}
