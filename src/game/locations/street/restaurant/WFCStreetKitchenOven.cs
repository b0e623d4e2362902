namespace Wrenfold.Custom.Street;

/// <summary>Bakes what is shut in. Closed in the middle of it, the game finds it done.</summary>
public sealed class WFCStreetKitchenOven : WFBehaviour
{
    public RObject glowLight = new();

    /// <summary>The place inside.</summary>
    public WFSocket? socket;
    public BoxCollider? doorColl;

    /// <summary>Smoke.</summary>
    public WFEInstantiateParticleSystem? inst;
    public SpriteDisplay? timerSR;

    /// <summary>At rest, in the second half of a bake, and in the first one.</summary>
    public Sprite[] timerSprites = [];

    /// <summary>Seconds of a bake.</summary>
    public float timeToWash = 6;
    public SoundClip? workingSound, finishedSound;

    OwnedSound? acWorking;
    WFEClickObjectAnimation? door;

    protected override void Started()
    {
        if (socket.Live() is not { } inside || !Fill(out door)) return;
        acWorking = new(this, workingSound, loop: true);
        var baking = new WorkRun(this, timeToWash, Show, Finish).Locks(doorColl, Object.First<WFClickableObject>()).At(0.5f, () => ShowTimer(1));
        Show(false);
        new StateGate(this).WhenOpen(inside).Follow(door);
        FrameEnds.Hear(this, door, first: Shut);

        void Shut(object sender)
        {
            if (inside.Count > 0) baking.Start();
        }
    }

    void Show(bool works)
    {
        if (glowLight.Target is { } glow) glow.Active = works;
        acWorking!.Set(works);
        inst.Live()?.Set(works);
        ShowTimer(works ? 2 : 0);
    }

    void ShowTimer(int picture)
    {
        if (timerSR.Live() is { } timer && picture < timerSprites.Length) timer.Sprite = timerSprites[picture];
    }

    /// <summary>The last thing that was put in decides: with a toy on top nothing is baked.</summary>
    void Finish()
    {
        WFSoundManager.Instance?.Play(finishedSound, is3D: true, target: Transform);
        if (socket.Live() is { Count: > 0 } inside) inside.DraggablesList[^1].Object.First<WFEFoodItem>()?.CookFood(withParticle: true);
    }
}
