namespace Wrenfold.Custom.Apartment;

/// <summary>A television with two pictures: each press changes them, as long as a disc is in its player.</summary>
public sealed class WFCStreetDVDPlayer : WFBehaviour
{
    const float OutTime = 1.5f;

    public WFSocket? dvdSocket;
    public WFClickableObject? tvClickable, dvdClickable;

    /// <summary>What it shows without a disc.</summary>
    public RObject wrongImage = new();
    public RObject image1 = new(), image2 = new();

    /// <summary>Where a disc lies, in the measures of the slot.</summary>
    public Vector3 insidePoint;

    /// <summary>Seconds from one picture to the next.</summary>
    public float waitBetweenImages = 0.5f;

    /// <summary>The first one belongs to the second picture, since that comes first.</summary>
    public SoundClip? sound1, sound2;

    /// <summary>The first picture is next to leave.</summary>
    public bool firstImage = true;
    public bool hasDVD;

    /// <summary>Counts only without a disc.</summary>
    public bool isOn;

    readonly OneRun changing;
    readonly WorkLock work;
    OwnedSound? ac1, ac2;
    DiscDrawer? drawer;

    public WFCStreetDVDPlayer() => (changing, work) = (new(this), new(this));

    protected override void Started() => RefWait.When(this, Join, wrongImage, image1, image2);

    void Join()
    {
        if (dvdSocket.Live() is not { } slot) return;
        (ac1, ac2) = (new(this, sound1, loop: true), new(this, sound2, loop: true));
        hasDVD &= slot.Count > 0;
        drawer = new(this, slot, insidePoint, default, hasDVD, TakeDisc);
        Taps.Hear(this, tvClickable, StartTV);
        Taps.Hear(this, dvdClickable, ClickedOnDVD);
        SaveCare.Of(this).Settle(Rest);
        // Whoever takes out the disc leaves it dark, whatever it counts.
        Show(wrongImage, !hasDVD && isOn && wrongImage.Target is { Active: true });
        ShowPicture(hasDVD);
        if (hasDVD) (firstImage ? ac2 : ac1).Play();
    }

    void TakeDisc()
    {
        hasDVD = isOn = true;
        StartTV();
    }

    void StartTV()
    {
        StopSounds();
        if (hasDVD) changing.Start(ChangeImage());
        else Show(wrongImage, !isOn);
        isOn = !isOn;
    }

    void ClickedOnDVD()
    {
        RemovedCD();
        hasDVD = false;
    }

    public void RemovedCD()
    {
        changing.Stop();
        Glide.Stop(this);
        StopSounds();
        Show(wrongImage, false);
        ShowPicture(false);
        drawer!.Eject(OutTime);
    }

    Steps ChangeImage()
    {
        var half = waitBetweenImages * 0.5f;
        var (last, next) = firstImage ? (image1.Target, image2.Target) : (image2.Target, image1.Target);
        (firstImage ? ac1 : ac2)!.Play();
        firstImage = !firstImage;
        work.For(half, tvClickable);
        if (last != null) Glide.Scale(this, last, Vector2.Zero, half, Ease.Linear);
        yield return half;
        ShowPicture(true);
        if (next.Live() == null) yield break;
        next!.Transform.LocalScale = Vector2.Zero.At(1);
        Glide.Scale(this, next, Vector2.One, half, Ease.Linear);
        yield return half;
    }

    /// <summary>The picture that was to come is there.</summary>
    void Rest()
    {
        if (!changing.IsRunning) return;
        changing.Stop();
        Glide.Finish(this);
        ShowPicture(true);
    }

    void ShowPicture(bool on)
    {
        Show(image1, on && firstImage);
        Show(image2, on && !firstImage);
    }

    static void Show(RObject picture, bool on)
    {
        if (picture.Target is not { } thing) return;
        thing.Transform.LocalScale = Vector3.One;
        thing.Active = on;
    }

    void StopSounds()
    {
        ac1!.Stop();
        ac2!.Stop();
    }
}
