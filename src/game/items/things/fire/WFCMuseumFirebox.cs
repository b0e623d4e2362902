namespace Wrenfold.Custom;

/// <summary>Something waits behind glass, which cracks with each press or blow, until it shatters for good.</summary>
public sealed class WFCMuseumFirebox : WFInteractive
{
    /// <summary>Seconds that the shards lie there, and that they take to fade.</summary>
    const float LieTime = 2, FadeTime = 1;

    public SoundClip? tapSound, breakSound;

    /// <summary>Holds things up where the glass was.</summary>
    public EdgeCollider? selfCollider;
    public WFSocket? socket;

    /// <summary>Has the pictures of the glass, the whole one first.</summary>
    public RObject windowsStates = new();
    public SceneObject[] glassShards = [];

    /// <summary>There still is glass.</summary>
    public bool canBreak = true;

    /// <summary>The picture that shows.</summary>
    public int curr;

    readonly WorkLock behindGlass, falling;

    public WFCMuseumFirebox() => (behindGlass, falling) = (new(this), new(this));

    protected override void Started()
    {
        HideShards();
        // Whoever hung it back finds new glass in the morning.
        if (!canBreak && socket.Live()?.FirstChild != null) (canBreak, curr) = (true, 0);
        ShowGlass();
        if (canBreak) behindGlass.Take(socket.Live()?.FirstChild?.Physics.DraggableCollider);
        else behindGlass.Take(Object.First<BoxCollider>());
        SaveCare.Of(this).Settle(HideShards);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (curr < 3) WFSoundManager.Instance?.Play(curr == 2 ? breakSound : tapSound, is3D: true, target: Transform);
        ChangeWindowState();
    }

    /// <summary>One more crack; after the last picture the glass is gone.</summary>
    public void ChangeWindowState()
    {
        if (!canBreak) return;
        if (curr + 1 < windowsStates.Target!.Transform.Children.Count) curr++;
        else Shatter();
        ShowGlass();
    }

    void ShowGlass()
    {
        var pictures = windowsStates.Target!.Transform.Children;
        for (var i = 0; i < pictures.Count; i++) pictures[i].Object.Active = canBreak && i == curr;
    }

    void Shatter()
    {
        canBreak = false;
        var glass = Object.First<BoxCollider>()!.Bounds;
        behindGlass.Release();
        behindGlass.Take(Object.First<BoxCollider>());
        if (selfCollider.Live() is { } ledge) ledge.Enabled = true;
        for (var i = 0; i < glassShards.Length; i++)
        {
            var shard = glassShards[i];
            // Those of an earlier glass lie on the floor.
            if (!glass.Contains(shard.Transform.Position.Flat())) shard.Transform.Position = new(Maths.Blend(glass.Left, glass.Right, (i + 0.5f) / glassShards.Length), glass.Centre.Y, shard.Transform.Position.Z);
            shard.Active = true;
            Fade.Set(shard, 1);
            if (shard.First<WFDraggableObject>() is not { } piece) continue;
            // Nobody picks up broken glass.
            falling.Take(piece.Physics.DraggableCollider);
            piece.BeginDrop();
        }
        CallLater(nameof(FadeAway), LieTime);
    }

    public Steps FadeAway()
    {
        for (var left = 1f; left > 0; left -= Clock.FrameTime / FadeTime)
        {
            foreach (var shard in glassShards) Fade.Set(shard, left);
            yield return Wait.Frame;
        }
        HideShards();
    }

    void HideShards()
    {
        foreach (var shard in glassShards) shard.Active = false;
    }
}
