namespace Wrenfold.Custom.Airport;

/// <summary>
/// A box that sinks into the hangar on its parachute. A tap opens it: a colour, a sticker or a heart comes out, and after a
/// while the next one comes down.
/// </summary>
public sealed class WFCAirportGiftParachute : WFBehaviour
{
    const int Heart = 1, Colour = 2, Sticker = 3;
    const float Height = 5, ShakingTime = 1, PuffTime = 0.3f, FoldTime = 0.25f, Shake = 10;

    /// <summary>Where it waits in the sky, and where a heart comes out.</summary>
    static readonly Vector2 sky = new(465.51f, 17.15f), heartPlace = new(465.52f, 1.57f);

    public SceneObject? heartTemplate;
    public float timeToMoveDown = 5, waitTime = 5;

    /// <summary>The ends of its swing in degrees, and how long it takes from one to the other.</summary>
    public float rotateToLeft, rotateToRight, rotateToTime = 1;
    public WFEInstantiateParticleSystem? particleInst;
    public SoundClip? landingSound, poofSound;

    /// <summary>What it still has to give, the next one first.</summary>
    public List<SceneObject> stickerUnlockables = [], colourUnlockables = [];

    /// <summary>How a colour, a sticker and a heart look out of the box.</summary>
    public SceneObject[] blankUnlockables = [];

    readonly OneRun cycle;
    readonly WorkLock flying;
    OwnedSound? landingAud, poofAud;
    SceneObject? parachute;
    int index;

    public WFCAirportGiftParachute() => (cycle, flying) = (new(this), new(this));

    protected override void Started()
    {
        (landingAud, poofAud) = (new(this, landingSound), new(this, poofSound, positional: false));
        parachute = Transform.Children[1].Object;
        Taps.Hear(this, Object.First<IInput>(), ClickedOnBox);
        cycle.Start(StartDropping());
    }

    Steps StartDropping()
    {
        Glide.Stop(this);
        WorldPosition = sky;
        LocalRotation = 0;
        parachute!.Active = true;
        parachute.Transform.LocalScale = Vector3.One;
        flying.Release();
        flying.Take(Object.First<BoxCollider>());
        yield return waitTime;
        Choose();
        Glide.Place(this, Object, new(sky.X, Height), timeToMoveDown, Ease.OutSine);
        var swing = rotateToTime / 2;
        Glide.Angle(this, Object, rotateToLeft, swing, Ease.InOutSine);
        yield return swing;
        Tweens.RotateTo(Object, new() { Z = rotateToRight, Time = rotateToTime, Ease = Ease.InOutSine, Loop = Loop.BackAndForth, Owner = this });
        yield return timeToMoveDown - swing;
        landingAud!.Play();
        Glide.Angle(this, Object, 0, swing, Ease.OutSine);
        yield return swing;
        // It sinks onto the box.
        Glide.Scale(this, parachute, new(1, 0), FoldTime, Ease.InSine);
        yield return FoldTime;
        parachute.Active = false;
        flying.Release();
    }

    /// <summary>When nothing of a kind is left, it is a heart.</summary>
    void Choose()
    {
        index = Chance.Int(Heart, Sticker + 1);
        if (index == Colour && colourUnlockables.Count == 0 || index == Sticker && stickerUnlockables.Count == 0) index = Heart;
        for (var i = 0; i < blankUnlockables.Length; i++) blankUnlockables[i].Active = i == (index == Colour ? 0 : index == Sticker ? 1 : 2);
    }

    void ClickedOnBox()
    {
        if (flying.Busy) return;
        WFCDebugLogDisplayer.OwnPrinter($"play poof aud {poofAud!.Controller}", this);
        poofAud.Play();
        flying.Take(Object.First<BoxCollider>());
        if (index == Heart) GiveHeart();
        else GiveNext(index == Colour ? colourUnlockables : stickerUnlockables);
        cycle.Start(ClickedBox());
    }

    Steps ClickedBox()
    {
        Tweens.ShakeAngles(Object, new() { Z = Shake, Time = ShakingTime, Owner = this });
        yield return ShakingTime;
        particleInst.Live()?.Play();
        yield return PuffTime;
        yield return Wait.Inner(StartDropping());
    }

    void GiveHeart()
    {
        var heart = heartTemplate!.Copy(heartPlace.At(0), default, null);
        heart.Active = true;
        heart.First<CollectibleHeart>()?.EnableMe();
    }

    static void GiveNext(List<SceneObject> gifts)
    {
        if (gifts.Count == 0) return;
        gifts[0].Active = true;
        gifts.RemoveAt(0);
    }
}
