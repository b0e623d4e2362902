namespace Wrenfold.Extensions;

/// <summary>
/// A tap with a button for each drink. What stands below is filled; without that the water runs onto the floor, where a
/// puddle grows until the tap is closed.
/// </summary>
public sealed class WFEWaterFiller : WFBehaviour
{
    const float Portion = 0.05f, StepTime = 0.1f, LeastPuddle = 0.05f;

    [Record]
    public sealed class WaterButton
    {
        public WFClickableObject? button;
        public Color color;
    }

    public event Delegate? OnStartFill, OnStopFill, OnStartParticle, OnStopParticle;

    public List<WaterButton> buttons = [];

    /// <summary>Shows its states "on" and "off".</summary>
    public AnimatorComponent? anim;
    public WFEInstantiateParticleSystem? particleInstantiate;
    [Unsaved] public ParticleEffect? particle;

    /// <summary>Where the container stands.</summary>
    public WFSocket? socket;
    public SoundClip? onSound, offSound, loopSound, emptyLoopSound;

    /// <summary>The puddle is given, and not to be found by its identity.</summary>
    public bool disablePuddle = true;
    public RObject puddleR = new();
    public Transform? puddle;

    /// <summary>How much the puddle grows with each frame, after a while; it waits ten times as long until it dries.</summary>
    public float puddleSpeed = 0.1f, puddleIncreaseDelay = 0.1f, puddleMaxScale = 0.5f;

    readonly OneRun filling, spreading;
    OwnedSound? onSoundController, loopSoundController, _emptyLoopSoundController;
    WFELiquidItem? item;

    /// <summary>The number of the button whose drink runs, or -1.</summary>
    int pouring = -1;

    public WFEWaterFiller() => (filling, spreading) = (new(this), new(this));

    /// <summary>The water runs.</summary>
    public bool isPlaying => pouring >= 0;

    protected override void Started()
    {
        (onSoundController, loopSoundController, _emptyLoopSoundController) = (new(this, onSound), new(this, loopSound, loop: true), new(this, emptyLoopSound, loop: true));
        particle = particleInstantiate.Live()?.particleSys;
        foreach (var one in buttons) Touches.Hear(this, one.button, down: HandleClick);
        Sockets.Hear(this, socket, HandleRecieve, HandleRemove);
        item = socket.Live()?.FirstChild?.Object.First<WFELiquidItem>();
        if (!disablePuddle) Run(FindPuddle());
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void SwitchedOff() => Rest();

    /// <summary>Closed, and the floor is dry.</summary>
    void Rest()
    {
        if (isPlaying) Close(silent: true);
        spreading.Stop();
        if (puddle.Live() is { } wet) wet.LocalScale = new(0, 0, 1);
    }

    Steps FindPuddle()
    {
        while (!puddleR.IsAssigned()) yield return Wait.Frame;
        puddle = puddleR.Target!.Transform;
    }

    void HandleClick(object sender, Vector2 position)
    {
        if (item.Live() is { } hidden && !hidden.Object.IsShown) return;
        var pressed = buttons.FindIndex(one => one.button == sender);
        var isSame = pressed == pouring;
        if (isPlaying) Close(silent: !isSame);
        if (!isSame && item.Live() is not { IsFilled: true }) Open(pressed);
    }

    void Open(int number)
    {
        pouring = number;
        var color = buttons[number].color;
        anim.Live()?.Play("on");
        PlaySound(true);
        PlayParticle();
        if (item.Live() is { } below) StartFill(below, color, true);
        else Spread(color);
    }

    void Close(bool silent)
    {
        StopFill();
        StopParticle();
        anim.Live()?.Play("off");
        if (!silent) PlaySound(false);
        Spread(null);
    }

    public void StartFill(WFELiquidItem item, Color col, bool callEvent)
    {
        if (callEvent) OnStartFill?.Invoke(this);
        filling.Start(YFill(item, col));
    }

    public void StopFill()
    {
        pouring = -1;
        filling.Stop();
        SetLoop(false);
        OnStopFill?.Invoke(this);
    }

    Steps YFill(WFELiquidItem item, Color col)
    {
        while (item.Live() is { IsFilled: false })
        {
            item.Fill(Portion, col);
            Jet.EndAt(particle, item.SurfaceHeight);
            yield return StepTime;
        }
        Close(silent: false);
    }

    public void PlayParticle()
    {
        if (particle.Live() is { } stream && item.Live() == null) Jet.EndAt(stream, socket.Live()?.WorldPositionY ?? WorldPositionY);
        if (isPlaying) Jet.Begin(particle, buttons[pouring].color);
        OnStartParticle?.Invoke(this);
    }

    public void StopParticle()
    {
        particle.Live()?.Stop();
        OnStopParticle?.Invoke(this);
    }

    public void PauseParticle() => StopParticle();

    public void PlaySound(bool isOn)
    {
        if (isOn)
        {
            SetLoop(true);
            if (item.Live() != null) onSoundController?.Set(true);
        }
        else WFSoundManager.Instance?.Play(offSound, is3D: true, target: Transform);
    }

    public void SetLoop(bool play)
    {
        loopSoundController?.Set(play && (item.Live() != null || emptyLoopSound.Live() == null));
        _emptyLoopSoundController?.Set(play && item.Live() == null);
    }

    /// <summary>A container that comes closes the tap. The next press fills it.</summary>
    void HandleRecieve(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFELiquidItem>() is not { } container) return;
        if (isPlaying) Close(silent: false);
        item = container;
    }

    void HandleRemove(object sender, WFDraggableObject draggable)
    {
        item = null;
        if (isPlaying) Close(silent: false);
    }

    /// <param name="drink">The colour of what runs onto the floor, or nothing when it may dry.</param>
    void Spread(Color? drink)
    {
        if (puddle.Live() is not { } wet || !Object.IsShown) return;
        if (drink is { } color) wet.Object.First<SpriteDisplay>()?.Color = color;
        spreading.Start(drink != null ? IncreasePuddle() : DecreasePuddle());
    }

    Steps IncreasePuddle()
    {
        yield return puddleIncreaseDelay;
        if (puddle!.LocalScale.X < LeastPuddle) puddle.LocalScale = new(LeastPuddle, 0.5f, 1);
        while (puddle.LocalScale.X < puddleMaxScale)
        {
            Grow(puddleSpeed);
            yield return Wait.Frame;
        }
    }

    Steps DecreasePuddle()
    {
        yield return puddleIncreaseDelay * 10;
        while (puddle!.LocalScale.X > 0)
        {
            Grow(-puddleSpeed / 2);
            yield return Wait.Frame;
        }
    }

    void Grow(float step)
    {
        var scale = puddle!.LocalScale;
        puddle.LocalScale = new(Math.Max(0, scale.X + step), Math.Max(0, scale.Y + step), 1);
    }
}
