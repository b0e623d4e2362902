/*
 * Moves the blind a little in each hold call, while a looped sound runs from press to release.
 * CanMove guards both: at the end of the way the sound stops though the button is still held.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>A button that moves a blind up or down for as long as it is held.</summary>
public sealed class WFCAirportJalousieBtn : WFInteractive
{
#pragma warning disable CS8981 // content and saves know them by these names
    /// <summary>
    /// The values are the signs that MoveJalousie multiplies by.
    /// </summary>
    public enum JalousieBtnType { up = 1, down = -1 }
#pragma warning restore CS8981

    public RObject jalousie = new();

    /// <summary>Heights of the blind in the world.</summary>
    public float topPos, botPos;
    public JalousieBtnType direction = JalousieBtnType.up;

    /// <summary>The longer, the slower.</summary>
    public float time = 1;
    public SoundClip? jalousieLoopSound;

    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, jalousieLoopSound, loop: true, positional: false);
        SaveCare.Of(this).Settle(ac.Stop);
    }

    /// <summary>
    /// Without a blind there is no height to match, so this is false and MoveJalousie is not
    /// reached.
    /// </summary>
    bool CanMove => jalousie.Target?.Transform.Position.Y is { } y && (direction == JalousieBtnType.up ? y < topPos : y > botPos);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (CanMove) ac!.Play();
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (CanMove) MoveJalousie();
        else ac!.Stop();
    }

    protected override void OnPointerUp(object sender, Vector2 position) => ac!.Stop();

    void MoveJalousie()
    {
        var blind = jalousie.Target!.Transform;
        // The distance divides the speed: with heights 2 apart and a time of 1 the blind moves 0.5
        // a second and needs 4 seconds.
        var way = Clock.FrameTime * (int)direction / ((topPos - botPos) * time);
        // Clamp throws if botPos is above topPos.
        blind.Position = blind.Position with { Y = Math.Clamp(blind.Position.Y + way, botPos, topPos) };
    }
}
