/*
 * A press plays the sound, starts a run that flips through the pictures, and locks the collider
 * for as long as that run should take. A press during the run is ignored, and SaveCare is given
 * the run's Stop to settle with.
 */
namespace Wrenfold.Custom.FarmHouse;

/// <summary>Crows and flaps his wings when he is pressed.</summary>
public sealed class WFCFarmHouseRooster : WFInteractive
{
    const float FrameTime = 0.2f;

    /// <summary>The first one is how he sits.</summary>
    public Sprite[] states = [];
    public SpriteDisplay? roosterSR;
    public SoundClip? sound;

    readonly OneRun crowing;
    readonly WorkLock work;

    public WFCFarmHouseRooster() => (crowing, work) = (new(this), new(this));

    protected override void Started() => SaveCare.Of(this).Settle(crowing.Stop);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (crowing.IsRunning || roosterSR.Live() is not { } picture) return;
        WFSoundManager.Instance?.Play(sound);
        crowing.Start(Crow(picture));
        // Matches the length of Crow: three pictures shown twice at 0.2 seconds each make 1.2
        // seconds.
        work.For(2 * states.Length * FrameTime, Object.First<Collider>());
    }

    Steps Crow(SpriteDisplay picture)
    {
        try
        {
            for (var i = 0; i < 2 * states.Length; i++)
            {
                picture.Sprite = states[i % states.Length];
                yield return FrameTime;
            }
        }
        finally
        {
            // Stands in finally so that he sits again even if the run is disposed halfway.
            picture.Sprite = states[0];
        }
    }
}
