namespace Wrenfold.Custom;

/// <summary>
/// The heart of a car: it rolls into holes and nails, calls for help, is lifted, and shows outside in which bay it stands.
/// One without places for wheels only gets muddy.
/// </summary>
public sealed class WFCGarageCarTire : WFBehaviour
{
    const float Lifted = 1.25f, Low = 0.55f, LiftTime = 0.2f, RimTurn = 15;

    /// <summary>What lies on the road there is felt by a wheel.</summary>
    static readonly Box HoleInRoad = new(new(79.771f, 1.034f, 0), new(81.018f, 2, 0));

    /// <summary>It stands in the wash bay, or in that of the garage.</summary>
    public bool inCarWash, inGarage;

    /// <summary>What shows outside that a bay is free, and that it is taken.</summary>
    public RObject normalNavCarWas = new(), noCarNavCarWas = new(), normalNavGarage = new(), noCarNavGarage = new();
    public WFCGarageCarMud? carMud;

    /// <summary>On a lift it stays on the ground.</summary>
    public SceneObject? shadow;
    public RObject callTruck = new();

    /// <summary>Chocks before its wheels.</summary>
    public SceneObject? tireBlock1, tireBlock2;

    /// <summary>What its wheels feel.</summary>
    public RObject potHole = new(), nails = new(), mudSplash = new();

    /// <summary>Of these one lies on the road, another one whenever the child has changed rooms.</summary>
    public RObject podHole = new(), nail = new(), mud = new();
    public WFSocket? wheelSocket1, wheelSocket2;
    public Camera? mainC;
    public float scrolSpeed = 1;
    public WFCGarageGasFillUp? gas;
    public WFCGarageOilFunellSocket? oil;
    public WFCGarageCharged? charge;
    public WFEInstantiateParticleSystem? smokeParticle;
    public SceneObject? blinker;

    /// <summary>Its pictures over the bays.</summary>
    public RObject previewGarage = new(), previewCarWash = new();

    readonly WorkLock wheelLock;
    readonly OneRun blinking;
    WFClickableObject? clickable;
    WFCGarageCarColor? carColor;
    PolygonCollider? grip;
    string? curentRoom;
    Vector3 prevPos;

    public WFCGarageCarTire() => (wheelLock, blinking) = (new(this), new(this));

    static string? CurrentRoom => WFCameraManager.Instance?.CurrentRoom?.RoomName;

    /// <summary>The other behaviours of the car start with what the street has told them.</summary>
    protected override int Rank => 3;

    protected override void Started()
    {
        GarageStreet.Instance?.Guide(Object);
        if (wheelSocket1.Live() is not { } front || wheelSocket2.Live() is not { } back || !Fill(out clickable)) return;
        carColor = Object.First<WFCGarageCarColor>();
        grip = Object.First<PolygonCollider>();
        if (mainC.Live() == null) mainC = WFCameraManager.Instance?.GameCamera;
        (curentRoom, prevPos) = (CurrentRoom, WorldPosition3);
        foreach (var socket in (ReadOnlySpan<WFSocket>)[front, back]) Sockets.Hear(this, socket, TakeWheel, LoseWheel);
        Touches.Hear(this, clickable, hold: Hold);
        OpenWheels(false);
        ShowDamage();
        HandleAfterLoad();
        SaveCare.Of(this).Refresh(_ =>
        {
            HandleAfterLoad();
            TellTruck();
        }, 1.5f);
    }

    /// <summary>The wheel that sits there now.</summary>
    static WFCGarageCarWheel? WheelIn(WFSocket? socket) => socket.Live()?.FirstChild.Live()?.Object.First<WFCGarageCarWheel>();

    /// <summary>Both wheels are on, and full of air.</summary>
    public bool CanDrive => WheelIn(wheelSocket1) is { isDeflated: false } && WheelIn(wheelSocket2) is { isDeflated: false };

    /// <summary>A finger takes hold only of a car that can drive, and one that is parked has chocks.</summary>
    void ShowWheels()
    {
        if (grip.Live() is { } touched) touched.Enabled = CanDrive;
        // On the road it would drag its chocks along.
        var hasChocks = wheelLock.Busy && !IsOnRoad;
        tireBlock1.Live()?.Active = hasChocks;
        tireBlock2.Live()?.Active = hasChocks;
    }

    /// <summary>It waits to be fetched for as long as it stands on the road and cannot drive.</summary>
    internal void TellTruck()
    {
        ShowWheels();
        if (callTruck.Target?.First<WFCGarageCallTruck>() is not { } lamp) return;
        if (!CanDrive && IsOnRoad) lamp.Ask(Object);
        else lamp.Forget(Object);
    }

    bool IsOnRoad => Probe.Point(WorldPosition, Layers.Mask("L_DRIVABLE_ZONE")).IsHit;

    void TakeWheel(object sender, WFDraggableObject wheel) => ShowWheels();

    void LoseWheel(object sender, WFDraggableObject wheel)
    {
        ShowWheels();
        clickable.Live()?.PointerUp(WorldPosition);
    }

