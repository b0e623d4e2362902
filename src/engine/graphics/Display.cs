namespace Wrenfold.Engine;

/// <summary>Told when the display beside it comes into the view of a camera, or leaves that of all.</summary>
public interface IWatchView
{
    void CameIntoView();
    void LeftView();
}

/// <summary>Something that can be seen.</summary>
public abstract class Display : Layered
{
    Properties? own;
    Box bounds;
    bool isFollowing, isOutdated = true;

    /// <summary>The last picture in which a camera saw it.</summary>
    internal int SeenIn;

    /// <summary>Where the groups around it let it show.</summary>
    internal ClipWindow? Window => List?.Window;

    /// <summary>The material that it shares with others; none means the plain one.</summary>
    [Stored] public Material? SharedMaterial { get => field.Live(); set { field = value; Changed(); } }
    [Stored] public MaskInteraction MaskInteraction { get; set => Set(ref field, value); }

    /// <summary>A tile of a wall or floor. Those go on beside a view that leaves some of the window free; else only what is wide does.</summary>
    public bool IsBackdrop { get; set; }

    /// <summary>Values for the shader that hold for this display alone.</summary>
    public Properties Own => own ??= new();

    /// <summary>Its place in the world, exact at any time.</summary>
    public Box Bounds
    {
        get
        {
            Update();
            return bounds;
        }
    }

    /// <summary>Whether a camera saw it in the last picture.</summary>
    public bool IsSeen { get; private set; }

    internal MaskInteraction Mask => MaskInteraction != MaskInteraction.None ? MaskInteraction : SharedMaterial?.Mask ?? MaskInteraction.None;

    protected internal override void Created()
    {
        base.Created();
        isFollowing = true;
    }

    protected internal override void SwitchedOff()
    {
        base.SwitchedOff();
        SetSeen(false);
    }

    /// <summary>Makes its quads afresh and answers its bounds. Called only when something changed.</summary>
    protected abstract Box Build();

    /// <summary>Adds its quads to the picture.</summary>
    protected internal abstract void Write(Batcher batcher, MaskInteraction mask);

    internal void Draw(Batcher batcher, MaskInteraction mask)
    {
        var before = batcher.Quads.Length;
        Write(batcher, mask);
        Swelling?.Apply(batcher.Since(before));
    }

    /// <summary>How its quads are drawn: with its material, or the usual one for its kind.</summary>
    protected DrawState StateOf(Texture texture, MaskInteraction masks, Material? usual = null) => new(texture, SharedMaterial ?? usual, own, masks);

    /// <summary>Brings quads and bounds up to date.</summary>
    internal void Update()
    {
        if (isOutdated || !isFollowing) Renew();
    }

    void Renew()
    {
        try
        {
            bounds = Build();
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
        // Moves are told only after a look at the matrix, which not every picture needs.
        _ = Transform.Matrix;
        isOutdated = false;
    }

    private protected override void Outdated() => isOutdated = true;

    internal void SetSeen(bool seen)
    {
        if (IsSeen == seen) return;
        IsSeen = seen;
        for (var i = 0; i < Object.PartCount; i++)
        {
            if (Object.Part(i) is not IWatchView watcher) continue;
            try
            {
                if (seen) watcher.CameIntoView();
                else watcher.LeftView();
            }
            catch (Exception error)
            {
                Log.Exception(error, watcher);
            }
        }
    }
}
