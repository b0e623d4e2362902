namespace Wrenfold.Custom.Airport;

/// <summary>
/// The plane as the control room sees it: large behind the window, and small on a screen. It does what the lever in the
/// cockpit has told the plane to do, and others find that lever here.
/// </summary>
public sealed class WFCAirportControlRoomPlaneManager : WFBehaviour
{
    const int Stickers = 5;

    /// <summary>Clouds cross the screen in 4 s, at this height of the world.</summary>
    const float CloudSpeed = 0.25f, CloudHeight = 6.613f, CloudRise = 0.1f;

    public static WFCAirportControlRoomPlaneManager? Instance { get; private set; }

    public WFCAirportBgAirplane? otherPlanes;
    public Transform? clouds;

    /// <summary>The picture of the screen, and the runway that runs past it.</summary>
    public SpriteDisplay? topScreenBG, topScreenDynamic;
    public Sprite? landSpr, skySpr, landLoopSpr;
    public float lerpPosA, lerpPosB;
    public SceneObject? landLight, flyLight;
    public Transform? airplane, miniplane;
    public SpriteDisplay? airplaneSpr, miniplaneSpr;

    /// <summary>Both ends of the roll, and those of the climb.</summary>
    public Vector2 landingPos1, flyPos1, landingPos2, flyPos2;
    public float animationTime = 1, animationTime2 = 1;

    /// <summary>1 to 5, or none.</summary>
    public int currentSticker = 7;
    [Unsaved] public bool isTransitioning;

    /// <summary>Heights of the world at which the pictures are out of view above and below, and where they are seen.</summary>
    public float scrollDownTopPos = 7.169f, scrollDownBotPos = 5.355f, centerY = 6.259f;
    public float cloudPosA, cloudPosB;

    readonly OneRun flight, drift, scroll;
    WFCAirportSpeedLever? _plane;

    public WFCAirportControlRoomPlaneManager() => (flight, drift, scroll) = (new(this), new(this), new(this));

    /// <summary>The lever of the cockpit. After a load it is another one.</summary>
    public WFCAirportSpeedLever? plane { get => _plane.Live() ?? (_plane = Scenes.First<WFCAirportSpeedLever>(inactiveToo: true)); set => _plane = value; }

    public bool inAir => plane is { inAir: true };

    /// <summary>The plane has done all that was asked of it last, here and in the cockpit.</summary>
    internal bool IsReady => !isTransitioning && plane is { IsBusy: false };

    internal static bool Flies => Instance.Live() is { inAir: true };

    PlaneWay Roll => new(landingPos1, flyPos1, new(0, 6), animationTime);

    PlaneWay Rise => new(landingPos2, flyPos2, new(6, 18), animationTime2);

    Transform Screen => topScreenBG!.Transform;

    Transform Strip => topScreenDynamic!.Transform;

    protected override void Created() => Instance = this;

    protected override void Removed()
    {
        if (Instance == this) Instance = null;
    }

    protected override void Started() => SaveCare.Of(this).Refresh(_ => Show());

    void Show()
    {
        if (isTransitioning) return;
        var flies = inAir;
        airplane!.LocalScale = Vector3.One;
        miniplane!.LocalAngles = Vector3.Zero;
        if (flies) Rise.Put(airplane, 1, 1);
        else Roll.Put(airplane, 0, 0);
        ShowScreen(flies ? skySpr : landSpr, null);
        SetHeight(Screen, centerY);
        SetHeight(Strip, flies ? scrollDownBotPos : centerY);
        if (flies) drift.Start(ScrollClouds());
        else drift.Stop();
    }

    /// <summary>Up or down, as the tower wishes. The engine runs as long as that needs it.</summary>
    internal void TurnAround()
    {
        if (plane is not { } lever) return;
        var takesOff = !lever.inAir;
        if (!lever.engine) WFCAirportEngineButton.GlobalEngineTakeAction();
        // In the air the engine's button lands the plane first.
        if (takesOff) lever.TakeAction();
        else WFCAirportEngineButton.GlobalEngineTakeAction();
    }

    /// <summary>Shows what the plane has begun to do.</summary>
    public void TakeAction()
    {
        scroll.Stop();
        flight.Start(TakeActionButWait());
    }

    /// <summary>Before it takes off the plane turns to the runway again.</summary>
    public void PreActionStuff(bool willTakeOff)
    {
        if (!willTakeOff) return;
        Glide.Scale(this, airplane!.Object, Vector2.One, 0.5f, Ease.InOutSine);
        Mirror(miniplane!, 1);
    }

    public void SetSticker(int index)
    {
        currentSticker = Math.Clamp(index, 1, Stickers);
        ShowSticker(true);
    }

    public void RemoveSticker() => ShowSticker(false);

    void ShowSticker(bool shown)
    {
        if (currentSticker is < 1 or > Stickers) return;
        airplane!.Children[currentSticker].Object.Active = miniplane!.Children[currentSticker].Object.Active = shown;
    }

