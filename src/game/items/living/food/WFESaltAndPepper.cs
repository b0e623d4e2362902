namespace Wrenfold.Extensions;

/// <summary>Salt, pepper and spices: turned over a plate on which something lies, they sprinkle.</summary>
public sealed class WFESaltAndPepper : WFInteractive
{
    const float Turn = 140;

    static readonly Vector2 Above = new(0.3f, 0.5f);

    /// <summary>The places on plates.</summary>
    public WFSocketTag sock = new();
    public SoundClip? saltingorpepperingSound;
    [Unsaved] public ParticleEffect? saltPepperPs;

    readonly Leaning leaning;
    OwnedSound? soundAc;
    bool isOver;

    public WFESaltAndPepper() => leaning = new(this, () => GetObject<WFDraggableObject>()?.Sprites?.Transform);

    protected override void Started()
    {
        saltPepperPs = Object.FirstBelow<WFEInstantiateParticleSystem>()?.particleSys;
        soundAc = new(this, saltingorpepperingSound, loop: true, positional: false);
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void SwitchedOff() => Rest();

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (!socket.HasTag(sock.socketTag) || socket.Transform.Children.Count == 0) return;
        leaning.Over(WorldPosition + Above, Turn);
        Sprinkle(true);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (socket.HasTag(sock.socketTag)) Sprinkle(false);
    }

    /// <summary>Whoever is let go over a plate has not left it.</summary>
    protected override void OnPointerUp(object sender, Vector2 position) => Sprinkle(false);

    void Sprinkle(bool on)
    {
        if (on == isOver) return;
        isOver = on;
        soundAc?.Set(on);
        if (on) saltPepperPs.Live()?.Play();
        else
        {
            saltPepperPs.Live()?.Stop();
            leaning.Back();
        }
    }

    void Rest()
    {
        Sprinkle(false);
        leaning.Rest();
    }
}