    void Hold(object sender, Vector2 finger)
    {
        ShowBays();
        var room = CurrentRoom;
        if (room != curentRoom)
        {
            if (room == "Garage" && Transform.LocalScale.X == 1) Transform.LocalScale = Transform.LocalScale with { X = -1 };
            ChooseObstacle();
            curentRoom = room;
        }
        if (WorldPositionX != prevPos.X)
        {
            WheelIn(wheelSocket1)?.TurnRim(-RimTurn);
            WheelIn(wheelSocket2)?.TurnRim(-RimTurn);
        }
        prevPos = WorldPosition3;
        Feel(WheelIn(wheelSocket1), isCalled: callTruck.Target?.First<WFCGarageCallTruck>() != null);
        Feel(WheelIn(wheelSocket2), isCalled: true);
        if (mainC.Live() is { } camera) WFCGarageCarCameraController.Follow(camera, finger, scrolSpeed);
    }

    void ChooseObstacle()
    {
        var chosen = Chance.Int(0, 3);
        podHole.Target?.Active = chosen == 0;
        nail.Target?.Active = chosen == 1;
        mud.Target?.Active = chosen == 2;
    }

    /// <summary>With a flat wheel it slips from the finger, wherever that has happened.</summary>
    internal void BreakDown()
    {
        TellTruck();
        clickable.Live()?.PointerUp(WorldPosition);
    }

    /// <summary>What a wheel rolls over.</summary>
    void Feel(WFCGarageCarWheel? wheel, bool isCalled)
    {
        if (wheel == null || !IsInside(wheel.WorldPosition, HoleInRoad)) return;
        if (isCalled && !wheel.isDeflated && (potHole.Target is { Active: true } || nails.Target is { Active: true })) wheel.Deflate();
        if (mudSplash.Target is not { Active: true } || carMud.Live() is not { } layer) return;
        layer.mudy = 1;
        layer.UpdateMud();
    }

    static bool IsInside(Vector2 place, Box box) => place.X > box.Left && place.X < box.Right && place.Y > box.Bottom && place.Y < box.Top;

    bool IsInWash => WorldPositionX is > 446 and < 464;
    bool IsInGarage => WorldPositionX is > 312 and < 330;

    /// <summary>Outside it is seen whether it stands in a bay.</summary>
    public void ShowBays()
    {
        if (IsInWash == inCarWash && IsInGarage == inGarage) return;
        if (IsInWash != inCarWash) ShowBay(inCarWash = IsInWash, normalNavCarWas, noCarNavCarWas, previewCarWash);
        if (IsInGarage != inGarage) ShowBay(inGarage = IsInGarage, normalNavGarage, noCarNavGarage, previewGarage);
        TellTruck();
    }

    void ShowBay(bool isTaken, RObject free, RObject taken, RObject preview)
    {
        free.Target?.Active = !isTaken;
        taken.Target?.Active = isTaken;
        preview.Target?.Active = isTaken;
        if (isTaken) SetPreviewColor(preview.Target);
    }

    /// <summary>What a load brought back may stand elsewhere than its signs say.</summary>
    public void HandleAfterLoad()
    {
        (inCarWash, inGarage) = (false, false);
        ShowBays();
    }

    public void SetPreviewColor(SceneObject? preview)
    {
        if (preview.Live() is not { } picture || carColor.Live() is not { color: { A: not 0 } paint }) return;
        foreach (var part in picture.AllBelow<SpriteDisplay>(inactiveToo: true))
            if (part.Color != Color.White) part.Color = paint;
    }

    /// <summary>Up on a lift its wheels can be changed.</summary>
    public void Lift()
    {
        Glide.Place(this, Object, new(WorldPositionX, Lifted), LiftTime, Ease.Linear);
        CastShadow(this, Lifted - Low, LiftTime);
        OpenWheels(true);
    }

    public void Unlift()
    {
        Glide.Place(this, Object, new(WorldPositionX, Low), LiftTime, Ease.Linear);
        CastShadow(this, 0, LiftTime);
        OpenWheels(false);
    }

    /// <param name="lift">What brings the car to this height above the ground.</param>
    internal void CastShadow(Component lift, float height, float time)
    {
        if (shadow.Live() is { } below) Glide.LocalPlace(lift, below, new(0, -height), time, Ease.Linear);
    }

    /// <summary>On the ground nobody takes a wheel off or puts one on.</summary>
    public void OpenWheels(bool isOpen)
    {
        wheelLock.Release();
        if (!isOpen) wheelLock.Take(wheelSocket1, wheelSocket2, wheelSocket1.Live()?.FirstChild, wheelSocket2.Live()?.FirstChild);
        ShowWheels();
    }

    /// <summary>Called in, it needs everything: oil, petrol and power.</summary>
    public void SetCarForRepair()
    {
        oil.Live()?.oil = false;
        gas.Live()?.gasLvl = 0;
        charge.Live()?.charged = false;
        TellTruck();
        ShowDamage();
    }

    /// <summary>A night mends nothing.</summary>
    void ShowDamage()
    {
        if (oil.Live() is { oil: false }) smokeParticle.Live()?.Set(true);
        if (charge.Live() is { charged: false }) blinking.Start(LowBatery(), WhileRunning.Ignore);
    }

    public Steps LowBatery()
    {
        while (charge.Live() is { charged: false } && blinker.Live() is { } light)
        {
            light.Active = true;
            yield return 1;
            light.Active = false;
            yield return 1;
        }
    }

    public void RepairOil() => smokeParticle.Live()?.Set(false);

    public void RepairBatery()
    {
        blinking.Stop();
        blinker.Live()?.Active = false;
    }
}
