namespace Wrenfold.Custom.Airport;

/// <summary>Prints tickets of the class that its picture shows. The next one comes when the last has been taken.</summary>
public sealed class WFCAirportTicketMachine : WFBehaviour
{
    const float PrintTime = 0.5f, SlideTime = 0.25f, SizeInTray = 0.8f;

    /// <summary>The tray, in the world.</summary>
    static readonly Vector2 moveHereSecond = new(86.919f, 2.47f);

    public WFCMallSoundManager? printSound;
    public WFClickableObject? rightButton, leftButton, printButton;
    public RComponent rSpawnerFirstClass = new(), rSpawnerSecondClass = new();
    public SceneObject? firstClassPic, secondClassPic;

    /// <summary>Each day begins with it.</summary>
    [Unsaved] public bool firstClass = true;

    readonly WorkLock waits;
    SheetMaker? printer;
    WFDraggableObject? waiting;

    public WFCAirportTicketMachine() => waits = new(this);

    protected override void Started()
    {
        ShowClass();
        Taps.Hear(this, rightButton, ChangeClass);
        Taps.Hear(this, leftButton, ChangeClass);
        Taps.Hear(this, printButton, ClickedPrint);
        if (WFDraggableObject.all.Find(static thing => thing.Object.IsShown && Vector2.Distance(thing.WorldPosition, moveHereSecond) < 0.01f) is { } left) WaitFor(left);
        printer = new(this, static () => moveHereSecond, PrintTime, SlideTime, ComeOut);
        // Nobody remembers tomorrow that it was made smaller for the tray.
        SaveCare.Of(this).Settle(() => SizeWaiting(1)).Resume(() => SizeWaiting(SizeInTray));
    }

    void ChangeClass()
    {
        firstClass = !firstClass;
        ShowClass();
    }

    void ShowClass() => (firstClassPic!.Active, secondClassPic!.Active) = (firstClass, !firstClass);

    void ClickedPrint()
    {
        if ((firstClass ? rSpawnerFirstClass : rSpawnerSecondClass).GetTarget<WFClickSpawner>() is not { } spawner || !spawner.GenerateNewItem()) return;
        if (spawner.SpawnedDraggable.Live() is not { } ticket) return;
        ticket.Physics.Kinematic = true;
        WaitFor(ticket);
        // Until it comes out, nothing of it is seen.
        ticket.Scale = new(SizeInTray, 0);
        printSound.Live()?.Play(0);
        printer!.Print(ticket);
    }

    void ComeOut()
    {
        if (waiting.Live() is { } ticket) Glide.Scale(this, ticket.Object, new(SizeInTray), SlideTime, Ease.Linear);
    }

    /// <summary>Also for one from the day before.</summary>
    void WaitFor(WFDraggableObject ticket)
    {
        waiting = ticket;
        SizeWaiting(SizeInTray);
        waits.Take(printButton.Live()?.EventCollider);
        ticket.OnPointerDown += RemovedDraggable;
    }

    void SizeWaiting(float size)
    {
        if (waiting.Live() is { } ticket) ticket.Scale = new(size);
    }

    void RemovedDraggable(object sender, Vector2 position)
    {
        waits.Release();
        if (sender is not WFDraggableObject ticket) return;
        ticket.OnPointerDown -= RemovedDraggable;
        SizeWaiting(1);
        waiting = null;
    }
}
