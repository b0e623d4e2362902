using System.Diagnostics.CodeAnalysis;

namespace Wrenfold.Custom;

/// <summary>
/// The town from above. A tap on a house draws the way there, and "Go" drives along it: then the other place opens, and the
/// car that stands before the house here brings its passengers along.
/// </summary>
public sealed class GPSMap : WFBehaviour
{
    public const string RoomName = "GPS";

    const float FocusShare = 0.125f, Easing = 4, Above = 1;
    const float Step = 0.4f, Farthest = 3, ButtonSize = 1.7f, NameRoom = 0.9f;

    /// <summary>The map of this place.</summary>
    public static GPSMap? instance;

    GPSPathFinder? pathFinder;

    /// <summary>One stretch of the way. It grows to the left of its own place.</summary>
    public SceneObject? lineTemplate;
    public Transform? currentPin, targetPin;
    public WFClickableObject? exitButton, goButton;

    /// <summary>All that lies over the map.</summary>
    public Transform[] buttons = [];

    /// <summary>The little car that drives over the map.</summary>
    public Transform? car;
    public float animationSpeed = 4;
    public float lineWidth = 10, lineBonusHeight = 20;
    public SoundClip? routeCreateClip, exitClip, routeCreatedClip, carStartClip, carDrivingClip, arrivedToDestinationClip;

    DrawAnimation? activeAnimation;
    GPSMapGame? activeGame;
    Routine? movingCar;
    WFAudioController? routeClip, drivingAudioController;
    readonly HiddenMenus disabledInterfaces = new();
    readonly BackKey backKey;

    public GPSMap() => backKey = new(this, GoBack);

    /// <summary>The way that is shown.</summary>
    sealed class DrawAnimation
    {
        public Routine? corutine;
        public required (List<SpriteDisplay> Legs, List<GPSPathPoint> Points) data;
        public required GPSMapGame game;
    }

    static WFGeneralGameManager.RoomInformations? FirstRoom => WFGeneralGameManager.Instance?.FirstPlayRoom;

    static bool IsShowing => WFCameraManager.Instance?.CurrentRoom?.RoomName == RoomName;

    protected override void Created()
    {
        instance = this;
        WFSharing.onAfterLoad += AfterLoad;
        WFGameManager.Instance!.unfocused += UnFocused;
        RoomChange.Hear(this, RoomChanged);
        WFCameraManager.Instance!.onRoomAfterChanged += HideMenus;
        if (Scenes.First<WFDayReward>() is { } calendar) calendar.shouldNotShow += ShouldNotShowDayRewards;
    }

    /// <summary>Who is on the way somewhere finds the calendar there.</summary>
    static bool ShouldNotShowDayRewards() => WFCameraManager.Instance?.currentRoom is { RoomName: RoomName };

    protected override void Removed()
    {
        if (instance == this) instance = null;
        WFSharing.onAfterLoad -= AfterLoad;
        if (WFGameManager.Instance is { } game) game.unfocused -= UnFocused;
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomAfterChanged -= HideMenus;
    }

    protected override void Started() => Run(Start());

    Steps Start()
    {
        yield return Wait.Until(static () => WFGameManager.HasStarted);
        pathFinder = Object.FirstBelow<GPSPathFinder>();
        Touches.Hear(this, goButton.Live()?.Object.FirstBelow<WFClickableObject>(inactiveToo: true), down: Navigate);
        Touches.Hear(this, exitButton.Live()?.Object.FirstBelow<WFClickableObject>(inactiveToo: true), down: Back);
        DisableGoButton();
        UpdateGamesStatus();
    }

    /// <summary>Whoever left the game on the map begins in the first room again.</summary>
    void UnFocused(object sender)
    {
        if (!IsShowing || WFSaveManager.Instance is not { } saves) return;
        saves.commonData.showInFront = Device.Facts.AppIdentifier;
        saves.Save();
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        backKey.IsTaken = info.RoomName == RoomName;
        if (info.RoomName != RoomName)
        {
            ShowOtherUI();
            CleanLastAnimationData();
            ParkMarkers();
            return;
        }
        WFCameraManager.Instance!.DropAllObjects();
        UpdateGamesStatus();
        Run(LookAtMiddle((info.leftLimit + info.rightLimit) / 2));
    }

