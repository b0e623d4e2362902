namespace Wrenfold.Extensions;

/// <summary>Lets a thing fade away and hands it to the pool, which may send it home.</summary>
public sealed class WFEFadeObject : WFInteractive
{
    /// <summary>A fade that begins in a certain kind of socket.</summary>
    [Record]
    public struct mySockets
    {
        public WFTagsDefinitions.SensitiveType tag;
        public float fadeDelayTime, fadeTime;

        /// <summary>The socket ends any fade and begins none.</summary>
        public bool noFade;
        public bool disableColliders;
    }

    public WFDraggableObject? draggable;
    public float fadeDelayTime = 2;

    /// <summary>However long a fade lasts, this is how long the pictures take to vanish at its end.</summary>
    public float fadeTime = 2;
    public bool fadeOnStart, fadeOnClick, stopOnClick;

    /// <summary>Nothing pushes it or falls on it while it fades.</summary>
    public bool disableOnFade;
    public mySockets[] inSocketFade = [];
    [Unsaved] public WFSprites? sprites;
    [Unsaved] public bool hasSocket, isFading;

    readonly WorkLock untouchable;

    public WFEFadeObject() => untouchable = new(this);

    protected override void Started()
    {
        draggable = draggable.Live() ?? Object.First<WFDraggableObject>();
        if (draggable.Live() is not { } thing)
        {
            Enabled = false;
            return;
        }
        Things.Hear(this, thing, gone: BecomeFresh);
        if (thing != eventsObject)
        {
            UnbindInput();
            eventsObject = thing;
            BindInput();
        }
        sprites = Object.FirstBelow<WFSprites>(inactiveToo: true);
        if (fadeOnStart) StartFade();
        SaveCare.Of(this).Settle(Finish);
    }

    /// <summary>The end of a fade, also of one that a save cuts short.</summary>
    void Finish()
    {
        if (!isFading) return;
        draggable.Live()?.DestroyMe();
        sprites.Live()?.ResetColors();
    }

    protected override void SwitchedOff()
    {
        StopFade();
        sprites.Live()?.ResetColors();
    }

    public void StartFade() => Fade(fadeDelayTime, fadeTime, false);

    public void StopFade()
    {
        isFading = false;
        StopAll();
        untouchable.Release();
    }

    void Fade(float delay, float duration, bool disableColliders)
    {
        if (Object.IsShown && !isFading) Run(YFade(delay < 0 ? fadeDelayTime : delay, duration < 0 ? fadeTime : duration, disableColliders));
    }

    Steps YFade(float delay, float duration, bool disableColliders)
    {
        isFading = true;
        yield return delay;
        var thing = draggable!;
        if (disableOnFade) untouchable.Take(thing.Physics.Body);
        if (disableColliders) untouchable.Take([.. thing.Object.AllBelow<Collider>()]);

        for (var end = Clock.Now + duration; Clock.Now < end;)
        {
            if (sprites.Live() is { } pictures) pictures.TintColors(pictures.MainSprite!.Color with { A = Math.Min(1, (end - Clock.Now) / fadeTime) });
            yield return Wait.Frame;
        }
        Finish();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!Object.IsShown) return;
        if (fadeOnClick)
        {
            StartFade();
            return;
        }
        if (stopOnClick) StopFade();
        sprites.Live()?.ResetColors();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (!hasSocket && fadeOnClick && fadeOnStart) StartFade();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!Object.IsShown) return;
        foreach (var entry in inSocketFade)
        {
            if (entry.tag != socket.socketTag) continue;
            hasSocket = true;
            StopFade();
            if (!entry.noFade) Fade(entry.fadeDelayTime, entry.fadeTime, entry.disableColliders);
            return;
        }
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (fadeOnStart && !fadeOnClick) StartFade();
    }

    /// <summary>Whatever becomes of it next begins in full colour.</summary>
    void BecomeFresh(object sender)
    {
        foreach (var picture in draggable!.Object.AllBelow<SpriteDisplay>(inactiveToo: true))
        {
            picture.Color = picture.Color with { A = 1 };
            picture.Enabled = true;
        }
        StopFade();
    }
}
