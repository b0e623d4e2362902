/*
 * Keeps the state of the tyre in isDeflated and derives its sprite and size from that. Deflate and
 * Inflate change the flag, redraw, and inform the WFCGarageCarTire above, if there is one. A tool
 * that enters the socket of a flat wheel goes through Connect into the timed run Pump, which ends
 * in Inflate. The field pump holds that tool from Connect until Rest, which comes after the last
 * stroke or when the tool is taken out early.
 */
namespace Wrenfold.Custom;

/// <summary>A wheel that goes flat. A pump held to it fills it again with five strokes.</summary>
public sealed class WFCGarageCarWheel : WFBehaviour
{
    const int Strokes = 5;
    const float FlatSize = 0.7f, HalfStroke = 0.5f, Stroke = 0.175f, HoseHangs = 60, HoseReaches = -35;
    static readonly Vector2 besideIt = new(-0.5f, 0), handleRests = new(0.013f, 0.184f);

    public bool isDeflated;
    public Sprite? normal, deflated, deflatedDrag;
    public SpriteDisplay? renderer;

    /// <summary>Where a pump is held.</summary>
    public WFSocket? socket;
    public SoundClip? pumpSound, deflateSound;

    readonly OneRun pumping;
    OwnedSound? pumpSoundCtrl, deflateSoundCtrl;
    SceneObject? pump;

    public WFCGarageCarWheel() => pumping = new(this);

    /// <summary>The handle of a pump, and the hose that hangs down from it.</summary>
    static Transform? Part(SceneObject? pump, int index) =>
        pump.Live()?.Transform.Children is { Count: > 0 } looks && looks[0].Children is var parts && parts.Count > index ? parts[index] : null;

    protected override void Started()
    {
        pumpSoundCtrl = new(this, pumpSound, loop: true, positional: false);
        deflateSoundCtrl = new(this, deflateSound);
        ShowAir();
        // Heard before the return below, so a wheel without a WFDraggableObject still takes a
        // pump.
        Sockets.HearOver(this, socket, enter: Connect, exit: Disconnect);
        if (!Fill<WFDraggableObject>(out var carried)) return;
        carried.OnBeforeSocketReceieve += KeepFlat;
        carried.OnGroundDroped += KeepFlat;
        AtEnd(() =>
        {
            carried.OnBeforeSocketReceieve -= KeepFlat;
            carried.OnGroundDroped -= KeepFlat;
        });
    }

    /// <summary>
    /// Redraws from isDeflated when a socket is about to take the wheel or it drops to the ground,
    /// so a full wheel stays full as well.
    /// </summary>
    void KeepFlat(object sender, WFSocket into) => ShowAir();

    void KeepFlat(object sender, Contact ground) => ShowAir();

    public void Deflate()
    {
        deflateSoundCtrl?.Play();
        isDeflated = true;
        ShowAir();
        Object.FirstAbove<WFCGarageCarTire>()?.BreakDown();
    }

    public void Inflate()
    {
        isDeflated = false;
        ShowAir();
        Object.FirstAbove<WFCGarageCarTire>()?.TellTruck();
    }

    void ShowAir()
    {
        if (renderer.Live() is not { } tyre) return;
        tyre.Sprite = isDeflated ? deflated : normal;
        tyre.Transform.LocalScale = isDeflated ? new(FlatSize, FlatSize, 1) : Vector3.One;
    }

    /// <summary>Its rim turns while its car rolls.</summary>
    internal void TurnRim(float degrees)
    {
        if (Part(Object, 1) is { } rim) rim.LocalAngles += new Vector3(0, 0, degrees);
    }

    void Connect(object sender, WFDraggableObject tool, Vector2 position)
    {
        // A full wheel, or a tool without a handle, starts nothing and leaves pump unset, so
        // Disconnect ignores that tool later.
        if (!isDeflated || Part(tool.Object, 1) is not { } handle) return;
        // Set before HangHose, which finds the hose through this field.
        pump = tool.Object;
        tool.WorldPosition = socket!.WorldPosition + besideIt;
        HangHose(HoseReaches);
        pumpSoundCtrl?.Set(true);
        pumping.Start(Pump(handle));
    }

    /// <summary>
    /// Each stroke takes half a second up and half a second down, so five last 5 seconds. The
    /// handle moves between 0.184 and 0.359 in height. The wheel stays flat until the last stroke
    /// is done.
    /// </summary>
    Steps Pump(Transform handle)
    {
        for (var stroke = 0; stroke < Strokes; stroke++)
        {
            Glide.LocalPlace(this, handle.Object, handleRests + new Vector2(0, Stroke), HalfStroke, Ease.Linear);
            yield return HalfStroke;
            Glide.LocalPlace(this, handle.Object, handleRests, HalfStroke, Ease.Linear);
            yield return HalfStroke;
        }
        Inflate();
        Rest();
    }

    /// <summary>Taken away too early, it leaves the wheel flat.</summary>
    void Disconnect(object sender, WFDraggableObject tool, Vector2 position)
    {
        // After a complete pumping Rest has already cleared pump, so taking the tool out then
        // changes nothing here.
        if (tool.Object != pump) return;
        // Stopped first, so that the run can't go on to Inflate.
        pumping.Stop();
        Rest();
    }

    void Rest()
    {
        pumpSoundCtrl?.Stop();
        if (Part(pump, 1) is { } handle)
        {
            // A half stroke still under way would carry the handle off its resting place again.
            Glide.Stop(this, handle.Object);
            handle.LocalPosition = handleRests.At(handle.LocalPosition.Z);
        }
        HangHose(HoseHangs);
        // Cleared last, because both the handle and the hose are looked up through it.
        pump = null;
    }

    void HangHose(float angle)
    {
        // A pump without a third part under its first child has no hose to turn, and is left as it
        // is.
        if (Part(pump, 2) is { } hose) hose.Angles = new(0, 0, angle);
    }
}
