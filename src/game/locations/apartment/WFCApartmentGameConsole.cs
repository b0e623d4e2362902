/*
 * Plays the game as two endless runs of steps, one that moves the ship up and down and one that
 * fires. GoOn starts both with music and pictures, and Rest stops them and puts the pictures back
 * at home. A press flips isOn, a film only sets isStopped, and Runs weighs the two. Saving uses
 * the same pair, so whatever the runs move or show, Rest has to put back.
 */
namespace Wrenfold.Custom.Apartment;

/// <summary>A little game that plays by itself on the large screen, until somebody presses the console again or puts in a film.</summary>
public sealed class WFCApartmentGameConsole : WFInteractive
{
    const float ShipReach = 0.225f, ShipTime = 1, MissileReach = 0.3f, MissileWay = 1, MissileTime = 0.2f, Reload = 0.5f;

    [Unsaved] public SoundClip? chosenPew;
    public SoundClip? backgroundMusic;
    public List<SoundClip> shootingSounds = [];
    public SpriteDisplay? bgSprite, ship, fireMissile;

    /// <summary>The player that shares the screen.</summary>
    public RObject dvdSocket = new();

    /// <summary>Turned by its own presses alone: after a film has ended the game, the next one only switches it off.</summary>
    public bool isOn;

    /// <summary>A film has ended the game.</summary>
    [Stored] bool isStopped;

    readonly OneRun shooting, moving;
    OwnedSound? aud;

    /// <summary>In the measures of the screen: where the ship stands at rest.</summary>
    Vector2 home;

    public WFCApartmentGameConsole() => (shooting, moving) = (new(this), new(this));

    bool Runs => isOn && !isStopped;

    protected override void Started()
    {
        aud = new(this, backgroundMusic, loop: true);
        // Read before the first Rest, which already moves ship and missile here.
        home = ship.Live()?.Transform.LocalPosition.Flat() ?? default;
        SaveCare.Of(this).Settle(Rest).Resume(GoOn);
        Rest();
        GoOn();
    }

    protected override void OnPointerDown(object sender, Vector2 position) => StartStopPlay();

    public void StartStopPlay()
    {
        WFCDebugLogDisplayer.OwnPrinter("Start Game");
        isOn = !isOn;
        isStopped = false;
        if (!isOn)
        {
            Rest();
            return;
        }
        // The player ejects its disc without calling back here, so the two can't stop each other
        // in a circle.
        dvdSocket.Target?.First<WFCApartmentDVDPlayer>()?.StopAnimation();
        GoOn();
    }

    public void StopAnimation()
    {
        isStopped = true;
        Rest();
    }

    void GoOn()
    {
        if (!Runs) return;
        aud!.Set(true);
        Show(bgSprite, true);
        Show(ship, true);
        shooting.Start(ShootingAnimation());
        moving.Start(MovingShip());
    }

    void Rest()
    {
        aud!.Set(false);
        shooting.Stop();
        moving.Stop();
        Show(bgSprite, false);
        Show(ship, false);
        Show(fireMissile, false);
        Place(ship, home);
        Place(fireMissile, home);
    }

    Steps MovingShip()
    {
        while (ship.Live() is { } flying)
        {
            // The first leg covers 0.225 from home, each later one 0.45 in the same second.
            yield return Wait.Inner(Fly(flying, home + new Vector2(0, -ShipReach), ShipTime));
            yield return Wait.Inner(Fly(flying, home + new Vector2(0, ShipReach), ShipTime));
        }
    }

    Steps ShootingAnimation()
    {
        while (fireMissile.Live() is { } missile)
        {
            if (shootingSounds.Count > 0) WFSoundManager.Instance?.Play(chosenPew = shootingSounds[Chance.Int(0, shootingSounds.Count)], is3D: true, target: Transform);
            var from = missile.Transform.LocalPosition.X;
            // The height is chosen around home, not around the ship, so a shot may slant. With 0.2
            // seconds of flight and 0.5 of reload, one comes about every 0.7 seconds.
            yield return Wait.Inner(Fly(missile, new(from + MissileWay, home.Y + Chance.Float(-MissileReach, MissileReach)), MissileTime));
            Show(missile, false);
            yield return Reload;
            // The ship has moved on meanwhile, so the next shot starts from where it is now.
            if (ship.Live() is { } gun) Place(missile, gun.Transform.LocalPosition.Flat());
            Show(missile, true);
        }
    }

    static Steps Fly(SpriteDisplay thing, Vector2 to, float time)
    {
        var from = thing.Transform.LocalPosition.Flat();
        for (var passed = 0f; passed < time;)
        {
            yield return Wait.Frame;
            passed += Clock.FrameTime;
            // Capped at 1, so that a long last frame doesn't overshoot: of 0.2 seconds, 0.15
            // passed gives 0.75, and 0.25 gives 1.
            Place(thing, Maths.Blend(from, to, MathF.Min(1, passed / time)));
        }
    }

    static void Place(SpriteDisplay? thing, Vector2 at)
    {
        // Keeps its own depth, as only X and Y are given.
        if (thing.Live() is { } picture) picture.Transform.LocalPosition = at.At(picture.Transform.LocalPosition.Z);
    }

    static void Show(SpriteDisplay? thing, bool on)
    {
        if (thing.Live() is { } picture) picture.Enabled = on;
    }
}