    /// <summary>The room that was left may have brought its own back.</summary>
    void HideMenus(WFGeneralGameManager.RoomInformations info)
    {
        if (info.RoomName == RoomName) HideOtherUI(null);
    }

    static Steps LookAtMiddle(float x)
    {
        LookAt(x);
        yield return Wait.Frame;
        LookAt(x);
    }

    static void LookAt(float x)
    {
        if (WFCameraManager.Instance?.CameraTransform is { } camera) camera.Position = camera.Position with { X = x };
    }

    /// <summary>Which houses can be visited at present, and which one is this.</summary>
    public void UpdateGamesStatus()
    {
        GPSAppHandler.GetInstalledApplications();
        var games = Object.AllBelow<GPSMapGame>(inactiveToo: true);
        WFCDebugLogDisplayer.OwnPrinter($"### GPS MAP: Found {games.Count} items");
        foreach (var game in games)
        {
            game.onPressed -= PressedOnGame;
            if (game.IsThisGame())
            {
                activeGame = game;
                ParkMarkers();
                if (currentPin.Live() is { } pin && game.ClosestPoint is { } here) pin.Position = here.Transform.Position;
                if (Slider is { } slider) ShowAround(slider, game.Transform.Position, games);
            }
            else if (game.CanBeVisited)
            {
                game.onPressed += PressedOnGame;
                game.ActivateText();
            }
            else game.DisableText();
        }
    }

    /// <summary>The map begins so that no pin lies below a button, and the name of this place above the lower edge.</summary>
    void ShowAround(GPSMapSlider slider, Vector3 place, List<GPSMapGame> pins)
    {
        slider.TryToMove(Focused(slider, place));
        var start = slider.content!.Position;
        for (var way = Step; way <= Farthest && pins.Exists(IsCovered); way += Step)
            for (var turn = 0f; turn < MathF.Tau && pins.Exists(IsCovered); turn += MathF.PI / 4)
                slider.TryToMove(start + way * new Vector3(MathF.Cos(turn), MathF.Sin(turn), 0));
    }

    bool IsCovered(GPSMapGame pin)
    {
        foreach (var button in buttons)
            if (Vector2.Distance(button.Position.Flat(), pin.Transform.Position.Flat()) < ButtonSize) return true;
        return pin == activeGame && WFCameraBounds.Instance is { } view && pin.Transform.Position.Y < view.Rect.yMin + NameRoom;
    }

    GPSMapSlider? Slider => Object.FirstBelow<GPSMapSlider>();

    /// <summary>Where the map has to lie for a point of it to come near the middle of the window.</summary>
    static Vector3 Focused(GPSMapSlider slider, Vector3 target)
    {
        var window = slider.Bounds;
        var half = window.Size * FocusShare / 2;
        var beyond = target - Vector3.Clamp(target, window.Centre - half, window.Centre + half);
        return slider.content!.Position - beyond with { Z = 0 };
    }

    static void Follow(GPSMapSlider? slider, Vector3 target)
    {
        if (slider?.content.Live() is not { } map) return;
        slider.TryToMove(Vector3.Lerp(map.Position, Focused(slider, target + new Vector3(0, Above, 0)), Math.Clamp(Clock.FrameTime * Easing, 0, 1)));
    }

    void PressedOnGame(GPSMapGame game)
    {
        if (activeGame.Live() is not { ClosestPoint: { } here })
        {
            WFCDebugLogDisplayer.OwnPrinter("Active game is null check game identifiers");
            return;
        }
        if (movingCar != null || game.ClosestPoint is not { } there) return;
        // The list of places would cover the one that was chosen.
        Object.FirstBelow<GPSList>(inactiveToo: true)?.Close();
        routeClip.Live()?.Stop();
        CleanLastAnimationData();
        if (routeCreateClip.Live() != null) routeClip = WFSoundManager.Instance?.Play(routeCreateClip, loop: true);
        activeAnimation = DrawPathAnimated(here, there, game);
    }

