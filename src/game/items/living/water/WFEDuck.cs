/*
 * Two flags steer the duck: isInWater follows the tagged socket it sits in, and isOn follows the
 * key. A press in the water starts the Paddle run between the edges of the water found nearby; a
 * second press, leaving the socket, being switched off or a save goes through Stop, which resets
 * key, run and sound together.
 */
namespace Wrenfold.Extensions;

/// <summary>A duck to wind up. On water it paddles to and fro until its key is pressed again, or somebody takes it out.</summary>
public sealed class WFEDuck : WFBehaviour
{
    const float Reach = 0.4f, Stroke = 0.02f;

    public SoundClip? duckSound;

    /// <summary>The key. It shows its states "Default" and "On".</summary>
    public WFClickableObject? switcher;

    /// <summary>Where it swims.</summary>
    public WFSocketTag sock = new();

    readonly OneRun paddling;
    OwnedSound? duckSoundAc;
    WFDraggableObject? duck;
    bool isOn, isInWater;

    public WFEDuck() => paddling = new(this);

    protected override void Started()
    {
        duckSoundAc = new(this, duckSound, loop: true);
        Touches.Hear(this, switcher, down: HandleSwitch);
        if (!Fill(out duck)) return;
        Things.Hear(this, duck, come: HandleReceived, leave: HandleRemoved);
        // A duck already in its place at the start is covered here, without waiting for
        // HandleReceived.
        SetInWater(duck.CurrentSocketParent is { } place && place.HasTag(sock.socketTag));
        SaveCare.Of(this).Settle(Stop);
    }

    protected override void SwitchedOff() => Stop();

    void HandleReceived(object sender, WFSocket socket)
    {
        if (socket.HasTag(sock.socketTag)) SetInWater(true);
    }

    void HandleRemoved(object sender, WFSocket socket)
    {
        if (!socket.HasTag(sock.socketTag)) return;
        Stop();
        SetInWater(false);
    }

    /// <summary>Elsewhere a finger on the key takes the duck.</summary>
    void SetInWater(bool swims)
    {
        isInWater = swims;
        // The key's collider is on only in the water, so presses reach HandleSwitch just there.
        if (switcher.Live()?.EventCollider is { } touched) touched.Enabled = swims;
    }

    void HandleSwitch(object sender, Vector2 position)
    {
        if (!isInWater) return;
        if (isOn) Stop();
        else
        {
            isOn = true;
            ShowKey("On");
            // The edges are measured once per start and hold for the whole run.
            if (Probe.Circle(WorldPosition, Reach, layers: Layers.Mask("Water")).Collider is { Bounds: var water }) paddling.Start(Paddle(water.Left, water.Right));
        }
    }

    void Stop()
    {
        // Several events may call this in a row; only the first after a start has an effect.
        if (!isOn) return;
        isOn = false;
        ShowKey("Default");
        paddling.Stop();
        duckSoundAc?.Stop();
    }

    void ShowKey(string state) => switcher.Live()?.Object.First<AnimatorComponent>()?.Play(state);

    Steps Paddle(float left, float right)
    {
        duckSoundAc?.Play();
        while (isInWater)
        {
            // A positive x scale means facing left. With the left edge at -2, a duck at -1.99
            // steps to -2.01, is turned to a scale of -1 and swims right from the next frame on.
            var looksLeft = Scale.X > 0;
            WorldPositionX += looksLeft ? -Stroke : Stroke;
            if (looksLeft ? WorldPositionX <= left : WorldPositionX >= right) Scale = new(looksLeft ? -1 : 1, 1);
            yield return Wait.Frame;
        }
    }
}
