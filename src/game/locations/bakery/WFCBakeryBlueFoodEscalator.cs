/*
 * Sends food from this socket to that of a partner of the same type. A press starts a countdown
 * along topLights, after which Send moves the food and has the partner blink its botLights. The
 * sender's lamps stay lit until the food leaves the partner's socket, whose handler puts them out
 * and ends the blinking. No press is heard before Join has found the button and the socket.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>
/// The button of one end of a food lift. Its door shuts, the lamps climb, and the food is at the other end, where a lamp blinks
/// until somebody takes it.
/// </summary>
public sealed class WFCBakeryBlueFoodEscalator : WFBehaviour
{
    const float LampStep = 1, BlinkStep = 0.5f;

    /// <summary>The other end, and the door of this one.</summary>
    public RComponent otherDoorR = new(), rDoor = new();
    public WFSocket? ownSocket;
    public SceneObject? botLights;
    public List<SpriteDisplay?> topLights = [];

    WFCBakeryBlueFoodEscalator? otherEscalator;
    WFClickableObject? door, clickable;
    readonly OneRun sending, blinking;

    public WFCBakeryBlueFoodEscalator() => (sending, blinking) = (new(this), new(this));

    protected override void Started()
    {
        SetTopLights(false);
        ShowBottom(false);
        RefWait.When(this, Join, otherDoorR, rDoor);
        SaveCare.Of(this).Settle(() =>
        {
            // A countdown under way is cut short and its food sent at once, so that settling does
            // not leave it halfway.
            if (!sending.IsRunning) return;
            sending.Stop();
            Send();
        });
    }

    void Join()
    {
        otherEscalator = otherDoorR.GetTarget<WFCBakeryBlueFoodEscalator>();
        door = rDoor.GetTarget<WFClickableObject>();
        clickable = Object.First<WFClickableObject>();
        if (clickable.Live() is not { } button || ownSocket.Live() is not { } socket) return;
        Touches.Hear(this, button, down: Clickable_OnPointerDown);
        Sockets.Hear(this, socket, leave: OwnSocket_OnRemovedObject);
    }

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        if (sending.IsRunning || ownSocket!.Count == 0 || otherEscalator.Live()?.ownSocket.Live() is not { Count: 0 }) return;
        // The door is worked by a simulated press on its third child, and only while its index is
        // not 0. Without a door the food is sent all the same.
        if (door.Live() is { } gate && gate.Object.First<WFEClickObjectAnimation>() is { index: not 0 }) gate.SimulatePointerDown(gate.Transform.Children[2].Position.Flat());
        sending.Start(lightLights());
    }

    Steps lightLights()
    {
        foreach (var lamp in topLights)
        {
            if (lamp.Live() is { } lit) lit.Enabled = true;
            // Stands outside the test, so a missing lamp still takes its second: three entries
            // make three seconds before Send.
            yield return LampStep;
        }
        Send();
    }

    void Send()
    {
        // Checked again because the partner's socket may have been filled during the countdown;
        // the food then stays here.
        if (ownSocket!.FirstChild is not { } food || otherEscalator.Live()?.ownSocket.Live() is not { Count: 0 } there) return;
        ownSocket.Discard(food);
        if (there.Receive(food)) otherEscalator.Live()?.StartToggle();
    }

    public void StartToggle()
    {
        blinking.Stop();
        // The first light comes after half a second; then the two toggles call each other until
        // blinking is stopped.
        blinking.CallLater(nameof(ToggleLights), BlinkStep);
    }

    void ToggleLights()
    {
        ShowBottom(true);
        blinking.CallLater(nameof(ToggleLights2), BlinkStep);
    }

    void ToggleLights2()
    {
        ShowBottom(false);
        blinking.CallLater(nameof(ToggleLights), BlinkStep);
    }

    void OwnSocket_OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        blinking.Stop();
        sending.Stop();
        ShowBottom(false);
        otherEscalator.Live()?.SetTopLights(false);
    }

    void ShowBottom(bool lit)
    {
        if (botLights.Live() is { } lamp) lamp.Active = lit;
    }

    void SetTopLights(bool lit)
    {
        foreach (var lamp in topLights)
            if (lamp.Live() is { } known) known.Enabled = lit;
    }
}