    DrawAnimation DrawPathAnimated(GPSPathPoint start, GPSPathPoint end, GPSMapGame game)
    {
        DisableGoButton();
        if (targetPin.Live() is { } pin) pin.Position = end.Transform.Position;
        var animation = new DrawAnimation { data = CreatePath(start, end), game = game };
        animation.corutine = Run(Draw(animation));
        return animation;
    }

    (List<SpriteDisplay>, List<GPSPathPoint>) CreatePath(GPSPathPoint start, GPSPathPoint end)
    {
        var points = pathFinder!.CalculateBestPath(start, end);
        var legs = new List<SpriteDisplay>(points.Count);
        for (var i = 0; i + 1 < points.Count; i++)
        {
            var (from, to) = (points[i].Transform.Position, points[i + 1].Transform.Position);
            var leg = lineTemplate!.Copy(start.Object.Parent);
            leg.NeverSaved = true;
            leg.Transform.SiblingIndex = 0;
            leg.Transform.Position = from;
            leg.Transform.LocalAngles = new(0, 0, Direction(to, from));
            leg.Transform.LocalScale = new(0, 1, 1);
            var scale = start.Transform.WorldScale;
            var size = new Vector2((Vector2.Distance(from.Flat(), to.Flat()) + lineBonusHeight) / scale.X, lineWidth / scale.Y);
            // All rims lie below all roads, or they would cross the way where it turns.
            var layers = leg.All<SpriteDisplay>();
            for (var layer = 0; layer < layers.Count; layer++)
                (layers[layer].DrawMode, layers[layer].Size, layers[layer].SortingLayer, layers[layer].SortingOrder) = (DrawMode.Tiled, size, SortingLayer.S_INTERACTIVE, 5 + layer);
            legs.Add(layers[0]);
        }
        return (legs, points);
    }

    static float Direction(Vector3 from, Vector3 to) => Maths.AngleOf((to - from).Flat());

    Steps Draw(DrawAnimation animation)
    {
        var slider = Slider;
        var (legs, points) = animation.data;
        for (var i = 0; i < legs.Count; i++)
        {
            for (var progress = 0f; progress < 1;)
            {
                progress = Advance(progress, legs[i]);
                Follow(slider, Vector3.Lerp(points[i].Transform.Position, points[i + 1].Transform.Position, progress));
                legs[i].Transform.LocalScale = new(progress, 1, 1);
                yield return Wait.Frame;
            }
        }
        Completed();
        animation.corutine = null;
    }

    float Advance(float progress, SpriteDisplay leg) => Math.Clamp(progress + Clock.FrameTime * animationSpeed * (10 / leg.Size.X), 0, 1);

    /// <summary>A way of no length is whole before it is known: then only the sound ends.</summary>
    void Completed()
    {
        WFCDebugLogDisplayer.OwnPrinter("Animation completed");
        if (activeAnimation is { game: var game })
        {
            if (game.IsGameInstalled()) EnableGoButton();
            else
            {
                game.GoToThisGame();
                CleanLastAnimationData();
                ParkMarkers();
            }
        }
        routeClip.Live()?.Stop();
        WFSoundManager.Instance?.Play(routeCreatedClip);
    }

    void Navigate(object sender, Vector2 position)
    {
        if (activeAnimation == null || movingCar != null) return;
        movingCar = Run(Drive(activeAnimation));
    }

    Steps Drive(DrawAnimation animation)
    {
        WFSoundManager.Instance?.Play(carStartClip, is3D: true, target: Transform);
        drivingAudioController = WFSoundManager.Instance?.Play(carDrivingClip, loop: true, is3D: true, target: Transform);
        var slider = Slider;
        var (legs, points) = animation.data;
        for (var i = 0; i < legs.Count; i++)
        {
            var (from, to) = (points[i].Transform, points[i + 1].Transform);
            for (var progress = 0f; progress < 1 && legs[i].Live() is { } leg;)
            {
                progress = Advance(progress, leg);
                if (car.Live() is { } icon)
                {
                    icon.Position = Vector3.Lerp(from.Position, to.Position, progress);
                    icon.Angles = new(0, 0, Direction(to.Position, from.Position));
                    Follow(slider, icon.Position);
                }
                yield return Wait.Frame;
            }
        }
        drivingAudioController.Live()?.Stop();
        drivingAudioController = null;
        Arrive();
        ParkMarkers();
        movingCar = null;
    }

