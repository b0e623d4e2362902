namespace Wrenfold.Extensions;

/// <summary>A pen that scribbles in the standing book of the museum.</summary>
public sealed class WFEMuseumPen : WFInteractive
{
    const float Tilted = 90;

    public SoundClip? scriblingSound;
    OwnedSound? ac;
    bool soundIsPlaying;

    protected override void Started()
    {
        ac = new(this, scriblingSound, loop: true);
        SaveCare.Of(this).Settle(() => Write(false));
    }

    protected override void OnPointerDrag(object sender, Vector2 position) => Write(UnderTool.Find(Object, WorldPosition, BookIn) != null);

    protected override void OnPointerUp(object sender, Vector2 position) => Write(false);

    static WFClickableObject? BookIn(SceneObject touched) => touched.Name == "BookMuseumStanding" ? touched.First<WFClickableObject>() : null;

    void Write(bool on)
    {
        if (on == soundIsPlaying) return;
        soundIsPlaying = on;
        ac?.Set(on);
        // A socket turns it as it wants.
        if (on || Object.FirstAbove<WFSocket>() == null) LocalRotation = on ? Tilted : 0;
    }
}
