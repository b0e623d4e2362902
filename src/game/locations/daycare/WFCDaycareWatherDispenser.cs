namespace Wrenfold.Custom;

/// <summary>A water dispenser. A tap lets the water run into the glass below, the next one stops it.</summary>
public sealed class WFCDaycareWatherDispenser : WFBehaviour
{
    public SceneObject? water;

    /// <summary>Where the glass stands.</summary>
    public WFSocket? place;
    public Color color;

    /// <summary>The next tap lets it run.</summary>
    [Stored] bool isOn = true;

    protected override void Started()
    {
        var filler = new CupFiller(this, place, null, static _ => { });
        Sockets.Hear(this, place, come: (_, _) => Fill());
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), !isOn, runs =>
        {
            isOn = !runs;
            if (water.Live() is { } stream) stream.Active = runs;
            Fill();
        });

        void Fill()
        {
            if (isOn) filler.Stop();
            else filler.Pour(color);
        }
    }
}