    public static void SetColor(Color color)
    {
        if (Instance.Live() is { } manager) manager.airplaneSpr!.Color = manager.miniplaneSpr!.Color = color;
    }

    Steps TakeActionButWait()
    {
        isTransitioning = true;
        yield return Wait.Frame;
        otherPlanes.Live()?.Reset();
        var sound = airplane!.Object.First<WFCAirportSoundsManager>();
        sound?.Play(0);
        PreActionStuff(inAir);
        (landLight!.Active, flyLight!.Active) = (!inAir, inAir);
        yield return Wait.Inner(inAir ? Climb() : Sink());
        sound?.Stop(0);
        landLight.Active = flyLight.Active = false;
        isTransitioning = false;
        otherPlanes.Live()?.Restart();
    }

    Steps Climb()
    {
        ShowScreen(null, landLoopSpr);
        SetHeight(Strip, centerY);
        yield return Wait.Inner(Roll.Up(airplane!, (_, height) =>
        {
            RunPast(lerpPosB, lerpPosA, height);
            Tilt(0, 3.16f, height);
        }));
        ShowScreen(skySpr, landLoopSpr);
        yield return Wait.Inner(Rise.Up(airplane!, (t, _) =>
        {
            RunPast(lerpPosB, lerpPosA, t);
            Tilt(3.16f, 9.32f, t);
            SetHeight(Screen, Maths.Blend(scrollDownTopPos, centerY, 1.6f * t));
            SetHeight(Strip, Maths.Blend(centerY, scrollDownBotPos, 1.6f * t));
        }));
        drift.Start(ScrollClouds());
        for (var t = 0f; t < 1;)
        {
            Tilt(9.32f, 0, t += Clock.FrameTime / animationTime2);
            yield return Wait.Frame;
        }
    }

    Steps Sink()
    {
        Glide.Stop(this, airplane!.Object);
        airplane.LocalScale = new(-1, 1, 1);
        Mirror(miniplane!, -1);
        ShowScreen(skySpr, landLoopSpr);
        var scrolls = false;
        yield return Wait.Inner(new PlaneWay(flyPos2, landingPos2, new(-15, -8), animationTime2).Down(airplane, (t, height) =>
        {
            Tilt(-9.32f, -3.16f, height);
            if (scrolls || t < 0.68f) return;
            scrolls = true;
            scroll.Start(TopScreenLandingState2());
        }));
        yield return Wait.Inner(new PlaneWay(flyPos1, landingPos1, new(-8, 0), animationTime).Down(airplane, (_, height) => Tilt(-3.16f, 0, height)));
        scroll.Stop();
        ShowScreen(landSpr, null);
        SetHeight(Screen, centerY);
    }

    /// <summary>The sky leaves the screen upwards, and the runway comes from below.</summary>
    Steps TopScreenLandingState2()
    {
        for (var t = 0f; t < 1;)
        {
            t += Clock.FrameTime / (animationTime + 1);
            var way = MathF.Sin(MathF.Min(1, t) * MathF.PI / 2);
            SetHeight(Screen, Maths.Blend(centerY, scrollDownTopPos, 2 * way));
            SetHeight(Strip, Maths.Blend(scrollDownBotPos, centerY, 2 * way));
            RunPast(lerpPosA, lerpPosB, way);
            yield return Wait.Frame;
        }
    }

    Steps ScrollClouds()
    {
        var t = 0f;
        while (inAir)
        {
            t = (t + Clock.FrameTime * CloudSpeed) % 1;
            clouds!.Position = new(Maths.Blend(cloudPosA, cloudPosB, t), CloudHeight, clouds.Position.Z);
            yield return Wait.Frame;
        }
        // They go back where they came from, and rise out of view with the sky.
        for (var end = t - 1; t > end;)
        {
            t -= Clock.FrameTime * CloudSpeed;
            clouds!.Position = new(Maths.Blend(cloudPosA, cloudPosB, t), clouds.Position.Y + CloudRise * Clock.FrameTime, clouds.Position.Z);
            yield return Wait.Frame;
        }
    }

    void ShowScreen(Sprite? still, Sprite? running)
    {
        (topScreenBG!.Enabled, topScreenDynamic!.Enabled) = (still != null, running != null);
        if (still != null) topScreenBG.Sprite = still;
        if (running != null) topScreenDynamic.Sprite = running;
    }

    void Tilt(float from, float to, float way) => miniplane!.LocalAngles = new(0, 0, Maths.Blend(from, to, way));

    /// <summary>Nine times past, over and over.</summary>
    void RunPast(float from, float to, float way) => Strip.Position = Strip.Position with { X = Maths.Blend(from, to, 9 * way % 1) };

    static void SetHeight(Transform picture, float y) => picture.Position = picture.Position with { Y = y };

    static void Mirror(Transform plane, float side) => plane.LocalScale = plane.LocalScale with { X = side * MathF.Abs(plane.LocalScale.X) };
}
