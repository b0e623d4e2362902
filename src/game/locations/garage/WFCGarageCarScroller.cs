namespace Wrenfold.Extensions;

/// <summary>
/// The screen of the showroom shows one car at a time. The chosen one drives out of the gate and waits on the street. When all are
/// sold, the same ones can be had again.
/// </summary>
public sealed class WFCGarageCarScroller : WFBehaviour
{
    const float SlideTime = 0.8f, Floor = 0.992f, RiseTime = 0.4f, Outside = 196.6f, DriveTime = 1.5f;
    static readonly Vector2 delivery = new(35, 9.2f);

    public List<WFCGarageCarInShop> scrollableCarList = [];
    public RComponent SalonDoor = new();
    public int prevIndex, currentIndex;
    public Transform? parentTransform;
    public RObject[] psArray = [];
    public WFClickableObject? upButton, downButton, selectButton;
    public float distance = 10, speed = 1;

    /// <summary>They wait until the others are sold too.</summary>
    public List<WFCGarageCarInShop> sold = [];

    /// <summary>Where cars are handed over.</summary>
    [Stored] Vector2 street;

    readonly WorkLock work;

    public WFCGarageCarScroller() => work = new(this);

    WFCGarageCarInShop Current => scrollableCarList[currentIndex];

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() =>
        {
            while (work.Busy) Glide.Finish(this);
        });
        foreach (var car in scrollableCarList.Concat(sold)) Show(car, false);
        currentIndex = 0;
        if (scrollableCarList.Count > 0) Present();
        Touches.Hear(this, upButton, down: (_, _) => Turn(1));
        Touches.Hear(this, downButton, down: (_, _) => Turn(-1));
        Touches.Hear(this, selectButton, down: (_, _) => Select());
    }

    static void Show(WFCGarageCarInShop car, bool isShown)
    {
        car.Active = isShown;
        car.carOnScreen.Live()?.Active = isShown;
    }

    void Present()
    {
        Current.LocalPosition = Vector2.Zero;
        Show(Current, true);
    }

    void Step(int way)
    {
        prevIndex = currentIndex;
        currentIndex = scrollableCarList.Count == 0 ? 0 : Maths.Wrap(currentIndex + way, scrollableCarList.Count);
    }

    void Turn(int way)
    {
        if (work.Busy || scrollableCarList.Count == 0) return;
        work.Take(upButton, downButton, selectButton);
        Step(way);
        var last = scrollableCarList[prevIndex];
        last.carOnScreen.Live()?.Active = false;
        Glide.Place(this, last.Object, last.WorldPosition - new Vector2(0, distance), SlideTime, Ease.Linear, CarUpAnimation);
    }

    void CarUpAnimation()
    {
        scrollableCarList[prevIndex].Active = false;
        Present();
        Current.LocalPosition = new(0, -distance);
        Glide.LocalPlace(this, Current.Object, Vector2.Zero, SlideTime, Ease.Linear);
        work.Release();
    }

    void Select()
    {
        if (work.Busy || scrollableCarList.Count == 0) return;
        work.Take(upButton, downButton, selectButton);
        PlayParticles(true);
        if (Current.carPreview.Live() is not { } picture)
        {
            HandOver();
            return;
        }
        if (parentTransform.Live() is { } salon) WFUtilities.SetParent(picture, salon.Object);
        Glide.Place(this, picture, picture.Transform.Position.Flat() with { Y = Floor }, RiseTime, Ease.Linear, Next0);
    }

    void Next0()
    {
        WFCGarageEntranceButton.Open(SalonDoor);
        Glide.Place(this, Current.carPreview!, new(Outside, Floor), DriveTime, Ease.Linear, Next1);
    }

    void Next1()
    {
        // For the next time.
        WFUtilities.SetParent(Current.carPreview!, Current.Object);
        Current.carPreview!.Transform.LocalPosition = default;
        HandOver();
    }

    void HandOver()
    {
        var chosen = Current;
        if (chosen.realCar.Target is { } car) Deliver(car);
        Show(chosen, false);
        scrollableCarList.Remove(chosen);
        sold.Add(chosen);
        if (scrollableCarList.Count == 0)
        {
            scrollableCarList.AddRange(sold);
            sold.Clear();
        }
        // The next one has moved into its place already; the one after it is shown.
        Step(1);
        Present();
        PlayParticles(false);
        work.Release();
    }

    /// <summary>It leaves the yard where it waited, for the street, and a child who has waited sees it there. One that was sold before comes there again.</summary>
    void Deliver(SceneObject car)
    {
        if (street == default)
        {
            car.Transform.LocalPosition = delivery.At(0);
            street = car.Transform.Position.Flat();
        }
        // One that was sold before may stand in a bay.
        foreach (var gate in Scenes.All<WFCGarageEntranceButton>()) gate.Forget(car);
        RoomHop.To(car, street with { X = GarageStreet.FreeStop(car, street.X) }, withCamera: InRoom.IsWatched(this));
        car.First<WFCGarageCarTire>()?.ShowBays();
        car.First<WFCGarageCarDetectGate>()?.Tell();
    }

    void PlayParticles(bool on)
    {
        foreach (var one in psArray)
            if (one.Target?.FirstBelow<ParticleEffect>() is { } effect)
            {
                if (on) effect.Play();
                else effect.Stop();
            }
    }
}
