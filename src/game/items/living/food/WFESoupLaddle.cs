namespace Wrenfold.Extensions;

/// <summary>A ladle full of soup, as long as a finger holds it. It feeds people, fills plates, and is filled again over the pot.</summary>
public sealed class WFESoupLaddle : WFBehaviour, IMouthful
{
    const string Pot = @"Kitchen\Pot";
    const float EatDelay = 1.5f, FillDelay = 0.5f;

    public bool isEmpty;

    WFDraggableObject? draggable;
    WFHovering? hovering;
    WFSocket? curSocket;

    [Unsaved] public SceneObject? soupSprite { get; set; }
    public SoundClip? eatingSound { get; set; }
    public bool IsReady => !isEmpty;

    protected override void Started()
    {
        if (WFSoundManager.Instance is { } sounds) eatingSound = Array.FindLast(sounds.consumingSounds, static row => row.name == "Default")?.audio;
        isEmpty = false;
        if (!Fill(out draggable)) return;
        Touches.Hear(this, draggable, up: Released);
        Things.Hear(this, draggable, enter: HandleSocketEnter, exit: HandleSocketExit);
        draggable.OnOverHoverEnter += HandleHoverEnter;
        draggable.OnOverHoverExit += HandleHoverExit;
        AtEnd(() =>
        {
            draggable.OnOverHoverEnter -= HandleHoverEnter;
            draggable.OnOverHoverExit -= HandleHoverExit;
        });
    }

    void HandleSocketEnter(object sender, WFSocket socket)
    {
        curSocket = socket;
        CancelCalls(nameof(CheckSoup));
        CallLater(nameof(CheckSoup), FillDelay);
    }

    void HandleSocketExit(object sender, WFSocket socket) => curSocket = null;

    public void CheckSoup()
    {
        if (isEmpty && curSocket.Live() is { } pot && pot.socketTag.name == Pot && pot.Object.Parent?.FirstBelow<WFESoupLaddleSpawner>() is { isEmpty: false } soup)
        {
            soup.PutSoupOnLaddle(this);
            isEmpty = false;
        }
        curSocket = null;
    }

    void HandleHoverEnter(object sender, WFHovering region)
    {
        if (!IsPerson(region)) return;
        hovering = region;
        CancelCalls(nameof(EatSoup));
        CallLater(nameof(EatSoup), EatDelay);
    }

    void HandleHoverExit(object sender, WFHovering region) => hovering = null;

    static bool IsPerson(WFHovering region) => region.hoverTag.name.Contains("charmouth", StringComparison.OrdinalIgnoreCase);

    public void EatSoup()
    {
        if (isEmpty || hovering.Live() is not { } mouth) return;
        Mouth.Bite(mouth, draggable!, soupSprite.Live()?.FirstBelow<SpriteDisplay>(inactiveToo: true)?.Color ?? Color.White);
        soupSprite.Live()?.Remove();
        isEmpty = true;
        WFSoundManager.Instance?.Play(eatingSound);
        hovering = null;
    }

    /// <summary>A plate takes the soup first, and then the ladle away.</summary>
    void Released(object sender, Vector2 position)
    {
        if (!draggable!.HaveASocketParent()) Object.Remove();
    }
}
