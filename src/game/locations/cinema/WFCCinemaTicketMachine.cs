namespace Wrenfold.Custom.Cinema;

/// <summary>Two buttons choose the film that the big screen shows next, and whoever touches the mouth of the machine is stuck out a ticket.</summary>
public sealed class WFCCinemaTicketMachine : WFBehaviour
{
    [Record]
    public sealed class VideoData
    {
        public string Name = "";
        public Sprite? Thumbnail;
    }

    const float PrintTime = 0.1f, SlideTime = 1, Way = 0.1f;

    public static WFCCinemaTicketMachine? Instance;

    /// <summary>Shows the chosen film.</summary>
    public SpriteDisplay? screen;
    public WFClickableObject? leftButton, rightButton;
    public int currentScreen;

    /// <summary>Has the paper.</summary>
    public WFClickSpawner? spawnTicket;

    /// <summary>Where a ticket comes out, and where one may still hang from the last time.</summary>
    public Transform? ticketPlace, spawnPlace;
    public SoundClip? spawnSound;

    /// <summary>The big screen.</summary>
    public RComponent videoPlayer = new();
    public VideoData[] Videos = [];

    SheetMaker? printer;

    public VideoData Chosen => Videos[currentScreen];

    protected override void Created() => Instance = this;

    protected override void Started()
    {
        var ring = new Ring(Videos.Length);
        currentScreen = ring.Keep(currentScreen);
        Taps.Hear(this, leftButton, () => Choose(ring.Previous(currentScreen)));
        Taps.Hear(this, rightButton, () => Choose(ring.Next(currentScreen)));
        Taps.Hear(this, Object.First<WFClickableObject>(), HandleTicketSpawn);
        printer = new(this, () => ticketPlace!.Position.Flat() - new Vector2(0, Way), PrintTime, SlideTime, () => WFSoundManager.Instance?.Play(spawnSound));
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        ShowChoice();
    }

    protected override void Removed()
    {
        if (Instance == this) Instance = null;
    }

    void Choose(int film)
    {
        currentScreen = film;
        ShowChoice();
        videoPlayer.GetTarget<WFCCinemaVideoScreenController>()?.HandleAfterLoad();
    }

    void ShowChoice()
    {
        if (screen.Live() is { } picture) picture.Sprite = Chosen.Thumbnail;
    }

    void HandleTicketSpawn()
    {
        if (spawnPlace.Live() is { Children.Count: > 0 } place)
        {
            if (place.Object.FirstBelow<WFDraggableObject>() is not { } waiting) return;
            waiting.BeginDrop();
        }
        if (spawnTicket.Live() is { } paper && paper.GenerateNewItem()) Print(paper.SpawnedDraggable!);
    }

    /// <summary>Like a tongue.</summary>
    void Print(WFDraggableObject ticket)
    {
        if (ticket.Sprites is { } paper)
        {
            paper.Transform.LocalScale = new(1, 0.05f, 1);
            Glide.Scale(this, paper.Object, Vector2.One, SlideTime);
        }
        printer!.Print(ticket);
    }
}
