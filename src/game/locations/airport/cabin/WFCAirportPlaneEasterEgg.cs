/*
 * Leads a small game from sleep through flight and fireworks back to sleep. StartGame sets off Fly
 * for the movement of each frame and SpawnCircles as a repeated call; the nose of the plane
 * reports rings to IncrementPoints, and the tenth leads to EndGame. ResetAll is the common way
 * back, after the last burst, after too many spawns, for SaveCare and for InRoom. While flight or
 * show is running, StartGame does nothing.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>
/// A picture with a toy plane. A tap wakes it; every other one lifts it, and it sinks by itself. Rings come towards it, and after
/// ten of them there are fireworks. Left alone it falls asleep again.
/// </summary>
public sealed class WFCAirportPlaneEasterEgg : WFBehaviour
{
    const float SpawnTime = 2, Gravity = 2.6f, Lightness = 0.055f;
    const int Rings = 5, MostSpawns = 24, Goal = 10, Bursts = 5;

    public WFCMallSoundManager? bgMusic, fireworksSound, tapSound;

    /// <summary>Away while it flies.</summary>
    public SceneObject[] objectsToDisable = [];
    public SceneObject? plane, ringPoolObject, bg;
    public WorldText? scoreText;

    /// <summary>Starts it.</summary>
    public WFClickableObject? clickable;

    /// <summary>Where a ring can appear.</summary>
    public SceneObject[] spawnerPos = [], ringPool = [], fireworks = [];

    /// <summary>The push of one tap.</summary>
    public Vector2 forceToAdd = new(0, 25);

    /// <summary>Heights in the world between which it flies.</summary>
    public float clampYMin = 5.557f, clampYMax = 7.221f;

    readonly OneRun flight, show;

    /// <summary>Nobody lifts a plane that sleeps.</summary>
    readonly Hold asleep = new();
    Vector3 planeHome, poolHome;
    int ringIndex, score, endGameCounter, counter;
    float climb;

    public WFCAirportPlaneEasterEgg() => (flight, show) = (new(this), new(this));

    internal bool IsFlying => flight.IsRunning;

    protected override void Created() => (planeHome, poolHome) = (plane!.Transform.LocalPosition, ringPoolObject!.Transform.LocalPosition);

    protected override void Started()
    {
        Taps.Hear(this, clickable, StartGame);
        Taps.Hear(this, bg.Live()?.First<WFClickableObject>(), ClickedOnBG);
        foreach (var one in fireworks)
        {
            var firework = one.First<WFCAirportFirework>()!;
            firework.OnExplosion += HandleExplosion;
            AtEnd(() => firework.OnExplosion -= HandleExplosion);
        }
        AtEnd(asleep.Release);
        WFDayReward.WaitFor(this, () => IsFlying || show.IsRunning);
        SaveCare.Of(this).Settle(ResetAll);
        _ = new InRoom(this, _ => ResetAll());
        ResetAll();
    }

    void StartGame()
    {
        if (IsFlying || show.IsRunning) return;
        asleep.Release();
        bgMusic.Live()?.Play(0);
        plane!.First<WFEObjectAnimation>()?.PlayTheAnimation();
        foreach (var thing in objectsToDisable) thing.Active = false;
        climb = forceToAdd.Y * Lightness;
        flight.Start(Fly());
        CallEvery(nameof(SpawnCircles), SpawnTime, SpawnTime);
    }

    Steps Fly()
    {
        while (true)
        {
            yield return Wait.Frame;
            // The pool drifts left by one unit a second while the plane changes only its height:
            // that is what brings the rings closer.
            ringPoolObject!.Transform.Position -= new Vector3(Clock.FrameTime, 0, 0);
            climb -= Gravity * Clock.FrameTime;
            var place = plane!.Transform.Position;
            var height = Math.Clamp(place.Y + climb * Clock.FrameTime, clampYMin, clampYMax);
            // Clamp returns the bound itself, so the exact comparison holds. Without the zero,
            // quick taps would pile up speed at the top and keep the plane there until gravity had
            // used it up.
            if (height == clampYMin || height == clampYMax) climb = 0;
            plane.Transform.Position = place with { Y = height };
        }
    }

    void ClickedOnBG()
    {
        tapSound.Live()?.Play(0);
        // A fall is forgotten and a climb is kept. One tap adds 25 * 0.055 = 1.375, so a climb of
        // 0.5 becomes 1.875, and a fall of -2 becomes 1.375.
        climb = MathF.Max(climb, 0) + forceToAdd.Y * Lightness;
    }

    public void SpawnCircles()
    {
        // Calls 1 to 24 each place a ring, and the 25th ends the round without fireworks.
        if (++endGameCounter > MostSpawns)
        {
            ResetAll();
            return;
        }
        var ring = ringPool[ringIndex];
        ring.Transform.Position = spawnerPos[Chance.Int(0, spawnerPos.Length)].Transform.Position;
        Still(ring);
        // The sixth spawn takes the first ring again, wherever it is by then. ringPool needs at
        // least Rings entries.
        ringIndex = (ringIndex + 1) % Rings;
    }

    public void IncrementPoints()
    {
        Show(++score);
        if (score == Goal) EndGame();
    }

    void EndGame()
    {
        bgMusic.Live()?.Stop(0);
        fireworksSound.Live()?.Play(0);
        CancelCalls();
        flight.Stop();
        plane!.Active = false;
        if (scoreText.Live() is { } text) text.Text = " ";
        foreach (var ring in ringPool) ring.Active = false;
        // Started beside each other in one OneRun, the launches overlap, and a single show.Stop
        // ends them all.
        foreach (var one in fireworks) show.Start(one.First<WFCAirportFirework>()!.Launch(), WhileRunning.Beside);
    }

    void HandleExplosion(object sender)
    {
        // Fewer than Bursts fireworks would never bring the count far enough to reset the game.
        if (++counter >= Bursts) ResetAll();
    }

    /// <summary>Asleep, as at first.</summary>
    void ResetAll()
    {
        // Everything that moves stops before anything is put back, or Fly could shift the plane
        // and a launch could hide its rocket after Rest.
        CancelCalls();
        flight.Stop();
        show.Stop();
        if (bgMusic.Live() is { } music && music.IsPlaying()) music.Stop(0);
        ringIndex = score = endGameCounter = counter = 0;
        Show(0);
        foreach (var thing in objectsToDisable) thing.Active = true;
        plane!.Active = true;
        plane.Transform.LocalPosition = planeHome;
        Still(plane);
        ringPoolObject!.Transform.LocalPosition = poolHome;
        foreach (var ring in ringPool)
        {
            ring.Active = true;
            ring.Transform.LocalPosition = Vector3.Zero;
            Still(ring);
        }
        foreach (var one in fireworks) one.First<WFCAirportFirework>()?.Rest();
        // A reset can come while the collider is already held, so the hold is let go before it is
        // taken anew.
        asleep.Release();
        if (bg.Live()?.First<Collider>() is { } touched) asleep.Take(touched);
    }

    static void Still(SceneObject thing) => thing.First<WFEObjectAnimation>()?.StandStill();

    void Show(int points)
    {
        if (scoreText.Live() is { } text) text.Text = points.ToString();
    }
}
