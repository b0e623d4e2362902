namespace Wrenfold.Custom;

/// <summary>A mobile above a crib. A tap sets it turning with a tune, and the next one stops both.</summary>
public sealed class WFCHomeCribToy : WFBehaviour
{
    public SoundClip? sound;
    public bool isRunning;

    WFClickableObject? clickable;
    WFEObjectAnimation? anim;
    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, sound, loop: true);
        Fill(out anim);
        if (Fill(out clickable)) Touches.Hear(this, clickable, down: HandlePointerDown);
        // Its frames go on in the morning, and so does the tune.
        ac.Set(isRunning);
    }

    void HandlePointerDown(object sender, Vector2 position)
    {
        if (anim.Live() is not { } turning) return;
        isRunning = !isRunning;
        if (isRunning) turning.PlayTheAnimation();
        else turning.StopAnimation(doTwins: true);
        ac!.Set(isRunning);
    }
}
