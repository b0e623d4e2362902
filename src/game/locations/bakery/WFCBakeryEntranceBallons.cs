/*
 * A tap runs BallonPop, which swells the balloon, hides it and calls Respawn after the time in
 * Gone. BallonRespawn then grows it back and ends in BeWhole, the one way back to the resting
 * state. A room change goes straight to BeWhole. From the tap until then, isGone blocks further
 * taps and touch holds the collider.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>A balloon that swells at a tap, pops, and grows back while one looks away. Its string is seen only with it.</summary>
public sealed class WFCBakeryEntranceBallons : WFInteractive
{
    const float SwellTime = 0.2f, Gone = 25, Swollen = 1.5f, Young = 0.3f;

    public WFEInstantiateParticleSystem? psInt;
    public SoundClip? popSound;
    public SpriteDisplay? cord;

    readonly OneRun ballAnim;
    readonly WorkLock touch;

    /// <summary>From the tap until it has grown back.</summary>
    bool isGone;

    public WFCBakeryEntranceBallons() => (ballAnim, touch) = (new(this), new(this));

    protected override void Started()
    {
        BeWhole();
        SaveCare.Of(this).Settle(BeWhole);
        RoomChange.Hear(this, HandleRoomChanged);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!isGone) ballAnim.Start(BallonPop());
    }

    Steps BallonPop()
    {
        isGone = true;
        touch.Take(Object.First<Collider>());
        yield return Wait.Inner(Grow(1, Swollen));
        psInt.Live()?.Play();
        WFSoundManager.Instance?.Play(popSound);
        Show(false);
        Scale = Vector2.One;
        CallLater(nameof(Respawn), Gone);
    }

    void Respawn() => ballAnim.Start(BallonRespawn());

    Steps BallonRespawn()
    {
        Show(true);
        yield return Wait.Inner(Grow(Young, 1));
        // BeWhole stops ballAnim, the run that these steps belong to, so it has to come last.
        BeWhole();
    }

    Steps Grow(float from, float to)
    {
        // With frames of 0.05 the share takes the values 0, 0.25, 0.5 and 0.75 and never reaches 1
        // here, so the exact end size is set after the loop.
        for (var share = 0f; share < 1; share += Clock.FrameTime / SwellTime)
        {
            Scale = new(Maths.Blend(from, to, share));
            yield return Wait.Frame;
        }
        Scale = new(to);
    }

    void HandleRoomChanged(WFGeneralGameManager.RoomInformations room) => BeWhole();

    void BeWhole()
    {
        ballAnim.Stop();
        isGone = false;
        Scale = Vector2.One;
        Show(true);
        touch.Release();
    }

    void Show(bool shows)
    {
        if (Object.First<SpriteDisplay>() is { } picture) picture.Enabled = shows;
        cord.Live()?.Enabled = shows;
    }
}
