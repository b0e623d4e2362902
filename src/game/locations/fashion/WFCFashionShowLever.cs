namespace Wrenfold.Custom;

/// <summary>The lever of a camera, with three places: it gets ready, it films what the screens then show, and it rests.</summary>
public sealed class WFCFashionShowLever : TapReaction
{
    const int Off = 1, Ready = 2, On = 3;
    const float BlinkTime = 0.5f, Turned = 160;

    public RObject TV = new();

    /// <summary>The reels, which turn while it gets ready, with an effect for when it films.</summary>
    public RObject disk = new();
    public RObject redLight = new(), greenLight = new();

    /// <summary>Its children are the lever in its places.</summary>
    public RObject leverStates = new();
    public RObject cameraLight = new();
    public SoundClip? on, off, lever;

    /// <summary>The last picture of each is blank.</summary>
    public List<RObject> screens = [];

    /// <summary>What the next press brings.</summary>
    [Stored] int x = Ready;

    LampRow? blinking;
    OwnedSound? filming, readying, resting;

    AnimatorComponent? Reels => disk.Target?.First<AnimatorComponent>();

    protected override void Started()
    {
        (filming, readying, resting) = (new(this, on), new(this, off), new(this, lever));
        blinking = new(this, 1, (_, lit) => cameraLight.Target?.Active = lit);
        if (x > On) blinking.Blink(BlinkTime, BlinkTime);
        if (Reels is { } reels) reels.Enabled = x == On;
    }

    protected override void Tapped(Vector2 position)
    {
        if (x > On) x = Off;
        ShowLever(x);
        blinking!.Set(false);
        if (x == Off) Rest();
        else if (x == Ready) GetReady();
        else Film();
        x++;
    }

    void Rest()
    {
        filming!.Stop();
        resting!.Play();
        greenLight.Target?.Active = false;
        redLight.Target?.Active = false;
        TV.Target?.Active = false;
        disk.Target?.FirstBelow<WFEInstantiateParticleSystem>()?.Set(false);
        foreach (var screen in screens) ShowPicture(screen, true);
    }

    void GetReady()
    {
        resting!.Stop();
        readying!.Play();
        redLight.Target?.Active = true;
        if (Reels is { } reels) reels.Enabled = true;
    }

    void Film()
    {
        readying!.Stop();
        filming!.Play();
        // Twice as loud as its other places.
        WFSoundManager.Instance?.Play(on, is3D: true, target: Transform);
        blinking!.Blink(BlinkTime, BlinkTime);
        redLight.Target?.Active = false;
        greenLight.Target?.Active = true;
        if (Reels is { } reels) reels.Enabled = false;
        if (disk.Target is { } turned && turned.FirstBelow<WFEInstantiateParticleSystem>()?.particleSys.Live() is { } flashes)
        {
            var angle = turned.Transform.LocalAngles.Z;
            if (angle is < 0 or > Turned) angle = 360 - angle;
            flashes.Stop();
            flashes.StartTurn = new(angle * Maths.ToRadians);
            flashes.Play();
        }
        TV.Target?.Active = true;
        foreach (var screen in screens) ShowPicture(screen, false);
    }

    /// <summary>Any but the blank one, unless there is no other.</summary>
    static void ShowPicture(RObject screen, bool blank)
    {
        if (screen.Target?.Transform.Children is not { Count: > 0 } pictures) return;
        var shown = blank ? pictures.Count - 1 : Chance.Int(0, Math.Max(1, pictures.Count - 1));
        for (var i = 0; i < pictures.Count; i++) pictures[i].Object.Active = i == shown;
    }

    void ShowLever(int place)
    {
        if (leverStates.Target?.Transform.Children is not { } looks) return;
        for (var i = 0; i < looks.Count; i++) looks[i].Object.Active = i == place - 1;
    }
}
