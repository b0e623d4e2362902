/*
 * Swaps two sprites on the first display found below it every tenth of a second, from
 * StartFlickering until StopFlickering, or until no display is found.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>A speaker whose membrane trembles between two pictures.</summary>
public sealed class WFCFireStationSpeakers : WFBehaviour
{
    const float Time = 0.1f;

    public Sprite? Sprite1, Sprite2;
    readonly OneRun flickering;

    public WFCFireStationSpeakers() => flickering = new(this);

    public void StartFlickering() => flickering.Start(BeginFlicker());

    public void StopFlickering()
    {
        flickering.Stop();
        // The run may be cut off on Sprite2, so Sprite1 is put back.
        if (Object.FirstBelow<SpriteDisplay>() is { } ren && Sprite1.Live() != null) ren.Sprite = Sprite1;
    }

    Steps BeginFlicker()
    {
        while (Object.FirstBelow<SpriteDisplay>() is { } ren)
        {
            yield return Time;
            ren.Sprite = ren.Sprite == Sprite1 ? Sprite2 : Sprite1;
        }
    }
}
