namespace Wrenfold.Custom;

/// <summary>A window pane that cracks at a tap, breaks at the next one, and is whole again later. Its children are the cracked and the whole one.</summary>
public sealed class WFCBakeryGlasses : WFInteractive
{
    const int Whole = 1;

    public SoundClip? glassTap, glassBreak;
    public bool isBroken;

    /// <summary>The number of the child that shows.</summary>
    public int state = Whole;

    /// <summary>What can be put on the pane, while there is one.</summary>
    public WFHovering? windowSocket;
    public WFEInstantiateParticleSystem? ps;

    /// <summary>What sticks in the frame of a broken one.</summary>
    public SceneObject? hole;

    /// <summary>Seconds until a broken one is whole again.</summary>
    public float respawnTime = 20;

    readonly WorkLock gone;

    public WFCBakeryGlasses() => gone = new(this);

    protected override void Started()
    {
        for (var i = 0; i < NumOfChilds; i++) ShowPane(i, i == state && !isBroken);
        ShowHole();
        if (isBroken) Vanish();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isBroken) return;
        ShowPane(state, false);
        if (state == 0)
        {
            isBroken = true;
            ps.Live()?.Play();
            WFSoundManager.Instance?.Play(glassBreak);
            Vanish();
            return;
        }
        WFSoundManager.Instance?.Play(glassTap);
        ShowPane(--state, true);
    }

    void Vanish()
    {
        ShowHole();
        gone.Take(Object.First<BoxCollider>());
        if (windowSocket.Live() is { } region) region.Active = false;
        CallLater(nameof(Respawn), respawnTime);
    }

    void Respawn()
    {
        state = Whole;
        isBroken = false;
        ShowPane(state, true);
        ShowHole();
        gone.Release();
        if (windowSocket.Live() is { } region) region.Active = true;
    }

    void ShowHole()
    {
        if (hole.Live() is { } left) left.Active = isBroken;
    }

    void ShowPane(int index, bool shows) => Transform.Children[index].Object.Active = shows;
}
