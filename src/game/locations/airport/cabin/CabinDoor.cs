namespace Wrenfold.Custom.Airport;

/// <summary>
/// A large door of the plane. Its lever turns, then it slides aside; in the air wind blows in. While the plane takes off
/// or lands it is shut and locked.
/// </summary>
public abstract class CabinDoor : WFBehaviour
{
    const float LeverTime = 1, Loose = 0.98f, LooseTime = 0.2f;

    /// <summary>Where it slides to in the world, and how many seconds that takes.</summary>
    public float movePos, time = 1;

    /// <summary>The wind.</summary>
    public WFCAirportStartAllParticles? particles;
    public SceneObject[] thingsToDeactivateWhileOpen = [], thingsToActivateWhileOpen = [];
    public SoundClip? rotateLever, openCloseDoor, openedInAirSound;
    public float volume = 1;

    /// <summary>Open, or opening.</summary>
    [Stored] bool opened;

    /// <summary>Where it stands when it is shut, known from the first day on.</summary>
    [Stored] float moveBackPos = float.NaN;

    readonly WorkLock busy;
    Routine? course;
    BoxCollider? doorColl;

    protected CabinDoor() => busy = new(this);

    private protected abstract bool InAir { get; }

    private protected OwnedSound Wind { get; private set; } = null!;

    SceneObject Lever => Transform.Children[0].Object;

    protected override void Started()
    {
        if (float.IsNaN(moveBackPos)) moveBackPos = WorldPositionX;
        Wind = new(this, openedInAirSound, loop: true, volume: volume);
        doorColl = Object.First<BoxCollider>();
        Taps.Hear(this, Object.First<IInput>(), ClickedDoor);
        SaveCare.Of(this).Settle(Rest).Refresh(_ => ShowWind());
        Rest();
    }

    void ClickedDoor()
    {
        opened = !opened;
        course?.Stop();
        course = Run(opened ? Open() : Shut());
        busy.Until(course, doorColl);
    }

    /// <summary>Nobody opens it for so many seconds.</summary>
    public void BlockDoor(float seconds)
    {
        if (opened) ClickedDoor();
        busy.For(seconds, doorColl);
    }

    Steps Open()
    {
        PlayHere(rotateLever);
        Glide.Scale(this, Object, new(Loose), LooseTime, Ease.Linear);
        Tweens.RotateBy(Lever, new() { Z = -2, Time = LeverTime, Owner = this });
        yield return LeverTime;
        ShowWind();
        PlayHere(openCloseDoor);
        ShowThings();
        Slide(movePos);
        yield return time;
    }

    Steps Shut()
    {
        PlayHere(openCloseDoor);
        Glide.Scale(this, Object, Vector2.One, LooseTime, Ease.Linear);
        Slide(moveBackPos);
        BlowWind(false);
        yield return time;
        Calm();
        PlayHere(rotateLever);
        ShowThings();
        Tweens.RotateBy(Lever, new() { Z = 2, Time = LeverTime, Owner = this });
        yield return LeverTime;
    }

    void Slide(float x) => Tweens.MoveTo(Object, new() { X = x, Time = time, Ease = Ease.InOutSine, Owner = this });

    /// <summary>Where it was going to, at once.</summary>
    void Rest()
    {
        course?.Stop();
        Glide.Stop(this);
        WorldPositionX = opened ? movePos : moveBackPos;
        Scale = new(opened ? Loose : 1);
        Lever.Transform.LocalAngles = Vector3.Zero;
        ShowThings();
        if (!opened) Calm();
    }

    void ShowThings()
    {
        foreach (var thing in thingsToActivateWhileOpen) thing.Active = opened;
        foreach (var thing in thingsToDeactivateWhileOpen) thing.Active = !opened;
    }

    void ShowWind()
    {
        if (!opened || !InAir) return;
        particles.Live()?.PlayAllParticles();
        BlowWind(true);
    }

    /// <summary>No wind comes through a door that is shut.</summary>
    void Calm()
    {
        particles.Live()?.StopAllParticles();
        Wind.Stop();
    }

    private protected abstract void BlowWind(bool blows);

    void PlayHere(SoundClip? clip) => WFSoundManager.Instance?.Play(clip, is3D: true, target: Transform);
}