    /// <summary>Whoever left the map on the way stays.</summary>
    void Arrive()
    {
        if (activeAnimation is not { game: var game }) return;
        WFSoundManager.Instance?.Play(arrivedToDestinationClip);
        if (!TryGetCar(out var passing, static one => one.IsVisible)) passing = Scenes.First<GPSParkedCar>(inactiveToo: true).Live()?.SendTwin(this);
        if (passing != null) Send(passing, game.androidIdentifier, passing.Object.Name);
        CleanLastAnimationData();
        ParkMarkers();
        game.GoToThisGame();
        if (passing != null && !WFGameManager.Instance!.IsPaused)
        {
            Send(passing, "", "");
            passing.ReassignCharactersToSockets();
        }
        GoToFirstRoom();
    }

    static void Send(GPSMapCar passing, string app, string name)
    {
        if (!GPSStateData.TryLoadStateData(AppFileInterface.FileInterface, out var state)) state = new();
        (state.CarAppIdentifier, state.Car) = (app, name);
        GPSStateData.SaveStateData(AppFileInterface.FileInterface, state);
        passing.targetFrontGame = app;
    }

    void Back(object sender, Vector2 position) => GoBack();

    void GoBack()
    {
        if (WFSaveManager.Instance?.roomInformations is { lastRoom: not ("" or RoomName) } last
            && WFCameraManager.Instance!.GoToRoom(last.lastRoom, last.lastRoomPosition, 0)) return;
        WFSoundManager.Instance?.Play(exitClip);
        GoToFirstRoom();
    }

    static void GoToFirstRoom()
    {
        if (FirstRoom is { } room) WFCameraManager.Instance!.GoToRoom(room, WFCameraManager.StayInRoom, 0);
    }

    /// <summary>A car that was sent here from another place drives in as soon as the first room shows.</summary>
    void AfterLoad()
    {
        if (!GPSStateData.TryLoadStateData(AppFileInterface.FileInterface, out var state) || state.CarAppIdentifier != Device.Facts.AppIdentifier) return;
        if (TryGetCar(out var arriving, one => one.Object.Name == state.Car))
        {
            GoToFirstRoom();
            arriving.WaitEnter();
            foreach (var person in WFECharacterController.characters) person.Visibility.isVisibleStatus = WFEVisibility.VisibleStatus.Unknown;
        }
        state.CarAppIdentifier = state.Car = "";
        GPSStateData.SaveStateData(AppFileInterface.FileInterface, state);
    }

    public bool TryGetCar([NotNullWhen(true)] out GPSMapCar? found, Predicate<GPSMapCar> predicate) => (found = Object.AllBelow<GPSMapCar>().Find(predicate)) != null;

    public void HideOtherUI(WFUserInterface? myInterface) => disabledInterfaces.Hide(myInterface);

    public void ShowOtherUI() => disabledInterfaces.Show();

    void CleanLastAnimationData()
    {
        if (activeAnimation != null)
        {
            activeAnimation.corutine?.Stop();
            routeClip.Live()?.Stop();
            foreach (var leg in activeAnimation.data.Legs) leg.Live()?.Object.Remove();
            activeAnimation = null;
        }
        DisableGoButton();
    }

    void ParkMarkers()
    {
        if (targetPin.Live() is not { } pin || car.Live() is not { } icon) return;
        pin.Position = new(0, 100, 0);
        if (activeGame.Live()?.ClosestPoint is { } here) icon.Position = here.Transform.Position;
    }

    void DisableGoButton() => ShowGoButton(false);

    void EnableGoButton() => ShowGoButton(true);

    void ShowGoButton(bool shown)
    {
        if (goButton.Live() is { } button) button.Active = shown;
    }

    public void SetCarSprite(Sprite sprite)
    {
        if (car.Live()?.Object.FirstBelow<SpriteDisplay>() is { } display) display.Sprite = sprite;
    }
}
