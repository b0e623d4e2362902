/*
 * Switches a red and a green lamp, its first and second child. The red one follows the socket: it
 * lights when something enters, unless that is a character wearing an accessory whose name lacks
 * "parachute", and goes out on exit. Green and Red are called from outside and share one run, so
 * the two signals do not play side by side.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>Two lamps beside the way out: red while somebody is held to it, and a green one that blinks.</summary>
public sealed class WFCAirportParachuteLights : WFBehaviour
{
    const float Step = 0.2f;
    /// <summary>
    /// Even turns are lit, so 11 turns of 0.2 seconds give six flashes in 2.2 seconds.
    /// </summary>
    const int Flips = 11;

    /// <summary>The way out.</summary>
    public RComponent parachuteSocket = new();

    readonly OneRun blinking;

    public WFCAirportParachuteLights() => blinking = new(this);

    SceneObject RedLight => Transform.Children[0].Object;

    SceneObject GreenLight => Transform.Children[1].Object;

    protected override void Started()
    {
        RedLight.Active = GreenLight.Active = false;
        // Join needs the socket itself, so it waits until the reference has its target.
        RefWait.When(this, Join, parachuteSocket);
    }

    void Join() => Sockets.HearOver(this, parachuteSocket.GetTarget<WFSocket>(), enter: DraggableEntered, exit: DraggableExited);

    /// <summary>Not for somebody whose back is taken.</summary>
    void DraggableEntered(object sender, WFDraggableObject draggable, Vector2 position) =>
        RedLight.Active = draggable.Object.First<WFECharacterController>() is not { socketData.accesory.FirstChild: { } worn } || worn.Name.Contains("parachute", StringComparison.OrdinalIgnoreCase);

    void DraggableExited(object sender, WFDraggableObject draggable, Vector2 position) => RedLight.Active = false;

    public void Green() => blinking.Start(Blink());

    public void Red() => blinking.Start(Flash());

    Steps Blink()
    {
        try
        {
            for (var i = 0; i < Flips; i++)
            {
                GreenLight.Active = i % 2 == 0;
                yield return Step;
            }
        }
        finally
        {
            // The last turn, 10, is a lit one, so the lamp has to be put out here.
            GreenLight.Active = false;
        }
    }

    Steps Flash()
    {
        // The red lamp keeps its state for this first step, then is lit for one step and ends
        // dark, even if the socket had lit it.
        yield return Step;
        RedLight.Active = true;
        yield return Step;
        RedLight.Active = false;
    }
}
